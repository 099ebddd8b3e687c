namespace Ardo.Realm.Guilds;

/// <summary>A character's participation in a guild battle, and the resulting rewards.</summary>
public sealed class BattleContribution
{
    /// <summary>The guild for which the character has fought. The character may have changed guilds since then.</summary>
    public long Guild { get; set; }

    /// <summary>How long the character was present.</summary>
    public TimeSpan There { get; set; }

    public int Points { get; set; }

    public int Contribution { get; set; }
}
