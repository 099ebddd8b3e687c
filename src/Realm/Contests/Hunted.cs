namespace Ardo.Realm.Contests;

/// <summary>What somebody has done with his collar up, for as long as it is.</summary>
sealed class Hunted
{
    /// <summary>From so many on he is looked for, and worth more.</summary>
    public const int Wanted = 20;

    public int Points { get; set; }

    public int Kills { get; set; }

    public int Falls { get; set; }

    /// <summary>Since he last fell.</summary>
    public int Chain { get; set; }

    /// <summary>Whom he has taken buttons from.</summary>
    public HashSet<long> Felled { get; } = [];

    public bool IsWanted => Points >= Wanted;
}
