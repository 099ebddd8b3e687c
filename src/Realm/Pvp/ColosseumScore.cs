namespace Ardo.Realm.Pvp;

/// <summary>What somebody has done in a match.</summary>
sealed class ColosseumScore(Avatar avatar, int side)
{
    /// <summary>His unit; after a broken line it is another one.</summary>
    public Avatar Avatar { get; set; } = avatar;

    public int Side { get; } = side;
    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int Assists { get; set; }

    /// <summary>Falls that he has caused since his own last one.</summary>
    public int KillStreak { get; set; }

    /// <summary>Harm that he has done in all.</summary>
    public long Damage { get; set; }

    /// <summary>Who has hurt him since he last rose, and how much.</summary>
    public Dictionary<long, int> Wounds { get; } = [];
}
