namespace Ardo.Realm.Commerce;

/// <summary>How many units of a limited product were bought in a period, and when the last one was bought.</summary>
public sealed record Purchase(int Count, [property: PastDate] DateTime At);
