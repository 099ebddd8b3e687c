namespace Ardo.Platform;

/// <summary>The social networks, and whether the player's account is linked to them.</summary>
public sealed class VyxPimAuthConnectionStatusListResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public List<Status> list = [];
    }

    /// <summary>The link to a social network; isConnect is 1 if it exists.</summary>
    public sealed class Status
    {
        public string name = "";
        public int type, isConnect;
    }
}
