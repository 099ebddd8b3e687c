namespace Ardo.Platform;

/// <summary>How purchases stand.</summary>
public sealed class VyxPimBillingResult : VyxResult
{
    public Data result = new();

    /// <summary>What was asked for.</summary>
    public sealed class Data
    {
        public List<VyxPimBillingTransaction> billingTransactions = [];
    }
}
