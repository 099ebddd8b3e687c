namespace Ardo.Realm.Guilds;

/// <summary>What somebody has done in a fight of guilds, and what it has brought him.</summary>
public sealed class BattleContribution
{
    /// <summary>For whom he has fought, wherever he belongs by now.</summary>
    public long Guild { get; set; }

    /// <summary>How long he was there.</summary>
    public TimeSpan There { get; set; }

    public int Points { get; set; }

    public int Contribution { get; set; }
}
