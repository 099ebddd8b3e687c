namespace Ardo.Platform;

/// <summary>The publisher's help desk, and sharing on social networks.</summary>
public abstract class CustomerService : Service
{
    public abstract void Open();

    /// <summary>Posts to the player's social network. After a failure, the callback is called with the error text; after a success, it isn't called.</summary>
    public abstract void Share(string strTitle, string strDesc, string strContentUrl, string strImgUrl, Action<string>? actionFail);
}
