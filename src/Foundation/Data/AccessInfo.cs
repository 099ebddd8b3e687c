namespace Ardo.Data;

/// <summary>The portal's answer.</summary>
public sealed class AccessInfo
{
    public List<ServerInfo> server_list = [];
    public List<CharCountInfo> server_pc = [];
}
