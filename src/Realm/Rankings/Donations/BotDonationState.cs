namespace Ardo.Realm.Rankings;

/// <summary>The day on which bots have last donated.</summary>
[StoredAs("GivingDay")]
public sealed class BotDonationState
{
    public int Last { get; set; }
}
