namespace Ardo.Realm.Commerce;

/// <summary>How many of a limited product were bought in a row, the last of them when.</summary>
public sealed record Purchase(int Count, [property: PastDate] DateTime At);
