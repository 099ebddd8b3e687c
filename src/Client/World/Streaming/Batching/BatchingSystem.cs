using static Ardo.World.WorldPropObject;

namespace Ardo.World;

/// <summary>Combines the meshes of static objects by material, light map and place, and separates objects again when they change.</summary>
public sealed class BatchingSystem
{
    const string strInstance = " (Instance)";

    readonly Dictionary<string, BatchingController> m_batchingControllers = [];
    readonly OrderedDictionary<Node, WaitBatching> m_waitList = [];
    readonly Dictionary<int, Node> m_objectDic = [];
    readonly List<WorldPropObject> addedObjList = [], removedObjList = [];

    eBuildState m_buildState;
    Node? m_batchingRoot;

    enum eBatchingTargetState
    {
        None,
        Add,
        Remove,
    }

    public eBuildState BuildState => m_buildState;

    /// <summary>
    /// Requests that an object is combined with others. If there are several requests for an object before the next pass, the last one counts.
    /// </summary>
    public void Add(Node obj) => m_waitList[obj] = new(obj, eBatchingTargetState.Add);

    public void Remove(Node obj) => m_waitList[obj] = new(obj, eBatchingTargetState.Remove);

    public bool IsBatched(Node obj) => m_objectDic.ContainsKey(obj.InstanceId);

    /// <summary>Carries out the requests in passes. After a pass, notifies each object whose request was carried out.</summary>
    public IEnumerator BuildCotask()
    {
        while (true)
        {
            while (m_waitList.Count == 0) yield return null;
            StartBatch();
            foreach (BatchingController controller in m_batchingControllers.Values) yield return controller.coBuild();
            yield return null;
            while (MapHandler.IsReconnecting) yield return null;
            m_buildState = eBuildState.Wait;
            Report(addedObjList, WorldPropState.BatchingIn);
            Report(removedObjList, WorldPropState.BatchingOut);
            yield return null;
        }
    }

    public void Destroy()
    {
        foreach (BatchingController controller in m_batchingControllers.Values) controller.Destroy();
        m_batchingControllers.Clear();
        m_waitList.Clear();
        m_objectDic.Clear();
        addedObjList.Clear();
        removedObjList.Clear();
        m_batchingRoot.Live()?.Destroy();
        m_batchingRoot = null;
    }

    static void Report(List<WorldPropObject> props, WorldPropState ended)
    {
        foreach (WorldPropObject prop in props) prop.OnTransitionEnd(ended);
        props.Clear();
    }

    /// <summary>Returns the name of the material without the suffix of copies, because a material and its copies are combined.</summary>
    static string KeyOf(MeshRenderer renderer) => renderer.SharedMaterial.Name.Split(strInstance)[0];

    void StartBatch()
    {
        m_buildState = eBuildState.Building;
        foreach (WaitBatching wait in m_waitList.Values)
            if (wait.m_state == eBatchingTargetState.Add && !IsBatched(wait.m_object)) ProcessAdd(wait.m_object);
            else if (wait.m_state == eBatchingTargetState.Remove && IsBatched(wait.m_object)) ProcessRemove(wait.m_object);
        m_waitList.Clear();
    }

    void ProcessAdd(Node obj)
    {
        if (obj.Get<WorldPropObject>() is not { } prop) return;
        addedObjList.Add(prop);
        m_objectDic.Add(obj.InstanceId, obj);
        prop.BatchingPrepare();
        if (obj.Get<MeshRenderer>() is not { Mesh: not null } renderer) Debug.Log("batching add failed : " + obj.Name);
        else if (m_batchingControllers.TryGetValue(KeyOf(renderer), out BatchingController? controller)) controller.Add(obj);
        else m_batchingControllers.Add(KeyOf(renderer), new(obj, m_batchingRoot ??= new("batching_root")));
    }

    /// <summary>
    /// Separates an object from the combined ones. An object that was never combined is reported as separated, too, or it would never be removed from the
    /// world.
    /// </summary>
    void ProcessRemove(Node obj)
    {
        m_objectDic.Remove(obj.InstanceId);
        removedObjList.Add(obj.Get<WorldPropObject>()!);
        if (obj.Get<MeshRenderer>() is not { } renderer) return;
        string key = KeyOf(renderer);
        if (!m_batchingControllers.TryGetValue(key, out BatchingController? controller)) return;
        controller.Remove(obj);
        if (controller.GetGroupCount() == 0 && m_batchingControllers.Remove(key)) controller.Destroy();
    }

    readonly record struct WaitBatching(Node m_object, eBatchingTargetState m_state);
}
