namespace Ardo.Realm.Accounts;

/// <summary>The store can't be used. The message tells the player the reason and what to do.</summary>
public sealed class StoreException(string message, Exception? cause = null) : Exception(message, cause)
{
    internal static StoreException Unwritable(string folder, Exception cause) =>
        new($"The characters are kept in {folder}, but nothing can be written there: {cause.Message}", cause);
}
