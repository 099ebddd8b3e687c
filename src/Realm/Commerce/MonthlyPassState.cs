namespace Ardo.Realm.Commerce;

/// <summary>A character's pass for a month; none while it has never begun.</summary>
[StoredAs("Pass")]
public sealed class MonthlyPassState
{
    [PastDate]
    public DateTime Begins { get; set; }

    public DateTime Ends { get; set; }

    /// <summary>From when on the next day is paid.</summary>
    [PastDate(Hours = 25)]
    public DateTime Next { get; set; }
}
