namespace Ardo.Platform;

/// <summary>The result of linking the account to a social network.</summary>
public sealed class VyxPimAuthResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public int type;
        public string name = "";
    }
}
