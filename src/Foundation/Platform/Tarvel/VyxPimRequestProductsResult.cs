namespace Ardo.Platform;

/// <summary>What can be bought, and for how much.</summary>
public sealed class VyxPimRequestProductsResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public List<VyxPimBillingProduct> products = [];
    }
}
