namespace Ardo.Realm.Quests;

/// <summary>The controls that a character's player knows.</summary>
[StoredAs("Learned")]
public sealed class GuideState
{
    public HashSet<string> Steps { get; set; } = [];

    /// <summary>What is being taught; whoever goes away meanwhile is taught it again.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public string? Now { get; set; }
}
