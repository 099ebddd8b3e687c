namespace Ardo.Core;

/// <summary>Keeps its object where another one is.</summary>
public sealed class GetTargetTransform : Component
{
    public Node? m_Target;

    /// <summary>The size is not followed.</summary>
    public bool m_LockScale;

    /// <summary>Follows this object from now on.</summary>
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
