namespace Ardo.Realm.Commerce;

/// <summary>How long a character was online today, and the experience it has gained offline.</summary>
[StoredAs("TimeSpent")]
public sealed class PlayTimeState
{
    /// <summary>Time of the client's last request.</summary>
    [PastDate]
    public DateTime Seen { get; set; }

    /// <summary>Start of the day to which Played and Step belong.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    public TimeSpan Played { get; set; }

    /// <summary>The last days on which the character was online, as their start times.</summary>
    [PastDate]
    public List<DateTime> Days { get; set; } = [];

    /// <summary>The id of the last reward that was collected; 0 for none.</summary>
    public int Step { get; set; }

    /// <summary>Experience gained offline that hasn't been collected.</summary>
    public int Rest { get; set; }

    /// <summary>Whether time offline has ever been counted for the character.</summary>
    public bool HasRested { get; set; }
}
