namespace Ardo.Engine;

/// <summary>Along what a filled sprite is cut off.</summary>
public enum FillDirection
{
    /// <summary>From the left.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>Clockwise from the top.</summary>
    Circle,
}
