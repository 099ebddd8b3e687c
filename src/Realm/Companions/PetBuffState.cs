namespace Ardo.Realm.Companions;

/// <summary>The buff that a character has from a pet.</summary>
[StoredAs("PetCheer")]
public sealed class PetBuffState
{
    /// <summary>The id in the buff table; 0 for none.</summary>
    public int Buff { get; set; }

    public DateTime End { get; set; }
}
