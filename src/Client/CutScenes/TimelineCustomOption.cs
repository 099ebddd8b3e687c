namespace Ardo.CutScenes;

/// <summary>Camera settings of a cut-scene.</summary>
public sealed class TimelineCustomOption : Component
{
    /// <summary>The scene moves the game's main camera instead of one of its own.</summary>
    public bool UseMainCamera;
}
