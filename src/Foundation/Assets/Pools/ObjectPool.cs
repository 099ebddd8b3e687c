/*
 * Stores returned objects in stacks, by the keeper type from PoolRule and then by name, and hands
 * out the newest one first. Insert deactivates nodes and parks them under m_RootObj, so coLoad
 * must have created that root before. Objects that can't be kept or have expired go to
 * m_destoryList, which DestroyDoomed empties at the next life check or in Release. After Release,
 * coLoad has to run again before nodes can be pooled.
 */
namespace Ardo.Assets;

/// <summary>Pools for all objects in the 3D world that appear and disappear, and for sounds.</summary>
public sealed partial class ObjectPool : Component, IObjectPool
{
    public const string OBJECTPOOL_ROOT_PATH = "bundle/object_pool";
    /// <summary>
    /// In milliseconds, while LIFE_CHECK is in seconds. An unused object is thus removed roughly 60
    /// to 90 seconds after it was put back.
    /// </summary>
    const double DELETE_TIME = 60000;
    const float LIFE_CHECK = 30, UNLOAD = 120;
    const string TOUCH_EFFECT = "fx_ui_touch";
    const string SHADOW = "shadow";

    /// <summary>An object in a pool. time is when it expires in ticks, or 0 for never.</summary>
    readonly record struct poolObject(long time, EngineObject obj, bool dontRemove);

    /// <summary>Objects to create before they are needed. Lower priorities are created first.</summary>
    public readonly record struct PoolInfo(eOBJECT_TYPE type, short priority, string path, short count);

    /// <summary>
    /// Has an entry for each keeper from the start, so indexing it with rule.Keeper can't fail.
    /// </summary>
    readonly Dictionary<eOBJECT_TYPE, Dictionary<string, RemovableStack<poolObject>>> m_dicPools = PoolRule.PooledTypes.ToDictionary(keeper => keeper,
        _ => new Dictionary<string, RemovableStack<poolObject>>());

    /// <summary>Templates of the objects that are created in advance. Their copies never expire once they have been used and put back.</summary>
    readonly Dictionary<eOBJECT_TYPE, Dictionary<string, Node>> m_dicCaches = PoolRule.PooledTypes.ToDictionary(keeper => keeper,
        _ => new Dictionary<string, Node>());

    /// <summary>
    /// Objects waiting for destruction. Insert only adds to it, so replacing an old object doesn't
    /// destroy it on the spot.
    /// </summary>
    readonly List<EngineObject> m_destoryList = [];
    Node? m_RootObj;
    Routine? m_coLifeCheck, m_coUnload;

    public EngineObject? Get(eOBJECT_TYPE eType, string strName)
    {
        if (PoolRule.Of(eType) is not { } rule) return null;
        // The empty stack is a record that this name was requested. For types with NeedsStack,
        // such as Monster, Insert keeps an object only if this stack exists; without an earlier
        // Get or a preload it is destroyed.
        if (!m_dicPools[rule.Keeper].TryGetValue(strName, out RemovableStack<poolObject>? stack)) m_dicPools[rule.Keeper].Add(strName, stack = new());
        while (stack.Count() > 0)
        {
            // Objects can be destroyed elsewhere while they are in the pool. Those are dropped,
            // and the next one is tried.
            if (stack.Pop().obj.Live() is not { } found) continue;
            if (found is Node node)
            {
                node.SetParent(null);
                // The touch effect is handed out inactive, so its user has to activate it.
                node.Active = node.Name != TOUCH_EFFECT;
            }
            return found;
        }
        return null;
    }

