namespace Ardo.World;

/// <summary>Remembers the parent that an object had before it was combined with others.</summary>
public sealed class BatchingElement(WorldPropObject m_batchingObject)
{
    readonly Node m_batchingTargetObject = m_batchingObject.Node;
    readonly Transform? m_originalParent = m_batchingObject.Node.Parent;

    public Node BatchingTargetObject => m_batchingTargetObject;

    /// <summary>Moves the object back to its original parent.</summary>
    public void Destroy() => BatchingTargetObject.SetParent(m_originalParent);
}
