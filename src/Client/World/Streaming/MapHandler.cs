using Ardo.Assets;
using Ardo.Data;

namespace Ardo.World;

/// <summary>Puts the map of the current zone into the world and keeps what is near the player's character in it. The map stays when a broken connection is resumed.</summary>
public sealed partial class MapHandler : AutoSingletonMB<MapHandler>
{
    const string CHUNK_NAME = "{0}_{1:D3}";

    /// <summary>The loaded parts of the ground with their numbers.</summary>
    readonly List<(int Chunk, Node Piece)> m_Pieces = [];

    string m_strScene = "";
    MapObjectInfo? m_MapObjectInfo;

    public IEnumerator coLoading(float fProgressInterval)
    {
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { } zone) yield break;
        NavMeshManager.LoadNavMesh(zone.Navmesh_name ?? "");
        m_strScene = (zone.Name ?? "").ToLowerInvariant();
        if (m_strScene.Length == 0) yield break;
        yield return LoadChunk(zone.Chunks, fProgressInterval);
        CalculateHalfBounds();
        LightmapColorBlander.Instance.setLightMapInfo();
        StartDynamicMap();
    }

    public void Release()
    {
        StopRoutines();
        m_batchingSystem.Destroy();
        if (m_strScene.Length > 0) SceneManager.UnloadScene(m_strScene);
        m_strScene = "";
        ReleaseObjects();
        m_Pieces.Clear();
        m_MapObjectInfo = null;
    }

    IEnumerator LoadChunk(int chunks, float fProgressInterval)
    {
        for (Loading loading = SceneManager.LoadSceneAsync(m_strScene, additive: true); !loading.Done;) yield return null;
        string path = string.Format(ConfigData.MAP_OBJECT_PATH, m_strScene, m_strScene);
        if (chunks > 0) m_MapObjectInfo = RuntimeObjectManager.Instance?.Load<DataAsset>(path) is { } asset ? Json.Read<MapObjectInfo>(asset.Text) : null;
        for (int n = 1; n <= chunks; n++)
        {
            yield return null;
            string root = string.Format(CHUNK_NAME, m_strScene, n);
            if (Node.Find(root)?.Children.FirstOrDefault() is not { } piece)
            {
                Debug.LogErrorFormat("{0} is not found -> please click [build current map]", root);
                continue;
            }
            foreach (Node child in piece.Children) Light(child, n);
            m_Pieces.Add((n, piece));
            LoadingProcessor.LoadingProgressUpdate(fProgressInterval / chunks);
        }
    }

    /// <summary>Shows a part of the ground its place in the light map.</summary>
    void Light(Node child, int chunk)
    {
        if (child.Get<Renderer>() is { } renderer && m_MapObjectInfo?.GetGroundElement(chunk, child.Name) is { } element)
            (renderer.LightMapIndex, renderer.LightMapScaleOffset) = (element.lightmapIndex, new(element.lightmapScaleOffset));
    }

    void StartDynamicMap()
    {
        StartRoutine(coDynamicChunk());
        StartRoutine(coUpdate());
        StartRoutine(m_batchingSystem.BuildCotask());
    }
}
