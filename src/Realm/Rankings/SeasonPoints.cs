namespace Ardo.Realm.Rankings;

/// <summary>Points of one type that a character has collected in a season: the last season in which it has earned any.</summary>
public abstract class SeasonPoints
{
    public int Number { get; set; }

    public virtual long Points { get; set; }

    /// <summary>The season before and its points. It goes on if the clock was ahead when this one began.</summary>
    public (int Number, long Points) Before { get; set; }

    /// <summary>The points in a season.</summary>
    internal long this[int season]
    {
        get => season == Number ? Points : season == Before.Number ? Before.Points : 0;
        set
        {
            if (season > Number)
                Before = (Number, Points);
            (Number, Points) = (season, value);
        }
    }
}
