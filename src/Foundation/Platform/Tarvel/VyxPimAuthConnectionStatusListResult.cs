namespace Ardo.Platform;

/// <summary>The networks that the player's account is connected to.</summary>
public sealed class VyxPimAuthConnectionStatusListResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public List<Status> list = [];
    }

    /// <summary>One network.</summary>
    public sealed class Status
    {
        public string name = "";
        public int type, isConnect;
    }
}
