using Ardo.Data;

namespace Ardo.World;

/// <summary>Puts the map of the current zone into the world. It stays when a broken connection is resumed.</summary>
public sealed class MapHandler : AutoSingletonMB<MapHandler>
{
    string m_strScene = "";

    public IEnumerator coLoading(float fProgressInterval)
    {
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { } zone) yield break;
        NavMeshManager.LoadNavMesh(zone.Navmesh_name ?? "");
        m_strScene = (zone.Name ?? "").ToLowerInvariant();
        if (m_strScene.Length == 0) yield break;
        for (Loading loading = SceneManager.LoadSceneAsync(m_strScene, additive: true); !loading.Done;) yield return null;
        LoadingProcessor.LoadingProgressUpdate(fProgressInterval);
    }

    public void Release()
    {
        StopRoutines();
        if (m_strScene.Length > 0) SceneManager.UnloadScene(m_strScene);
        m_strScene = "";
    }
}
