namespace Ardo.Platform;

/// <summary>The products on sale and their prices.</summary>
public sealed class VyxPimRequestProductsResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public List<VyxPimBillingProduct> products = [];
    }
}
