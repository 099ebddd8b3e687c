namespace Ardo.Realm.Companions;

/// <summary>The explorations of a character's pets.</summary>
[StoredAs("PetJourneys")]
public sealed class PetExplorationState
{
    public List<PetExploration> Out { get; set; } = [];

    /// <summary>The last day for which the character got exploration tickets.</summary>
    [PastDate]
    public DateTime TicketDay { get; set; }
}
