namespace Ardo.Realm.Companions;

/// <summary>Where a character's pets are.</summary>
public sealed class PetJourneys
{
    public List<PetJourney> Out { get; set; } = [];

    /// <summary>The day whose tickets it has got.</summary>
    [Past]
    public DateTime TicketDay { get; set; }
}
