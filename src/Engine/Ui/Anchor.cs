namespace Ardo.Engine;

/// <summary>Ties one side of a rectangle to a share of another one's size, plus an offset.</summary>
public sealed class Anchor
{
    readonly UiRect _owner;
    Node? _target;
    float _relative;
    int _absolute;

    internal Anchor(UiRect owner, float relative) => (_owner, _relative) = (owner, relative);

    /// <summary>None leaves the side free.</summary>
    public Node? Target { get => _target.Live(); set => Set(value, _relative, _absolute); }

    /// <summary>0 is the target's left or bottom edge, 1 its right or top edge.</summary>
    public float Relative { get => _relative; set => Set(_target, value, _absolute); }

    public int Absolute { get => _absolute; set => Set(_target, _relative, value); }

    public void Set(Node? target, float relative, int absolute)
    {
        if (ReferenceEquals(target, _target) && relative == _relative && absolute == _absolute)
            return;
        (_target, _relative, _absolute) = (target, relative, absolute);
        _owner.AnchorsChanged();
    }
}
