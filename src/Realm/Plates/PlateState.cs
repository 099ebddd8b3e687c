namespace Ardo.Realm.Plates;

/// <summary>The pages on which a character wears plates, and what is carved into their places.</summary>
[StoredAs("PlatePages")]
public sealed class PlateState
{
    /// <summary>The one whose plates count, from 1.</summary>
    public int Page { get; set; } = 1;

    /// <summary>How many there are to choose from.</summary>
    public int Opened { get; set; } = 1;

    /// <summary>The rows of the carvings, by the places that they are in.</summary>
    public Dictionary<int, int> Carvings { get; set; } = [];
}
