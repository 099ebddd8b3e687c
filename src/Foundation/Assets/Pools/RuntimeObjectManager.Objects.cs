/*
 * Each request looks in a pool first, by object type and the file name at the end of the path, and
 * on a miss loads the asset and, except for sounds, copies it. Items go to the 2D pool, other
 * types to the general one. OnCreated attaches both pools to this object's own node; until then
 * lookups find nothing and objects are created anew. Callers hand objects back through Remove, and
 * the pools are released when the manager is destroyed.
 */
using Ardo.Data;
using Ardo.Options;

namespace Ardo.Assets;

// Creates objects for the 3D world or takes them from a pool, and puts them back.
public sealed partial class RuntimeObjectManager
{
    ObjectPool? m_ObjectPool;
    ObjectPool2D? m_ObjectPool2D;

    public IObjectPool? ObjectPool => m_ObjectPool;

    /// <summary>Returns an object of this type at a position; null for a missing template or a switched-off effect.</summary>
    public T? New<T>(string strObjectPath, Vector3 vPos, Quaternion qRot, eOBJECT_TYPE eType, bool alwayPlayEffect = true, bool bUsePatch = true)
        where T : EngineObject => eType switch
        {
            // Sounds ignore the position, rotation and both flags. The cast gives null if T
            // doesn't fit the object.
            eOBJECT_TYPE.Sound => NewAudioClipPool(strObjectPath) as T,
            _ => NewObjectPool(strObjectPath, vPos, qRot, eType, bUsePatch, alwayPlayEffect) as T,
        };

    public Node? NewModel(string strObjectPath, Vector3 vPos, Quaternion qRot)
    {
        Node? model = Pooled(strObjectPath, eOBJECT_TYPE.Model) ?? Instantiate<Node>(strObjectPath, usePatch: true);
        if (model is null) Debug.LogError("Model Not Found : " + strObjectPath);
        return Placed(model, vPos, qRot);
    }

    /// <summary>Returns a copy of a prop, if possible from the pool. Doesn't set its position.</summary>
    public Node? NewWorldProp(Node? worldProp)
    {
        if (worldProp is null)
        {
            Debug.LogError("worldProp is null ");
            return null;
        }
        // The template's name is the pool key here, because there is no path.
        Node? copy = m_ObjectPool?.Get(eOBJECT_TYPE.WorldProp, worldProp.Name) as Node ?? EngineFunc.InstantiateObj(worldProp);
        if (copy is null) Debug.LogError("worldProp Not Found : " + worldProp.Name);
        return copy;
    }

    public AudioClip? NewAudioClipPool(string strPath)
    {
        string name = Util.FileNameFromPath(strPath);
        AudioClip? clip = m_ObjectPool?.Get(eOBJECT_TYPE.Sound, name) as AudioClip ?? Load<AudioClip>(strPath);
        // The clip is inserted on every successful call, even if it just came from the pool, so
        // callers needn't return it.
        if (clip is not null) m_ObjectPool?.Insert(eOBJECT_TYPE.Sound, clip);
        return clip;
    }

    /// <summary>Puts an object back into its pool, or destroys it.</summary>
    public void Remove(eOBJECT_TYPE eType, EngineObject? RemoveObj, bool bPool)
    {
        if (PoolOf(eType) is not { } pool || RemoveObj.Live() is not { } removed) return;
        // With bPool false only nodes are destroyed; an audio clip, for example, is left alone.
        if (bPool) pool.Insert(eType, removed);
        else if (removed is Node node) node.Destroy(now: true);
    }

    public System.Collections.IEnumerator coLoadObjectPool(float fProgressInterval)
    {
        if (Main.Instance?.DEV.GameMode == Developer.GAME_MODE.TEST) yield break;
        // The second pool starts loading only after the first has finished.
        if (m_ObjectPool is not null) yield return m_ObjectPool.coLoad();
        if (m_ObjectPool2D is not null) yield return m_ObjectPool2D.coLoad();
    }

    public void ObjectPoolRelease()
    {
        m_ObjectPool?.Release();
        m_ObjectPool2D?.Release();
    }

    protected override void OnDestroyed()
    {
        Debug.Log("========== RuntimeObjectManager Destroy Start ==========");
        ObjectPoolRelease();
        Debug.Log("========== RuntimeObjectManager Destroy End ==========");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_ObjectPool = Node.GetOrAddComponent<ObjectPool>();
        m_ObjectPool2D = Node.GetOrAddComponent<ObjectPool2D>();
    }

    Node? NewObjectPool(string strObjectPath, Vector3 vPos, Quaternion qRot, eOBJECT_TYPE eType, bool bUsePatch, bool alwayPlayEffect)
    {
        // This check comes before the pool lookup, so a suppressed effect takes nothing from the
        // pool and logs no error.
        if (eType == eOBJECT_TYPE.Effect && !alwayPlayEffect && SystemOption.GetCurrentEffectState() == OPTION_STATE.eAllOff) return null;
        Node? made = Pooled(strObjectPath, eType);
        if (made is null)
        {
            // Only new copies from bundles get their path recorded; a pooled object skips this
            // whole block.
            made = LoadResource<Node>(strObjectPath, bUsePatch) is { } template ? EngineFunc.InstantiateObj(template) : null;
            if (made is null) Debug.LogErrorFormat("{0} is null!!!", strObjectPath);
            else if (bUsePatch) made.GetOrAddComponent<FxBundlePath>().SetBundlePath(strObjectPath);
        }
        return Placed(made, vPos, qRot);
    }

    IObjectPool? PoolOf(eOBJECT_TYPE eType) => eType == eOBJECT_TYPE.Item ? m_ObjectPool2D : m_ObjectPool;

    Node? Pooled(string strObjectPath, eOBJECT_TYPE eType) => PoolOf(eType)?.Get(eType, Util.FileNameFromPath(strObjectPath)) as Node;

    static Node? Placed(Node? made, Vector3 vPos, Quaternion qRot)
    {
        // Pooled objects need this as much as new ones, since they may still stand where they were
        // last used. Null passes through to the caller.
        if (made is not null) (made.Position, made.Rotation) = (vPos, qRot);
        return made;
    }
}
