namespace Ardo.Realm.Progression;

/// <summary>How bright a character's light is, and how far it has come on each path.</summary>
[StoredAs("OwnPaths")]
public sealed class SpecializationState
{
    public int Light { get; set; } = 1;

    /// <summary>The set of things that the next step takes; 0 before it was drawn.</summary>
    public int Things { get; set; }

    /// <summary>When others can be asked for without a price, in seconds since 1970.</summary>
    public long FreeFrom { get; set; }

    /// <summary>How often others were paid for since then.</summary>
    public int Paid { get; set; }

    /// <summary>Levels by path; who has spent nothing on one stands at level 1.</summary>
    public Dictionary<int, int> Levels { get; set; } = [];
}
