namespace Ardo.Realm.Progression;

/// <summary>Who helps a character out, and what their days together have brought.</summary>
[StoredAs("OwnHelpers")]
public sealed class DeploymentState
{
    /// <summary>The open places by number.</summary>
    public Dictionary<int, DeployedFriend> Places { get; set; } = [];

    public int Points { get; set; }

    /// <summary>The points before the days that were counted last.</summary>
    public int Before { get; set; }

    /// <summary>When the day began that was counted last.</summary>
    [PastDate]
    public DateTime Counted { get; set; }
}
