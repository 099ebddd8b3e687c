namespace Ardo.Realm.Quests;

/// <summary>The tutorials that the player has completed with this character, and the opening scene of the prologue.</summary>
[StoredAs("Learned")]
public sealed class GuideState
{
    public HashSet<string> Steps { get; set; } = [];

    /// <summary>The tutorial step that is being shown; null for none. It isn't saved, so that an interrupted tutorial is shown again.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public string? Now { get; set; }
}
