namespace Ardo.Platform;

/// <summary>Who the player is at the platform.</summary>
public sealed class VyxPimUserInfoResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public long kvsn;
        public string kvToken = "", kvaCode = "";
    }
}
