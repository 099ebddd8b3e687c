namespace Ardo.Realm.Pvp;

/// <summary>What a character has achieved in a match.</summary>
sealed class ColosseumScore(Avatar avatar, int side, double points)
{
    /// <summary>The character's current avatar. A reconnect replaces it.</summary>
    public Avatar Avatar { get; set; } = avatar;

    public int Side { get; } = side;

    /// <summary>The character's rating before the match.</summary>
    public double Points { get; } = points;

    public int Kills { get; set; }
    public int Deaths { get; set; }
    public int Assists { get; set; }

    /// <summary>Kills since the character's last death.</summary>
    public int KillStreak { get; set; }

    /// <summary>Total damage that the character has dealt.</summary>
    public long Damage { get; set; }

    /// <summary>Damage taken since the character was last revived, by the attackers' character IDs.</summary>
    public Dictionary<long, int> DamageBy { get; } = [];
}