    public void Insert(eOBJECT_TYPE eType, EngineObject obj)
    {
        Node? node = obj as Node;
        if (node is not null)
        {
            // Before coLoad and after Release there is no root to park the node under, so it is
            // destroyed at once. Sounds aren't nodes and skip this block.
            if (m_RootObj.Live() is null)
            {
                node.Destroy(now: true);
                return;
            }
            node.Active = false;
            node.SetParent(m_RootObj);
            (node.LocalPosition, node.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        }
        if (PoolRule.Of(eType) is not { } rule) return;

        string name = NameOf(obj);
        Dictionary<string, RemovableStack<poolObject>> pool = m_dicPools[rule.Keeper];
        if (!pool.TryGetValue(name, out RemovableStack<poolObject>? stack))
        {
            if (rule.NeedsStack)
            {
                m_destoryList.Add(obj);
                return;
            }
            pool.Add(name, stack = new());
        }
        // One clip per name is enough, so a sound's stack never holds more than one and its Limit
        // isn't reached.
        if (eType == eOBJECT_TYPE.Sound && stack.Count() > 0) return;
        // The name has a template, so this copy stays until Release. The branch also returns
        // before the limit is checked.
        if (m_dicCaches[rule.Keeper].ContainsKey(name))
        {
            stack.Push(new(0, obj, dontRemove: true));
            return;
        }
        // Front takes out the oldest object, which makes room for the new one.
        if (stack.Count() > rule.Limit) m_destoryList.Add(stack.Front().obj);
        // Objects that stay for ever get an expiry time too, but dontRemove overrides it. Models
        // with "shadow" in their name are kept in the same way.
        stack.Push(new(Expiry, obj, rule.StaysForEver || (eType == eOBJECT_TYPE.Model && name.Contains(SHADOW))));
    }

    public void Release()
    {
        // Routines are stopped first, so that none can push new copies while the pools are being
        // emptied.
        StopRoutines();
        m_coUnload?.Stop();
        // Cleared so that CheckLives starts both again at the next load.
        m_coLifeCheck = m_coUnload = null;
        foreach (Dictionary<string, RemovableStack<poolObject>> pool in m_dicPools.Values)
        {
            foreach (RemovableStack<poolObject> stack in pool.Values)
                while (stack.Count() > 0) m_destoryList.Add(stack.Pop().obj);
            // Forgets the requested names as well, so types with NeedsStack need a new Get or
            // preload before Insert keeps them.
            pool.Clear();
        }
        foreach (Dictionary<string, Node> cache in m_dicCaches.Values) cache.Clear();
        m_listPoolInfo.Clear();
        DestroyDoomed();
        m_RootObj.Live()?.Destroy(now: true);
        m_RootObj = null;
    }

    public IEnumerator coPoolObjectLifeCheck(float delayTime)
    {
        while (true)
        {
            RemovePoolObjects();
            yield return Wait.Seconds(delayTime);
        }
    }

    public void RemovePoolObjects()
    {
        foreach ((eOBJECT_TYPE keeper, Dictionary<string, RemovableStack<poolObject>> pool) in m_dicPools)
            RemovePoolObject(pool, bAddDestroyList: keeper != eOBJECT_TYPE.Sound);
        DestroyDoomed();
    }

    protected override void Start() => CheckLives();

    void RemovePoolObject(Dictionary<string, RemovableStack<poolObject>> dicPool, bool bAddDestroyList)
    {
        long now = Clock.Now.Ticks;
        // Empty stacks are removed for sounds only; elsewhere they must stay as the mark that
        // NeedsStack relies on. Dictionary permits Remove during foreach in current .NET, but not
        // Add.
        foreach ((string name, RemovableStack<poolObject> stack) in dicPool)
        {
            List<poolObject> all = [];
            for (IEnumerator<poolObject> each = stack.getEnumrator(); each.MoveNext();) all.Add(each.Current);
            // Runs backwards so that Remove doesn't shift the indexes still to be visited. If 1
            // and 3 have expired, 3 goes first and 1 still points to the right object.
            for (int i = all.Count - 1; i >= 0; i--)
            {
                if (all[i].time == 0 || all[i].dontRemove || all[i].time >= now) continue;
                stack.Remove(i);
                if (bAddDestroyList) m_destoryList.Add(all[i].obj);
            }
            // A sound isn't destroyed here, since it is an asset. Only its empty pool is removed.
            if (!bAddDestroyList && stack.Count() == 0) dicPool.Remove(name);
        }
    }

    /// <summary>Starts the regular checks for expired objects. Called at every load, since <see cref="Release"/> stops them.</summary>
    void CheckLives()
    {
        // True for a routine that is null or has ended. Start and coLoad both come here, and the
        // test keeps a second check from running beside the first.
        if (m_coLifeCheck is not { Done: false }) m_coLifeCheck = StartRoutine(coPoolObjectLifeCheck(LIFE_CHECK));
        if (m_coUnload is not { Done: false }) m_coUnload = Every(UNLOAD, Engine.Assets.FreeUnused);
    }

    void DestroyDoomed()
    {
        // Only nodes that still exist are destroyed. Audio clips, which Release also puts in the
        // list, are merely dropped.
        foreach (EngineObject doomed in m_destoryList)
            if (doomed is Node node && node.Live() is not null) node.Destroy();
        m_destoryList.Clear();
    }

    static long Expiry => Clock.Now.AddMilliseconds(DELETE_TIME).Ticks;

    /// <summary>
    /// Gives the key for Insert. An object is found again only if this equals the strName passed to
    /// Get.
    /// </summary>
    static string NameOf(EngineObject obj) => obj switch { Node node => node.Name, AudioClip clip => clip.Name, _ => "" };
}
