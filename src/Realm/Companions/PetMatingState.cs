namespace Ardo.Realm.Companions;

/// <summary>How often a character's pet has had company today.</summary>
[StoredAs("PetDay")]
public sealed class PetMatingState
{
    [PastDate]
    public DateTime Day { get; set; }

    public int Matings { get; set; }
}
