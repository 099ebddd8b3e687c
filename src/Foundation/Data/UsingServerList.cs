namespace Ardo.Data;

/// <summary>The servers on which each account of this device has characters.</summary>
public sealed class UsingServerList
{
    public Dictionary<string, List<CharCountInfo>> dicServers = [];
}
