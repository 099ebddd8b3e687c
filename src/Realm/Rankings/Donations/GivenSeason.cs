namespace Ardo.Realm.Rankings;

/// <summary>How much lamp oil somebody has given in the season in which he did so last.</summary>
public sealed class GivenSeason
{
    public int Number { get; set; }

    public long Amount { get; set; }
}
