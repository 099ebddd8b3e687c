namespace Ardo.Realm.Accounts;

/// <summary>The store can't be used; the message tells the player why, and what to do.</summary>
public sealed class StoreException(string message, Exception? cause = null) : Exception(message, cause);
