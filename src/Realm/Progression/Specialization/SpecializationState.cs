namespace Ardo.Realm.Progression;

/// <summary>A character's specialization level ("light"), and the levels bought with its points.</summary>
[StoredAs("OwnPaths")]
public sealed class SpecializationState
{
    public int Light { get; set; } = 1;

    /// <summary>Row ID of the materials that the next level takes; 0 if they haven't been drawn yet.</summary>
    public int Things { get; set; }

    /// <summary>When the materials can be changed free of charge, in seconds since 1970.</summary>
    public long FreeFrom { get; set; }

    /// <summary>How often the player has paid for other materials since the last free change.</summary>
    public int Paid { get; set; }

    /// <summary>Levels by the row ID of the path; a path without points has level 1.</summary>
    public Dictionary<int, int> Levels { get; set; } = [];
}
