using Ardo.Assets;
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.Net;
using Ardo.Runs;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Controls the game scene: loads the zone, initialises the game in it, and cleans up afterwards.</summary>
public sealed partial class GameManager : SingletonMB<GameManager>, IZoneLoader, IZoneEntry
{
    const string STORY_SEEN = "PrologueMovieComplete", STORY = "world_story_movie.mp4";

    LoadingProcessor? m_LoadingProcessor;

    /// <summary>Meta id of the zone that this scene shows.</summary>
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

    /// <summary>Whether the zone has to be loaded. If a lost connection was resumed, the zone is still loaded.</summary>
    internal static bool LoadsZone => NetworkManager.Instance?.p_ReConnect is null or 0 or 3;

    /// <summary>Starts loading. Before a player's first prologue, the intro movie is shown.</summary>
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
        // The outer routine has to stop first, or it would go on after its current step has been stopped.
        StopRoutines();
        m_LoadingProcessor.Live()?.clear();
        m_LoadingProcessor = null;
    }

    /// <summary>Returns the loading window for the current zone.</summary>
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
        // Only a change to another zone resets the cool-downs. After a visit to the lobby or a change of channels the server continues them.
        if (World.ZoneMetaID != 0 && World.ZoneMetaID != m_nZone) DataManager.Instance.Access<CoolTime>().ResetSkill(exceptSpecial: true);
        RuntimeObjectManager.Instance?.ObjectPoolRelease();
    }

    /// <summary>Initialises the game when the player is in the world.</summary>
    static void InitGame()
    {
        SetUpManagers();
        MessageSender.Instance.GameUpdateMinimapIcon();
        MessageSender.Instance.GameUpdateSocialInfo();
        AssetBundleManager.Instance?.UnloadLoadeAssetBundle();
    }
}
