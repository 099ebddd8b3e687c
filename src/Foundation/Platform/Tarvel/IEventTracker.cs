namespace Ardo.Platform;

/// <summary>A connected analytics service.</summary>
public interface IEventTracker
{
    void SendEvent(string name);

    void SendPurchase(string name, string currencyCode, double price, string transactionId);

    void ShowContents(string name);

    /// <summary>Sends a report about a player's action.</summary>
    void SendLog(string logType, string json);

    /// <summary>Sets the player's level and groups: the login type and the character class.</summary>
    void SetUser(int level, params string[] groups);
}
