namespace Ardo.Platform;

/// <summary>The device's advertising id.</summary>
public sealed class VyxPimAdIdResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public string adId = "";
    }
}
