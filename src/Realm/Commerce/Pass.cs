namespace Ardo.Realm.Commerce;

/// <summary>A character's pass for a month; none while it has never begun.</summary>
public sealed class Pass
{
    [Past]
    public DateTime Begins { get; set; }

    public DateTime Ends { get; set; }

    /// <summary>From when on the next day is paid.</summary>
    [Past(Hours = 25)]
    public DateTime Next { get; set; }
}
