namespace Ardo.Realm.Guilds;

/// <summary>A beacon with whoever keeps its fire, and those who would like to.</summary>
public sealed class Territory : GuildBattle
{
    /// <summary>The guild that keeps it; 0 while it is cold.</summary>
    public long Holder { get; set; }

    [PastDate]
    public DateTime Since { get; set; }

    /// <summary>Gates and guards that are better than at first.</summary>
    public Dictionary<FacilityType, int> Levels { get; set; } = [];

    /// <summary>The highest first. What they hold was paid, and goes back to whoever isn't chosen.</summary>
    public List<TerritoryBid> Bids { get; set; } = [];

    /// <summary>Somebody's gold has gone home, since others have bid more: whoever withdraws after that leaves his there.</summary>
    public bool HasOutbid { get; set; }

    /// <summary>The number of this round's fight; 0 when there is none.</summary>
    public long War { get; set; }

    /// <summary>Who fights in it, whoever kept the fire before it first; 0 stands for nobody.</summary>
    public List<long> Sides { get; set; } = [];

    /// <summary>How much each side has done to the gates.</summary>
    public Dictionary<long, int> Points { get; set; } = [];
}
