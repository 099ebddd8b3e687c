namespace Ardo.Data;

/// <summary>The portal's response: the game servers, and the account's number of characters on each.</summary>
public sealed class AccessInfo
{
    public List<ServerInfo> server_list = [];
    public List<CharCountInfo> server_pc = [];
}
