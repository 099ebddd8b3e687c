namespace Ardo.Realm.Rankings;

/// <summary>How much lamp oil somebody has given in the season in which he did so last.</summary>
[StoredAs("GivenSeason")]
public sealed class DonationSeason
{
    public int Number { get; set; }

    public long Amount { get; set; }
}
