namespace Ardo.Platform;

/// <summary>The publisher's help desk, and the way to tell friends about the game.</summary>
public abstract class CustomerService : Service
{
    public abstract void Open();

    /// <summary>Puts a post on the player's wall; only a failure is answered, with its text.</summary>
    public abstract void Share(string strTitle, string strDesc, string strContentUrl, string strImgUrl, Action<string>? actionFail);
}
