namespace Ardo.Platform;

/// <summary>The ids of the player on the platform.</summary>
public sealed class VyxPimUserInfoResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public long kvsn;
        public string kvToken = "", kvaCode = "";
    }
}
