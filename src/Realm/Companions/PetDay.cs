namespace Ardo.Realm.Companions;

/// <summary>How often a character's pet has had company today.</summary>
public sealed class PetDay
{
    [Past]
    public DateTime Day { get; set; }

    public int Matings { get; set; }
}
