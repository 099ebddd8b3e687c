/*
 * Collects objects of one material and combines them in groups by light map index. The constructor
 * names the parent node after the first object's material and adds that object; further ones come
 * through Add, which doesn't compare materials, so the caller must sort them. coBuild then
 * combines the groups, and Remove or Destroy takes objects out again through their elements, which
 * are keyed by BatchingIdx.
 */
namespace Ardo.World;

/// <summary>The combined objects of one material, in a group for each light map.</summary>
public sealed class BatchingController
{
    readonly Node m_batchingParent;
    readonly Dictionary<int, CombineGroup> m_combineGroupList = [];
    readonly SortedDictionary<uint, BatchingElement> m_batchingElems = [];

    public BatchingController(Node firstObject, Node batchingRoot)
    {
        Material? material = firstObject.Get<MeshRenderer>()?.SharedMaterial;
        if (material is null) Debug.LogError("not find mesh renderer");
        m_batchingParent = new(material?.Name + "_batching_parent", batchingRoot);
        Add(firstObject);
    }

    public int GetGroupCount() => m_combineGroupList.Count;

    public void Add(Node obj)
    {
        if (obj.Get<WorldPropObject>() is not { } prop || obj.Get<MeshRenderer>() is not { LightMapIndex: var index }) return;
        // The element stores the object's parent, so it must be created before the group takes the object.
        m_batchingElems[prop.BatchingIdx] = new(prop);
        if (!m_combineGroupList.TryGetValue(index, out CombineGroup? group)) m_combineGroupList[index] = group = new(obj, m_batchingParent);
        group.AddObject(obj);
    }

    public void Remove(Node obj)
    {
        // An object that was never added has no element, so nothing is touched.
        if (obj.Get<WorldPropObject>() is not { } prop || !m_batchingElems.Remove(prop.BatchingIdx, out BatchingElement? element)) return;
        foreach (CombineGroup group in m_combineGroupList.Values) group.RemoveObject(obj);
        element.Destroy();
    }

    /// <summary>
    /// Pauses after each group. Add must not create a group meanwhile, because a new key makes the
    /// running enumeration throw.
    /// </summary>
    public IEnumerator coBuild()
    {
        foreach (CombineGroup group in m_combineGroupList.Values) yield return group.Combine();
    }

    public void Destroy()
    {
        foreach (BatchingElement element in m_batchingElems.Values) element.Destroy();
        foreach (CombineGroup group in m_combineGroupList.Values) group.Destroy();
        m_batchingElems.Clear();
        m_combineGroupList.Clear();
        m_batchingParent.Destroy();
    }
}
