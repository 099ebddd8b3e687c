using Ardo.Assets;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Net;
using Ardo.Runs;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Leads the scene of the world: loads the zone, sets the game up in it, and clears it away.</summary>
public sealed partial class GameManager : SingletonMB<GameManager>, IZoneLoader, IZoneEntry
{
    const string STORY_SEEN = "PrologueMovieComplete", STORY = "world_story_movie.mp4";

    LoadingProcessor? m_LoadingProcessor;

    /// <summary>The zone that this scene shows.</summary>
    int m_nZone;

    public enum LOAD_STATE
    {
        NOT_LOAD,
        LOADING,
        LOAD_COMPLETE,
    }

    public LOAD_STATE p_LoadedState { get; set; }

    bool IZoneLoader.IsLoaded => p_LoadedState == LOAD_STATE.LOAD_COMPLETE;

    static Data.World World => DataManager.Instance.Access<Data.World>();

    /// <summary>A resumed connection finds its zone as it was.</summary>
    internal static bool LoadsZone => NetworkManager.Instance?.p_ReConnect is null or 0 or 3;

    /// <summary>Begins the load; the first way into the world begins with its story.</summary>
    void CheckLoading()
    {
        if (World.ZoneMetaID == World.PrologueZoneMetaId && Preferences.GetInt(STORY_SEEN) == 0)
            UIManager.Instance?.Open<MovieUI, MovieUI.MovieParam>(eUI_TYPE.Movie, new(STORY, () =>
            {
                LoadingStart();
                Preferences.Set(STORY_SEEN, 1);
            }));
        else LoadingStart();
    }

    public void LoadingStart()
    {
        if (LoadsZone) Open(GetZoneLoadingType());
        p_LoadedState = LOAD_STATE.LOADING;
        m_LoadingProcessor = Node.GetOrAddComponent<LoadingProcessor>();
        StartRoutine(m_LoadingProcessor.LoadingRoutine(InitGame));
    }

    public void LoadingStop()
    {
        // The load itself first, or it would go on after the step that is stopped.
        StopRoutines();
        m_LoadingProcessor.Live()?.clear();
        m_LoadingProcessor = null;
    }

    /// <summary>The window that covers the loading of the present zone.</summary>
    public static eUI_TYPE GetZoneLoadingType() => RunKind.Current?.Loading ?? eUI_TYPE.Loading;

    void IZoneEntry.OnZoneEnter()
    {
        if (World.IsFieldOrTown) p_LoadedState = LOAD_STATE.NOT_LOAD;
    }

    void IZoneEntry.OnZoneLoaded() => loadingComplete_NetworkList();

    protected override void OnCreated()
    {
        base.OnCreated();
        m_nZone = World.ZoneMetaID;
        CheckLoading();
    }

    protected override void OnDestroyed()
    {
        LoadingStop();
        ReleaseManagers();
        if (LoadsZone) ReleaseZone();
        // Only a journey to another zone makes skills ready: after a visit to the lobby, or in another channel, the server goes on with their cool-downs.
        if (World.ZoneMetaID != 0 && World.ZoneMetaID != m_nZone) DataManager.Instance.Access<CoolTime>().ResetSkill(exceptSpecial: true);
        RuntimeObjectManager.Instance?.ObjectPoolRelease();
    }

    /// <summary>The player stands in the world.</summary>
    static void InitGame()
    {
        SetUpManagers();
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.GameUpdateSocialInfo();
        AssetBundleManager.Instance?.UnloadLoadeAssetBundle();
    }
}
