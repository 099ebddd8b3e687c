namespace Ardo.Platform;

/// <summary>The publisher's help desk, and sharing on social networks.</summary>
public abstract class CustomerService : Service
{
    public abstract void Open();

    /// <summary>Posts to the player's social network. The callback is called only after a failure, with its text.</summary>
    public abstract void Share(string strTitle, string strDesc, string strContentUrl, string strImgUrl, Action<string>? actionFail);
}
