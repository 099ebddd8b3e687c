namespace Ardo.Realm.Rankings;

/// <summary>What somebody has gathered of one thing in the last season in which he did it.</summary>
public abstract class SeasonPoints
{
    public int Number { get; set; }

    public long Points { get; set; }
}
