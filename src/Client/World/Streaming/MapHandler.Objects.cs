using Ardo.Assets;
using static Ardo.World.WorldPropObject;

namespace Ardo.World;

// The objects on the ground. They are created when they come into visible distance, the nearest first, and go back to the pool afterwards.
public sealed partial class MapHandler
{
    const float m_updateDuration = 0.2f;

    /// <summary>How many objects are created in a frame once the player sees the world.</summary>
    const int MOST_A_FRAME = 4;

    readonly Dictionary<int, DynamicObjectInfo> m_dicLoadedObj = [];

    /// <summary>Animated objects, which appear and disappear without a transition, and the animated objects that are to be removed.</summary>
    readonly List<DynamicObjectInfo> m_etcObjList = [], m_etcToRemoveList = [];

    readonly List<(float Distance, MapObjectInfo.Data Data)> m_dueList = [];

    /// <summary>
    /// Seconds after entering a zone in which objects appear all at once and without a transition, since the loading window still covers them.
    /// </summary>
    float m_fullLoadTime;

    /// <summary>An object in the world, whether it appeared behind the camera, and its visible distance at that time.</summary>
    public sealed record DynamicObjectInfo(int id, Node obj, WorldPropDisplayLevel nLayerLevel, bool bFaded, float fadeDistance);

    static Vector3? PlayerPlace => UnitManager.Instance?.PC?.p_Transform.Position;

    /// <summary>Creates an object. Returns false if that has failed.</summary>
    public bool CreateObject(MapObjectInfo.Data data)
    {
        if (m_dicLoadedObj.ContainsKey(data.id))
        {
            Debug.LogErrorFormat("Try to creating same id object : {0}, {1}", data.id, data.name);
            return false;
        }
        if (RuntimeObjectManager.Instance?.NewWorldProp(m_MapObjectInfo?.GetResource(data.name)) is not { } obj)
        {
            Debug.LogError("MapHandler::CreateObject obj == null // objName : " + data.name);
            return false;
        }
        data.Place(obj);
        DynamicObjectInfo info = new(data.id, obj, data.layerLevel, IsFaded(data.position), MapObjectInfo.GetDistance(data.layerLevel));
        m_dicLoadedObj.Add(data.id, info);
        WorldPropObject? prop = obj.GetBelow<WorldPropObject>();
        data.Light(RendererOf(prop?.Node ?? obj));
        if (prop is not null) AddProp(prop, data);
        else
        {
            m_etcObjList.Add(info);
            if (obj.GetBelow<ClipPlayer>() is null) Debug.LogError(data.name + " is no world prop and doesn't move: mend its template");
        }
        return true;
    }

    IEnumerator coUpdate()
    {
        List<MapObjectInfo.Data>[] objects = [.. m_Pieces.Select(piece => m_MapObjectInfo?.GetMapData(piece.Chunk) ?? [])];
        while (PlayerPlace is null) yield return null;
        m_fullLoadTime = 1;
        for (Wait wait = Wait.Seconds(m_updateDuration); ; m_fullLoadTime -= m_updateDuration)
        {
            for (int i = 0; i < objects.Length; i++)
            {
                while (IsHeld || PlayerPlace is null) yield return null;
                if (!IsActiveChunk(i)) continue;
                FindDue(objects[i], PlayerPlace.Value);
                for (int made = 0; made < m_dueList.Count;)
                {
                    // If an object can't be created, it isn't tried again.
                    if (!CreateObject(m_dueList[made].Data)) objects[i].Remove(m_dueList[made].Data);
                    if (++made % MOST_A_FRAME == 0 && m_fullLoadTime <= 0) yield return null;
                }
            }
            ProcessAlphaBlend();
            ProcessProp();
            RemoveObjects();
            yield return wait;
        }
    }

    void FindDue(List<MapObjectInfo.Data> objects, Vector3 here)
    {
        m_dueList.Clear();
        foreach (MapObjectInfo.Data data in objects)
        {
            float distance = Vector3.Distance(data.position, here);
            if (!m_dicLoadedObj.ContainsKey(data.id) && distance < MapObjectInfo.GetDistance(data.layerLevel))
                m_dueList.Add((distance, data));
        }
        m_dueList.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    void RemoveObjects()
    {
        foreach (WorldPropObject prop in m_toRemoveList)
        {
            m_worldPropList.Remove(prop);
            Remove(prop.MapObjectID);
        }
        foreach (DynamicObjectInfo info in m_etcToRemoveList)
        {
            m_etcObjList.Remove(info);
            Remove(info.id);
        }
        m_toRemoveList.Clear();
        m_etcToRemoveList.Clear();
    }

    void Remove(int id)
    {
        if (m_dicLoadedObj.Remove(id, out DynamicObjectInfo? info))
            RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.WorldProp, info.obj, bPool: true);
    }

    void ReleaseObjects()
    {
        m_worldPropList.Clear();
        m_toRemoveList.Clear();
        m_collideTransformList.Clear();
        m_etcObjList.Clear();
        m_etcToRemoveList.Clear();
        m_dueList.Clear();
        foreach (DynamicObjectInfo info in m_dicLoadedObj.Values) info.obj.Live()?.Destroy(now: true);
        m_dicLoadedObj.Clear();
        (m_collider, m_CameraTrans) = (null, null);
    }
}
