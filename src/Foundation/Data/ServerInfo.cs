namespace Ardo.Data;

/// <summary>An entry of the server list.</summary>
public sealed class ServerInfo
{
    const ushort PORT = 33300;

    public int ServerSeq;
    public string ServerName = "";
    public string GroupName = "";
    public string ServerPublicIP = "";
    public ushort ServerPort;

    /// <summary>"G" general, "N" new, "R" recommended, "T" test, "C" closed.</summary>
    public string ServerType = "";

    /// <summary>"L" light, "M" medium, "H" heavy, "C" closed.</summary>
    public string Traffic = "";

    public string PcCreate = "";

    // Set by the client; not part of the downloaded list.
    public int charCount;
    public int serverState;
    public int serverManage;
    public int selectCharIndex;

    public ServerInfo()
    {
    }

    /// <summary>Creates an entry for a server whose address the player typed in.</summary>
    public ServerInfo(string name, string address, ushort port)
    {
        (ServerPublicIP, ServerPort) = ParseAddress(address);
        if (ServerPort == 0) ServerPort = port;
        (ServerName, GroupName, ServerType, Traffic, PcCreate) = (name, "Dev", "G", "L", "Y");
    }

    /// <summary>Derives the numeric state codes that the windows use.</summary>
    public void CreateData()
    {
        serverManage = ServerType switch
        {
            "G" => 0,
            "N" => 1,
            "R" => 2,
            "T" => 3,
            _ => serverManage,
        };
        serverState = (Traffic, ServerType) switch
        {
            ("C", _) or (_, "C") => 3,
            ("L", _) => 0,
            ("M", _) => 1,
            ("H", _) => 2,
            _ => serverState,
        };
    }

    /// <summary>Splits an address into host and port; an invalid one gives an empty host and port 0.</summary>
    static (string Host, ushort Port) ParseAddress(string address) => address.Split(':') switch
    {
        [string host] => (host, PORT),
        [string host, string port] when ushort.TryParse(port, out ushort number) => (host, number),
        _ => ("", 0),
    };
}
