namespace Ardo.CutScenes;

/// <summary>How a cut-scene is filmed.</summary>
public sealed class TimelineCustomOption : Component
{
    /// <summary>With the game's own camera instead of one of the scene.</summary>
    public bool UseMainCamera;
}
