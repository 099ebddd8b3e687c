namespace Ardo.CutScenes;

/// <summary>Camera settings of a cut-scene.</summary>
public sealed class TimelineCustomOption : Component
{
    /// <summary>Whether the scene moves the game's main camera instead of a camera of its own.</summary>
    public bool UseMainCamera;
}
