namespace Ardo.Realm.Rankings;

/// <summary>The amount that a character has donated in one season: the last season in which it has donated anything.</summary>
[StoredAs("GivenSeason")]
public sealed class DonationSeason
{
    public int Number { get; set; }

    public long Amount { get; set; }
}
