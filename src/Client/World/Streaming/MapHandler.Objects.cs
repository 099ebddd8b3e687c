using Ardo.Assets;

namespace Ardo.World;

// What stands on the ground: it is made when it comes into sight, the nearest first, and given back when it leaves it.
public sealed partial class MapHandler
{
    const float m_updateDuration = 0.2f;

    /// <summary>Objects made in one frame once the player sees the world.</summary>
    const int MOST_A_FRAME = 4;

    readonly Dictionary<int, DynamicObjectInfo> m_dicLoadedObj = [];

    /// <summary>Objects that move by themselves; they only come and go.</summary>
    readonly List<DynamicObjectInfo> m_etcObjList = [];

    /// <summary>Seconds after an arrival in which everything is simply there, as the loading screen still covers it.</summary>
    float m_fullLoadTime;

    sealed record DynamicObjectInfo(MapObjectInfo.Data Data, Node obj);

    static Vector3? PlayerPlace => UnitManager.Instance?.PC?.p_Transform.Position;

    IEnumerator coUpdate()
    {
        List<MapObjectInfo.Data>[] objects = [.. m_Pieces.Select(piece => m_MapObjectInfo?.GetMapData(piece.Chunk).ToList() ?? [])];
        while (PlayerPlace is null) yield return null;
        m_fullLoadTime = 1;
        while (true)
        {
            for (int i = 0; i < objects.Length; i++)
            {
                while (IsHeld || PlayerPlace is null) yield return null;
                if (!m_Pieces[i].Piece.Active) continue;
                int made = 0;
                foreach (MapObjectInfo.Data data in Due(objects[i], PlayerPlace.Value))
                {
                    // What can't be made is not tried again.
                    if (!CreateObject(data)) objects[i].Remove(data);
                    if (m_fullLoadTime <= 0 && ++made % MOST_A_FRAME == 0) yield return null;
                }
            }
            ProcessAlphaBlend();
            ProcessProp();
            RemoveFarObjects();
            m_fullLoadTime -= m_updateDuration;
            yield return Wait.Seconds(m_updateDuration);
        }
    }

    List<MapObjectInfo.Data> Due(List<MapObjectInfo.Data> objects, Vector3 here)
    {
        List<MapObjectInfo.Data> due = [];
        foreach (MapObjectInfo.Data data in objects)
            if (Vector3.Distance(data.Position, here) < MapObjectInfo.GetDistance(data.layerLevel) && !m_dicLoadedObj.ContainsKey(data.id)) due.Add(data);
        if (due.Count > 1) due.Sort((a, b) => Vector3.DistanceSquared(a.Position, here).CompareTo(Vector3.DistanceSquared(b.Position, here)));
        return due;
    }

    bool CreateObject(MapObjectInfo.Data data)
    {
        if (RuntimeObjectManager.Instance?.NewWorldProp(m_MapObjectInfo?.GetResource(data.name)) is not { } obj)
        {
            Debug.LogError("MapHandler::CreateObject obj == null // objName : " + data.name);
            return false;
        }
        data.Place(obj);
        DynamicObjectInfo info = new(data, obj);
        m_dicLoadedObj.Add(data.id, info);
        if (obj.GetBelow<Renderer>() is { } renderer) (renderer.LightMapIndex, renderer.LightMapScaleOffset) = (data.lightmapIndex, new(data.lightmapScaleOffset));
        if (obj.GetBelow<WorldPropObject>() is { } prop) AddProp(prop, data);
        else m_etcObjList.Add(info);
        return true;
    }

    void RemoveFarObjects()
    {
        foreach (WorldPropObject prop in m_toRemoveList)
        {
            m_worldPropList.Remove(prop);
            Remove(prop.MapObjectID);
        }
        m_toRemoveList.Clear();
        if (PlayerPlace is not { } here) return;
        for (int i = m_etcObjList.Count - 1; i >= 0; i--)
        {
            MapObjectInfo.Data data = m_etcObjList[i].Data;
            if (Vector3.Distance(m_etcObjList[i].obj.Position, here) <= MapObjectInfo.GetDistance(data.layerLevel)) continue;
            m_etcObjList.RemoveAt(i);
            Remove(data.id);
        }
    }

    void Remove(int id)
    {
        if (m_dicLoadedObj.Remove(id, out DynamicObjectInfo? info)) RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.WorldProp, info.obj, bPool: true);
    }

    void ReleaseObjects()
    {
        foreach (DynamicObjectInfo info in m_dicLoadedObj.Values) info.obj.Live()?.Destroy(now: true);
        m_dicLoadedObj.Clear();
        m_etcObjList.Clear();
        m_worldPropList.Clear();
        m_toRemoveList.Clear();
    }
}
