namespace Ardo.Data;

/// <summary>Data for connecting to a server. It contains secrets, so never log or store it.</summary>
public sealed class ConnectionInfo
{
    public eLoginType LoginType;

    /// <summary>Id of the last server; −1 for none, 0 for one whose address was entered manually.</summary>
    public int LastConnectServer = -1;

    public ServerInfo? ConnectServerInfo;
    public string strIPAddress = "";
    public string strId = "";
    public string strPassword = "";
    public string ManualServerIP = "";
    public string strKvSn = "";
    public string strKvToken = "";
    public string strKvaCode = "";
    public string strAuthcode = "";
    public long strNServiceID;
    public bool TestMode;
    public long ConnectServerTime = -1;
}
