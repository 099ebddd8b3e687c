namespace Ardo.Realm.Quests;

/// <summary>A character's completed tutorials, including the opening scene of the prologue, and the current tutorial step.</summary>
[StoredAs("Learned")]
public sealed class GuideState
{
    public HashSet<string> Steps { get; set; } = [];

    /// <summary>The tutorial step that is being shown; null for none. It isn't saved, so that an interrupted tutorial is shown again.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public string? Now { get; set; }
}
