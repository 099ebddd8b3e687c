namespace Ardo.Realm.Guilds;

/// <summary>How a fight for a beacon has ended for one of its guilds.</summary>
public sealed class TerritoryResult
{
    public long War { get; set; }

    [PastDate]
    public DateTime Began { get; set; }

    /// <summary>0 when nobody has struck a blow.</summary>
    public long Winner { get; set; }

    /// <summary>The guild that has won, or one that this guild has won against.</summary>
    public long Other { get; set; }

    /// <summary>The fire is whose it was before.</summary>
    public bool IsKept { get; set; }

    /// <summary>Those of its people who don't know yet.</summary>
    public HashSet<long> Unheard { get; set; } = [];
}
