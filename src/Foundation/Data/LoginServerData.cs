namespace Ardo.Data;

/// <summary>Data that the device stores for a server.</summary>
public sealed class LoginServerData
{
    public int CharCount;
    public int SelectIndex;
}
