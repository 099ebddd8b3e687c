namespace Ardo.Realm.Pvp;

/// <summary>What somebody has done with his collar up, for as long as it is.</summary>
sealed class PkScore
{
    /// <summary>From so many on he is looked for, and worth more.</summary>
    public const int Wanted = 20;

    public int Points { get; set; }

    public int Kills { get; set; }

    public int Deaths { get; set; }

    /// <summary>Since he last fell.</summary>
    public int KillStreak { get; set; }

    /// <summary>Whom he has taken buttons from.</summary>
    public HashSet<long> Felled { get; } = [];

    public bool IsWanted => Points >= Wanted;
}
