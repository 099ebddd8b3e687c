namespace Ardo.Realm.Guilds;

/// <summary>The result of a territory war from a guild's point of view.</summary>
public sealed class TerritoryResult
{
    public long War { get; set; }

    [PastDate]
    public DateTime Began { get; set; }

    /// <summary>The winning guild; 0 if no player has fought.</summary>
    public long Winner { get; set; }

    /// <summary>The opponent named in the result: the winner, or one of the defeated guilds if this guild has won.</summary>
    public long Other { get; set; }

    /// <summary>Whether the previous holder has kept the territory.</summary>
    public bool IsKept { get; set; }

    /// <summary>Members who haven't been told the result yet.</summary>
    public HashSet<long> Unheard { get; set; } = [];
}
