namespace Ardo.Engine;

/// <summary>How a sprite fills its widget.</summary>
public enum SpriteType
{
    /// <summary>Stretches the whole sprite.</summary>
    Simple = 0,

    /// <summary>Keeps the size of corners and borders and stretches the middle; like Simple for a sprite without borders.</summary>
    Sliced = 1,

    /// <summary>Repeats the sprite at its own size.</summary>
    Tiled = 2,

    /// <summary>Like Sliced, but only a part is visible.</summary>
    Filled = 3,

    /// <summary>Like Sliced, but repeats borders and middle instead of stretching them.</summary>
    Advanced = 4,
}
