using Ardo.Assets;
using Ardo.Data;
using Ardo.Options;

namespace Ardo.World;

/// <summary>Loads the map of the current zone, and keeps the objects near the player's character in the world.</summary>
public sealed partial class MapHandler : AutoSingletonMB<MapHandler>
{
    const string CHUNK_NAME = "{0}_{1:D3}";

    /// <summary>The loaded chunks with their numbers, nodes and ground areas.</summary>
    readonly List<(int Chunk, Node Piece, Rect Area)> m_Pieces = [];

    MapObjectInfo? m_MapObjectInfo;
    BatchingSystem? m_batchingSystem;

    public float FadeInOutDistance => m_MapObjectInfo?.UnitFadeDistance ?? 0;

    static zone_meta.zone_data? Zone => DataManager.Instance.Access<Data.World>().ZoneMetaData;

    public IEnumerator coLoading(float fProgressInterval)
    {
        if (Zone is not { } zone) yield break;
        NavMeshManager.LoadNavMesh(zone.Navmesh_name ?? "");
        m_CameraTrans = CameraHandler.Instance?.CamObj;
        yield return LoadChunk(fProgressInterval);
        CalculateHalfBounds();
        LightmapColorBlander.Instance.setLightMapInfo();
        StartDynamicMap();
    }

    public void Release()
    {
        StopRoutines();
        m_batchingSystem?.Destroy();
        m_batchingSystem = null;
        RemoveChunks();
        ReleaseObjects();
        foreach ((_, Node piece, _) in m_Pieces) piece.Live()?.Destroy();
        m_Pieces.Clear();
        m_MapObjectInfo = null;
    }

    /// <summary>Unloads all scenes except the active one.</summary>
    public static void RemoveChunks() => SceneManager.UnloadIngameScene();

    protected override void initial() => GraphicsQualityOption.Instance.RegistOptionChangedCallback(
        GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE, OnWorldPropAlphaBlendOptionChanged, exec: true);

    protected override void OnDestroyed()
    {
        Debug.Log("========== MapHandler Destroy Start ==========");
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(
            GraphicsQualityOption.WORLD_PROP_ALPHA_BLEND_ENABLE, OnWorldPropAlphaBlendOptionChanged);
        Debug.Log("========== MapHandler Destroy End ==========");
    }

    /// <summary>Returns an object's renderer. In animated objects it belongs to a child node.</summary>
    static Renderer? RendererOf(Node obj) => obj.Get<Renderer>() ?? (obj.Get<ClipPlayer>() is null ? null : obj.GetBelow<Renderer>());

    IEnumerator LoadChunk(float fProgressInverval)
    {
        if (Zone is not { Name.Length: > 0 } zone) yield break;
        string map = zone.Name.ToLowerInvariant();
        for (Loading loading = SceneManager.LoadSceneAsync(map, additive: true); !loading.Done;) yield return null;
        string path = string.Format(ConfigData.MAP_OBJECT_PATH, map, map);
        DataAsset? asset = zone.Chunks > 0 ? RuntimeObjectManager.Instance?.Load<DataAsset>(path) : null;
        m_MapObjectInfo = (asset is null ? null : MapJson.Read<MapObjectInfo>(asset.Text)) ?? new();
        for (int n = 1; n <= zone.Chunks; n++)
        {
            yield return null;
            string root = string.Format(CHUNK_NAME, map, n);
            if (Node.Find(root)?.Children.FirstOrDefault() is not { } piece)
            {
                // The button in this message belongs to a map editor that isn't part of this project. Here, the content build creates the chunks.
                Debug.LogErrorFormat("{0} is not found -> please click [build current map]", root);
                continue;
            }
            yield return coLight(m_MapObjectInfo, piece, n);
            m_Pieces.Add((n, piece, AreaOf(piece)));
            LoadingProcessor.LoadingProgressUpdate(fProgressInverval / zone.Chunks);
        }
    }

    /// <summary>Assigns the parts of a chunk their places in the light map.</summary>
    static IEnumerator coLight(MapObjectInfo info, Node piece, int chunk)
    {
        foreach (Node child in piece.Children)
            if (info.GetGroundElement(chunk, child.Name) is { lightmapIndex: >= 0 } element) element.Light(RendererOf(child));
        foreach (MapObjectInfo.CombinedInfoElement element in info.GetGroundInfo(chunk).combinedElement)
        {
            element.Light(Node.Find(element.name)?.Get<MeshRenderer>());
            yield return null;
        }
    }

    void StartDynamicMap()
    {
        m_batchingSystem ??= new();
        StartRoutine(coDynamicChunk());
        StartRoutine(coUpdate());
        StartRoutine(m_batchingSystem.BuildCotask());
    }
}
