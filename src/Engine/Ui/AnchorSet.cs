namespace Ardo.Engine;

/// <summary>The anchors of the four sides of a rectangle.</summary>
public sealed class AnchorSet
{
    public Anchor Left = new(), Bottom = new(), Right = new() { Relative = 1 }, Top = new() { Relative = 1 };
}
