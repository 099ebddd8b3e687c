namespace Ardo.Platform;

/// <summary>One purchase on its way from the store to the game server.</summary>
public sealed class VyxPimBillingTransaction
{
    /// <summary>How far it has come.</summary>
    public enum State
    {
        Initialized = 0,
        PromotionInitialized = 2,
        RecoverInitailzed = 3,
        VendorChecked = 5,
        Issued = 10,
        VendorPurchased = 15,
        Purchased = 20,
        Consumed = 30,
        PaymentCompleted = 35,
        Verified = 40,
        Finished = 50,
        Canceled = 93,
        Failed = 99,
    }

    public State state;
    public string productId = "", stampId = "", servicePayload = "";

    /// <summary>The receipt that the game server verifies.</summary>
    public string stampToken = "";

    public Error error = new();

    /// <summary>Why it failed.</summary>
    public sealed class Error
    {
        public int code;
        public string message = "", description = "";
    }
}
