using Ardo.Net;

namespace Ardo.World;

/// <summary>Lets things of the world share their material while they only stand there. The engine draws those that share one after the other.</summary>
public sealed class BatchingSystem
{
    readonly Dictionary<WorldPropObject, eBatchingTargetState> m_waitList = [];
    readonly HashSet<WorldPropObject> m_objectDic = [];
    readonly List<WorldPropObject> addedObjList = [], removedObjList = [];

    enum eBatchingTargetState
    {
        Add,
        Remove,
    }

    /// <summary>The last request before the next turn counts.</summary>
    public void Add(WorldPropObject prop) => m_waitList[prop] = eBatchingTargetState.Add;

    public void Remove(WorldPropObject prop) => m_waitList[prop] = eBatchingTargetState.Remove;

    public bool IsBatched(WorldPropObject prop) => m_objectDic.Contains(prop);

    /// <summary>Grants the requests, turn by turn, and tells each thing when it is done.</summary>
    public IEnumerator BuildCotask()
    {
        while (true)
        {
            StartBatch();
            yield return null;
            while (NetworkManager.Instance?.p_ReConnect == 2) yield return null;
            addedObjList.ForEach(prop => prop.OnTransitionEnd(WorldPropObject.WorldPropState.BatchingIn));
            removedObjList.ForEach(prop => prop.OnTransitionEnd(WorldPropObject.WorldPropState.BatchingOut));
            addedObjList.Clear();
            removedObjList.Clear();
            yield return null;
        }
    }

    public void Destroy()
    {
        m_waitList.Clear();
        m_objectDic.Clear();
        addedObjList.Clear();
        removedObjList.Clear();
    }

    void StartBatch()
    {
        foreach ((WorldPropObject prop, eBatchingTargetState wanted) in m_waitList)
        {
            if (wanted == eBatchingTargetState.Remove)
            {
                if (m_objectDic.Remove(prop)) removedObjList.Add(prop);
            }
            else if (m_objectDic.Add(prop))
            {
                prop.BatchingPrepare();
                addedObjList.Add(prop);
            }
        }
        m_waitList.Clear();
    }
}
