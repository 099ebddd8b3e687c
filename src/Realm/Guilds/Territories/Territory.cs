namespace Ardo.Realm.Guilds;

/// <summary>A territory with its holder and the war for it in the current round.</summary>
public sealed class Territory : GuildBattle
{
    /// <summary>The guild that holds the territory; 0 for none.</summary>
    public long Holder { get; set; }

    [PastDate]
    public DateTime Since { get; set; }

    /// <summary>Levels of improved facilities, such as gates and guards.</summary>
    public Dictionary<FacilityType, int> Levels { get; set; } = [];

    /// <summary>The bids, highest first. Their gold was taken already and is refunded to guilds that aren't selected.</summary>
    public List<TerritoryBid> Bids { get; set; } = [];

    /// <summary>Whether the current bids have displaced lower ones, which were refunded. A bidder who withdraws afterwards gets no refund.</summary>
    public bool HasOutbid { get; set; }

    /// <summary>The id of this round's war; 0 if there is none.</summary>
    public long War { get; set; }

    /// <summary>The guilds in the war, the previous holder first; 0 stands for no guild.</summary>
    public List<long> Sides { get; set; } = [];

    /// <summary>Each guild's points for destroyed gates and the tower.</summary>
    public Dictionary<long, int> Points { get; set; } = [];
}
