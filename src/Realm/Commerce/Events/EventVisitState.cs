namespace Ardo.Realm.Commerce;

/// <summary>Whom a character has visited for an event.</summary>
[StoredAs("VisitsPaid")]
public sealed class EventVisitState
{
    /// <summary>By the event, when the day began on which it did so last.</summary>
    [PastDate]
    public Dictionary<int, DateTime> Days { get; set; } = [];
}
