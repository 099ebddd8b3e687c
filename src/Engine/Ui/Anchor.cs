namespace Ardo.Engine;

/// <summary>Attaches a side of a rectangle to another node: at a share of that node's size, plus an offset.</summary>
public sealed class Anchor
{
    /// <summary>The node to which the side is attached; null for none.</summary>
    public Node? Target;

    /// <summary>Position on the target: 0 is its left or bottom edge, 1 its right or top edge.</summary>
    public float Relative;

    /// <summary>Offset from that position in canvas units.</summary>
    public int Absolute;

    public void Set(Node? target, float relative, int absolute) => (Target, Relative, Absolute) = (target, relative, absolute);
}
