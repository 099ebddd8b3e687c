namespace Ardo.Realm.Pvp;

/// <summary>A character's kills, deaths and points since the PK zone opened.</summary>
sealed class PkScore
{
    /// <summary>With this many points a character is on the wanted list, and killing it earns more honour coins.</summary>
    public const int Wanted = 20;

    public int Points { get; set; }

    public int Kills { get; set; }

    public int Deaths { get; set; }

    /// <summary>Kills since the character's last death.</summary>
    public int KillStreak { get; set; }

    /// <summary>IDs of the players whom the character has killed; each is rewarded only once.</summary>
    public HashSet<long> Felled { get; } = [];

    public bool IsWanted => Points >= Wanted;
}
