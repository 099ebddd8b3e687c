namespace Ardo.Realm.Companions;

/// <summary>How often a character's pets have mated on a day.</summary>
[StoredAs("PetDay")]
public sealed class PetMatingState
{
    [PastDate]
    public DateTime Day { get; set; }

    public int Matings { get; set; }
}
