namespace Ardo.Realm.Commerce;

/// <summary>A character's monthly pass. All dates have their default value if the character never had one.</summary>
[StoredAs("Pass")]
public sealed class MonthlyPassState
{
    [PastDate]
    public DateTime Begins { get; set; }

    public DateTime Ends { get; set; }

    /// <summary>From when the next daily reward can be collected.</summary>
    [PastDate(Hours = 25)]
    public DateTime Next { get; set; }
}
