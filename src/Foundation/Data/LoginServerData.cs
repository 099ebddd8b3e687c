namespace Ardo.Data;

/// <summary>What the device remembers of one server.</summary>
public sealed class LoginServerData
{
    public int CharCount;
    public int SelectIndex;
}
