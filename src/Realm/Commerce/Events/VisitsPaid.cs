namespace Ardo.Realm.Commerce;

/// <summary>Whom a character has visited for an event.</summary>
public sealed class VisitsPaid
{
    /// <summary>By the event, when the day began on which it did so last.</summary>
    [Past]
    public Dictionary<int, DateTime> Days { get; set; } = [];
}
