namespace Ardo.World;

/// <summary>Lets the skinned mesh of its object be drawn together with all others of the same material.</summary>
public sealed class UnitRenderQueueSort : Component
{
    SkinnedRenderer? m_skinnedMeshRenderer;

    protected override void OnEnabled()
    {
        m_skinnedMeshRenderer = Node.Get<SkinnedRenderer>();
        if (m_skinnedMeshRenderer is not null) UnitRenderQueueSorter.Instance.Add(m_skinnedMeshRenderer);
    }

    /// <summary>A template may list the mesh after this.</summary>
    protected override void Start() => OnEnabled();

    protected override void OnDisabled()
    {
        if (m_skinnedMeshRenderer is not null) UnitRenderQueueSorter.Instance.Remove(m_skinnedMeshRenderer);
    }
}
