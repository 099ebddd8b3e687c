namespace Ardo.Realm.Rankings;

/// <summary>Points of one type that a character has collected in one season: the last season in which it has earned any.</summary>
public abstract class SeasonPoints
{
    public int Number { get; set; }

    public long Points { get; set; }
}
