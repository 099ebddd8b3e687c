namespace Ardo.Platform;

/// <summary>A connected measuring service.</summary>
public interface IEventTracker
{
    void SendEvent(string name);

    void SendPurchase(string name, string currencyCode, double price, string transactionId);

    void ShowContents(string name);

    /// <summary>A report of something that a player did.</summary>
    void SendLog(string logType, string json);

    /// <summary>The groups are the way to log in and the class.</summary>
    void SetUser(int level, params string[] groups);
}
