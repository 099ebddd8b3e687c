namespace Ardo.Realm.Progression;

/// <summary>The friends whom a character has deployed, and the points that they have brought.</summary>
[StoredAs("OwnHelpers")]
public sealed class DeploymentState
{
    /// <summary>The unlocked slots, by number.</summary>
    public Dictionary<int, DeployedFriend> Places { get; set; } = [];

    public int Points { get; set; }

    /// <summary>The points before the last daily update.</summary>
    public int Before { get; set; }

    /// <summary>Start of the day of the last daily update.</summary>
    [PastDate]
    public DateTime Counted { get; set; }
}
