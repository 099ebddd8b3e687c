namespace Ardo.Data;

/// <summary>The account's number of characters on a server.</summary>
public sealed class CharCountInfo
{
    public int ServerSeq;
    public int PcCount;
}
