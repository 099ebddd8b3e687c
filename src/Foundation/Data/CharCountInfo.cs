namespace Ardo.Data;

/// <summary>How many characters an account has on a server.</summary>
public sealed class CharCountInfo
{
    public int ServerSeq;
    public int PcCount;
}
