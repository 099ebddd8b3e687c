namespace Ardo.Realm.Commerce;

/// <summary>When a character last got a daily gift from event NPCs.</summary>
[StoredAs("VisitsPaid")]
public sealed class EventVisitState
{
    /// <summary>By event: the start of the day of the last gift.</summary>
    [PastDate]
    public Dictionary<int, DateTime> Days { get; set; } = [];
}
