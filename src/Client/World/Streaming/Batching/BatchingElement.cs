namespace Ardo.World;

/// <summary>Remembers where a thing belonged before it was merged with others.</summary>
public sealed class BatchingElement(WorldPropObject m_batchingObject)
{
    readonly Node m_batchingTargetObject = m_batchingObject.Node;
    readonly Transform? m_originalParent = m_batchingObject.Node.Parent;

    public Node BatchingTargetObject => m_batchingTargetObject;

    /// <summary>Puts it back there.</summary>
    public void Destroy() => BatchingTargetObject.SetParent(m_originalParent);
}
