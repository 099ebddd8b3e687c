namespace Ardo.Platform;

/// <summary>A connection to another network.</summary>
public sealed class VyxPimAuthResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public int type;
        public string name = "";
    }
}
