/*
 * Fills the pools ahead of use. coLoad reads the common list, prepares the root node and the life
 * checks, and starts coLoadObjectDefault, which handles the entries by priority. For each entry
 * coLoadObject pushes inactive copies onto the same stacks that Get and Insert use.
 * GetCachingObject keeps the templates in m_dicCaches, where Insert looks to decide that a
 * returned copy never expires.
 */
namespace Ardo.Assets;

// Objects that are created before they are needed, one at a time.
public sealed partial class ObjectPool
{
    /// <summary>Maximum number of objects with the same name. For effects and projectiles, the count in the pool list is the maximum.</summary>
    const int MOST = 100;

    /// <summary>
    /// Entries of the current load. Emptied when the load has finished, and by Release.
    /// </summary>
    readonly List<PoolInfo> m_listPoolInfo = [];
    ObjectPoolSet? m_ObjectPoolCommon;

    public IEnumerator coLoad()
    {
        // Read once and kept, even through Release. If the asset couldn't be loaded the field
        // stays null, and the next coLoad tries again.
        m_ObjectPoolCommon ??= RuntimeObjectManager.Instance?.Load<DataAsset>(OBJECTPOOL_ROOT_PATH + "/common") is { } asset
            ? ObjectPoolSet.Read(asset.Text) : null;
        if (m_RootObj.Live() is null) m_RootObj = new("ObjectPool");
        m_RootObj!.Keep();
        CheckLives();
        // OrderBy is stable, so entries of equal priority keep their order in the list.
        if (m_ObjectPoolCommon is { } common) m_listPoolInfo.AddRange(common.GetObjectList().OrderBy(info => info.priority));
        // Not awaited: coLoad ends a frame later while the pools are still being filled. Until an
        // object's turn comes, Get may return null for it.
        StartRoutine(coLoadObjectDefault());
        yield return null;
    }

    IEnumerator coLoadObjectDefault()
    {
        if (m_listPoolInfo.Count == 0)
        {
            Debug.LogWarning("Pooling list is nothing!!");
            yield break;
        }
        // Works on a copy, because the list can change during the waits and foreach would then
        // throw.
        foreach (PoolInfo info in m_listPoolInfo.ToArray())
        {
            yield return coLoadObject(info);
            yield return Wait.Seconds(TheGlobal.fObjectLoadInterval);
        }
        m_listPoolInfo.Clear();
    }

    IEnumerator coLoadObject(PoolInfo poolInfo)
    {
        // Sounds and view characters have a rule, but are not created in advance.
        if (PoolRule.Of(poolInfo.type) is not { } rule || poolInfo.type is eOBJECT_TYPE.Sound or eOBJECT_TYPE.ViewCharacter) yield break;
        string name = Util.FileNameFromPath(poolInfo.path);
        Dictionary<string, RemovableStack<poolObject>> pool = m_dicPools[rule.Keeper];
        // Adding the stack has an effect even with a count of 0: for types with NeedsStack, Insert
        // then keeps returned objects of this name.
        if (!pool.TryGetValue(name, out RemovableStack<poolObject>? stack)) pool.Add(name, stack = new());
        int most = poolInfo.type is eOBJECT_TYPE.Effect or eOBJECT_TYPE.Projectile ? poolInfo.count : MOST;
        yield return null;
        // The stack is counted again in each round, since Get and Insert can change it during the
        // waits. For an effect with count 5 and 3 copies already in the stack, 2 are made; a model
        // with count 150 and an empty stack stops at 100.
        for (int i = 0; i < poolInfo.count && stack.Count() < most; i++)
        {
            // Without its template none of these objects can be created.
            if (GetCachingObject(name, poolInfo.path, m_dicCaches[rule.Keeper]) is not { } made) yield break;
            if (poolInfo.type == eOBJECT_TYPE.Effect) made.GetOrAddComponent<Options.FxBundlePath>().SetBundlePath(poolInfo.path);
            made.SetParent(m_RootObj);
            // An unused copy expires like other objects. Only after it has been taken and put back
            // does Insert store it without expiry.
            stack.Push(new(Expiry, made, dontRemove: false));
            yield return Wait.Seconds(TheGlobal.fObjectLoadInterval);
        }
    }

    static Node? GetCachingObject(string strFileName, string strPath, Dictionary<string, Node> dicCache)
    {
        if (!dicCache.TryGetValue(strFileName, out Node? template))
        {
            template = RuntimeObjectManager.Instance?.Load<Node>(strPath);
            if (template is null)
            {
                Debug.LogErrorFormat("{0} cache data is null!!", strPath);
                return null;
            }
            // The key is the file name without its path, so two paths of one keeper with the same
            // file name share the template that was loaded first. A failed load isn't stored and
            // is tried again next time.
            dicCache.Add(strFileName, template);
        }
        Node? made = EngineFunc.InstantiateObj(template);
        made?.Active = false;
        return made;
    }
}
