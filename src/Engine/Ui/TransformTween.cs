namespace Ardo.Engine;

/// <summary>Moves its node from position, rotation and scale of one node to those of another.</summary>
public sealed class TransformTween : WidgetTween
{
    /// <summary>The start; null for the state of this component's own node when the tween first runs.</summary>
    public Node? From { get; set; }

    public Node? To { get; set; }

    /// <summary>Whether the node becomes a child of the target node at the end.</summary>
    public bool ParentWhenFinished { get; set; }

    (Vector3 Position, Quaternion Rotation, Vector3 Scale)? m_own;

    protected override void Show(float share)
    {
        if (To.Live() is not { } to)
            return;
        m_own ??= (Node.Position, Node.Rotation, Node.LocalScale);
        (Vector3 position, Quaternion rotation, Vector3 scale) = From.Live() is { } from ? (from.Position, from.Rotation, from.LocalScale) : m_own.Value;
        Node.Position = position + (to.Position - position) * share;
        Node.Rotation = Quaternion.Slerp(rotation, to.Rotation, Math.Clamp(share, 0, 1));
        Node.LocalScale = scale + (to.LocalScale - scale) * share;
        if (share >= 1 && ParentWhenFinished)
            Node.SetParent(to);
    }
}
