namespace Ardo.Engine;

/// <summary>The direction in which a partly filled sprite is filled.</summary>
public enum FillDirection
{
    /// <summary>From left to right.</summary>
    Horizontal,

    /// <summary>From bottom to top.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Circle,
}
