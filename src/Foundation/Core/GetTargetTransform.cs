namespace Ardo.Core;

/// <summary>Copies position, rotation and scale of another node every frame.</summary>
public sealed class GetTargetTransform : Component
{
    public Node? m_Target;

    /// <summary>Whether the scale isn't copied.</summary>
    public bool m_LockScale;

    /// <summary>Sets the node to follow.</summary>
    public void syncTransform(Node tf)
    {
        m_Target = tf;
        syncTransform();
    }

    protected override void Start() => syncTransform();

    protected override void Update() => syncTransform();

    void syncTransform()
    {
        if (m_Target.Live() is not { } target) return;
        Node.Position = target.Position;
        Node.Rotation = target.Rotation;
        if (!m_LockScale) Node.LocalScale = target.LocalScale;
    }
}
