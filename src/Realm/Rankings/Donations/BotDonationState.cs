namespace Ardo.Realm.Rankings;

/// <summary>The day on which the people of the coast gave something last.</summary>
[StoredAs("GivingDay")]
public sealed class BotDonationState
{
    public int Last { get; set; }
}
