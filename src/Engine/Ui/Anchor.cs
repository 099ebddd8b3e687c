namespace Ardo.Engine;

/// <summary>Ties one side of a rectangle to a share of another one's size, plus an offset.</summary>
public sealed class Anchor
{
    /// <summary>None leaves the side free.</summary>
    public Node? Target;

    /// <summary>0 is the target's left or bottom edge, 1 its right or top edge.</summary>
    public float Relative;

    public int Absolute;

    public void Set(Node? target, float relative, int absolute) => (Target, Relative, Absolute) = (target, relative, absolute);
}
