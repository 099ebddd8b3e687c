namespace Ardo.World;

/// <summary>Gives the skinned mesh of its node the same render queue as all other meshes with the same material.</summary>
public sealed class UnitRenderQueueSort : Component
{
    SkinnedRenderer? m_skinnedMeshRenderer;

    protected override void OnEnabled()
    {
        m_skinnedMeshRenderer = Node.Get<SkinnedRenderer>();
        if (m_skinnedMeshRenderer is not null) UnitRenderQueueSorter.Instance.Add(m_skinnedMeshRenderer);
    }

    /// <summary>Looks for the mesh again: OnEnabled doesn't find it yet if the template lists the mesh after this component.</summary>
    protected override void Start() => OnEnabled();

    protected override void OnDisabled()
    {
        if (m_skinnedMeshRenderer is not null) UnitRenderQueueSorter.Instance.Remove(m_skinnedMeshRenderer);
    }
}
