namespace Ardo.Realm.Plates;

/// <summary>A character's plate pages, and the options of their slots.</summary>
[StoredAs("PlatePages")]
public sealed class PlateState
{
    /// <summary>The active page, from 1. Only its plates have an effect.</summary>
    public int Page { get; set; } = 1;

    /// <summary>Number of pages that the character has.</summary>
    public int Opened { get; set; } = 1;

    /// <summary>Row IDs of the options, by slot.</summary>
    public Dictionary<int, int> Carvings { get; set; } = [];
}
