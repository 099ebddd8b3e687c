namespace Ardo.Realm.Companions;

/// <summary>Where a character's pets are.</summary>
[StoredAs("PetJourneys")]
public sealed class PetExplorationState
{
    public List<PetExploration> Out { get; set; } = [];

    /// <summary>The day whose tickets it has got.</summary>
    [PastDate]
    public DateTime TicketDay { get; set; }
}
