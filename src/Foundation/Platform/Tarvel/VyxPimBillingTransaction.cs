namespace Ardo.Platform;

/// <summary>A purchase between payment in the store and delivery by the game server.</summary>
public sealed class VyxPimBillingTransaction
{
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

    /// <summary>The reason why the purchase failed.</summary>
    public sealed class Error
    {
        public int code;
        public string message = "", description = "";
    }
}
