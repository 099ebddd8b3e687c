namespace Ardo.Engine;

/// <summary>How a sprite fills its widget.</summary>
public enum SpriteType
{
    /// <summary>Stretched as a whole.</summary>
    Simple = 0,

    /// <summary>Corners keep their size; without borders the same as simple.</summary>
    Sliced = 1,

    /// <summary>Repeated in its own size.</summary>
    Tiled = 2,

    /// <summary>As sliced, but only a part of it is shown.</summary>
    Filled = 3,

    /// <summary>As sliced, but edges and middle are repeated instead of stretched.</summary>
    Advanced = 4,
}
