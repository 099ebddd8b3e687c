namespace Ardo.Platform;

/// <summary>How a login ended.</summary>
public sealed class VyxPimLoginResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public int isNewUser;
        public long kvSN;
        public string kvToken = "", umKey = "";
        public VyxLoginResultType loginResultType;
        public int withdrawExpiresIn;
    }
}
