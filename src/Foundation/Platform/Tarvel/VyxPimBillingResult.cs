/*
 * Answers both payments and restores; a payment uses only the first transaction, a restore goes
 * through the list.
 */
namespace Ardo.Platform;

/// <summary>The states of purchases.</summary>
public sealed class VyxPimBillingResult : VyxResult
{
    public Data result = new();

    public sealed class Data
    {
        public List<VyxPimBillingTransaction> billingTransactions = [];
    }
}
