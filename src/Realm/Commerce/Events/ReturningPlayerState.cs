namespace Ardo.Realm.Commerce;

/// <summary>When an account returned after a long absence.</summary>
[StoredAs("Comeback")]
public sealed class ReturningPlayerState
{
    public DateTime At { get; set; }

    /// <summary>The character that gets the rewards; 0 until one has entered the world.</summary>
    public long Character { get; set; }
}
