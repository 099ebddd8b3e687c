namespace Ardo.Realm.Companions;

/// <summary>The good mood that a character has from its pet.</summary>
[StoredAs("PetCheer")]
public sealed class PetBuffState
{
    /// <summary>The row of the buff table; 0 for none.</summary>
    public int Buff { get; set; }

    public DateTime End { get; set; }
}
