using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_define;

namespace Ardo.World;

/// <summary>Loads a zone over many frames: first the map, then the objects, then the player.</summary>
public sealed partial class LoadingProcessor : Component
{
    const float LOADING_WAIT_TIME = 0.1f;

    /// <summary>How much the map, the objects and the player each add to the progress, in percent.</summary>
    const float m_fProgressValue = 100 / 3;

    /// <summary>The windows of the game screen, and whether they are opened at once or only loaded.</summary>
    static readonly (eUI_TYPE Window, bool Open)[] s_Windows =
    [
        (eUI_TYPE.UnitState, true), (eUI_TYPE.UnitStatus, true), (eUI_TYPE.Damage, true),
        (eUI_TYPE.Inventory, false), (eUI_TYPE.InGameNotice, false), (eUI_TYPE.ChatUI, false),
    ];

    static Data.World World => DataManager.Instance.Access<Data.World>();

    public static void LoadingProgressUpdate(float fValue) => MessageSender.Instance.SystemLoadingUpdate(fValue);

    /// <summary>Stops the current loading step.</summary>
    public void clear() => StopRoutines();

    public IEnumerator LoadingRoutine(Action OnLoadingComplete)
    {
        yield return Wait.Seconds(LOADING_WAIT_TIME);
        CameraHandler.Instance?.SetActiveCamera(true);
        MessageSender.Instance.SystemLoadingStart();
        if (GameManager.LoadsZone) yield return StartRoutine(coLoadMap(m_fProgressValue));
        yield return StartRoutine(SetUpZone());
        yield return StartRoutine(coLoadObj(m_fProgressValue));
        LoadingProgressUpdate(m_fProgressValue);
        yield return StartRoutine(coOpenWindows());
        yield return Main.Instance?.DEV.GameMode == Developer.GAME_MODE.TEST ? coEndTest(OnLoadingComplete) : coEnter(OnLoadingComplete);
        Node.Remove(this);
    }

    static IEnumerator coOpenWindows()
    {
        foreach ((eUI_TYPE window, bool open) in s_Windows)
        {
            UIManager.Instance?.Register(window, open);
            yield return null;
        }
        if (World.ZoneMetaData?.Prologue == true) GameManager.Open(eUI_TYPE.PrologueGameBoardUI);
        else if (World.IsFieldOrTown) GameManager.Open(eUI_TYPE.GameBoard);
        if (World.ZoneType == AreaType_e.Field) GameManager.Open(eUI_TYPE.RoleSkill);
        yield return null;
    }

    /// <summary>Loads the player and closes the loading window.</summary>
    IEnumerator coEnter(Action OnLoadingComplete)
    {
        yield return StartRoutine(coLoadUnit());
        OnLoadingComplete();
        bool covered = GameManager.LoadsZone;
        NetworkManager? network = NetworkManager.Instance;
        network?.cq_zone_loading_complete();
        if (network?.p_ReConnect > 0) network.OnReconnectComplete();
        yield return StartRoutine(coWaitForContent());
        if (covered && SceneManager.Instance is { } scenes) yield return scenes.StartRoutine(scenes.FadeInOutForInGame());
        GameManager.Instance?.p_LoadedState = GameManager.LOAD_STATE.LOAD_COMPLETE;
        if (covered) MessageSender.Instance.SystemLoadingEndShowPlaceName(World.ZoneMetaData?.ZoneName ?? "");
        // The prologue shows the name of its quest by itself, so the notice about the quest would cover that.
        if (World.ZoneMetaData?.Prologue != true) DataManager.Instance.Access<UnreadNotices>().Show();
        if (World.IsFieldOrTown && World.BeforeZoneMetaId > 0) GoOn();
        if (World is not { IsFieldOrTown: true, ZoneMetaData.Prologue: false }) yield break;
        FeatureServices.Get<IPurchaseHandler>().CheckMonthlyPackage();
        ShowToday();
    }

    /// <summary>Ends loading in the test mode, which has no server.</summary>
    IEnumerator coEndTest(Action OnLoadingComplete)
    {
        TestUnitLoad(Main.Instance!.DEV);
        OnLoadingComplete();
        yield return StartRoutine(coWaitForContent());
        GameManager.Instance?.p_LoadedState = GameManager.LOAD_STATE.LOAD_COMPLETE;
        MessageSender.Instance.SystemLoadingEnd();
    }

    static void TestUnitLoad(Developer dev)
    {
        UnitManager.Instance?.TestPCSpawn(dev.PcModel);
        if (UnitManager.Instance?.PC is { p_UnitParts: { } parts } pc)
            foreach (int item in (int[])[dev.PcHead, dev.PcBody, dev.PcBoots, dev.PcMainWeapon, dev.PcWing]) parts.SetPartsItem(item, pc.p_UnitData.Sex);
        LoadingProgressUpdate(m_fProgressValue);
    }

    /// <summary>Delivers purchases that were paid for but never arrived, then shows the news. Does so only once after each start of the client.</summary>
    static void ShowToday()
    {
        if (Main.Instance is not { ShowToday: true } main) return;
        main.ShowToday = false;
        FeatureServices.Get<IPurchaseHandler>().Restore(() => ServiceManager.Instance.GetServiceProvider().GetNotification().ShowToday());
    }

    /// <summary>Requests the player's character and waits until it exists.</summary>
    IEnumerator coLoadUnit()
    {
        NetworkManager.Instance?.cq_zone_character_info();
        yield return StartRoutine(coWaitForPlayer());
        LoadingProgressUpdate(m_fProgressValue);
        yield return null;
    }
}
