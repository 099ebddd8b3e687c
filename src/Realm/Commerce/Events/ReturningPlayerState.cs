namespace Ardo.Realm.Commerce;

/// <summary>An account's return after a long time.</summary>
[StoredAs("Comeback")]
public sealed class ReturningPlayerState
{
    public DateTime At { get; set; }

    /// <summary>The character that is thanked for it; 0 until one has come.</summary>
    public long Character { get; set; }
}
