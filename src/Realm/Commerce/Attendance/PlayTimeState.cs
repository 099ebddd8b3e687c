namespace Ardo.Realm.Commerce;

/// <summary>How long a character played today, and what it learned in its sleep.</summary>
[StoredAs("TimeSpent")]
public sealed class PlayTimeState
{
    /// <summary>When its game was last heard of.</summary>
    [PastDate]
    public DateTime Seen { get; set; }

    /// <summary>When the day began that the next two belong to.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    public TimeSpan Played { get; set; }

    /// <summary>The last days on which it was played, each by its beginning.</summary>
    [PastDate]
    public List<DateTime> Days { get; set; } = [];

    /// <summary>The last step that was paid; 0 for none.</summary>
    public int Step { get; set; }

    /// <summary>Experience that waits.</summary>
    public int Rest { get; set; }

    /// <summary>It has been away before.</summary>
    public bool HasRested { get; set; }
}
