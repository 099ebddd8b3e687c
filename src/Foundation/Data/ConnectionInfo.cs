namespace Ardo.Data;

/// <summary>The connection that is being set up. It holds secrets, so it has no text form and is never stored.</summary>
public sealed class ConnectionInfo
{
    public eLoginType LoginType;

    /// <summary>-1 none, 0 the server that was typed in.</summary>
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
