using Ardo.Account;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Loads a zone over many frames, from its ground to the player in it.</summary>
public sealed partial class LoadingProcessor : Component
{
    const float LOADING_WAIT_TIME = 0.1f;

    /// <summary>What ground, objects and player each add to the progress, in percent.</summary>
    const int SHARE = 100 / 3;

    /// <summary>Windows of the world: opened at once, or ready for later.</summary>
    static readonly (eUI_TYPE Window, bool Open)[] s_Windows =
    [
        (eUI_TYPE.UnitState, true), (eUI_TYPE.UnitStatus, true), (eUI_TYPE.Damage, true),
        (eUI_TYPE.Inventory, false), (eUI_TYPE.InGameNotice, false), (eUI_TYPE.ChatUI, false),
    ];

    public static void LoadingProgressUpdate(float fValue) => MessageSender.Instance.SystemLoadingUpdate(fValue);

    /// <summary>Stops the step that runs.</summary>
    public void clear() => StopRoutines();

    public IEnumerator LoadingRoutine(Action OnLoadingComplete)
    {
        yield return Wait.Seconds(LOADING_WAIT_TIME);
        CameraHandler.Instance?.SetActiveCamera(true);
        MessageSender.Instance.SystemLoadingStart();
        bool loadsZone = GameManager.LoadsZone;
        if (loadsZone) yield return StartRoutine(coLoadMap(SHARE));
        yield return StartRoutine(SetUpZone());
        yield return StartRoutine(coLoadObj(SHARE));
        LoadingProgressUpdate(SHARE);
        foreach ((eUI_TYPE window, bool open) in s_Windows)
        {
            UIManager.Instance?.Register(window, open);
            yield return null;
        }
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (world.ZoneMetaData?.Prologue == true) Open(eUI_TYPE.PrologueGameBoardUI);
        else if (world.IsFieldOrTown) Open(eUI_TYPE.GameBoard);
        yield return null;
        yield return StartRoutine(coLoadUnit());

        OnLoadingComplete();
        NetworkManager? network = NetworkManager.Instance;
        network?.cq_zone_loading_complete();
        if (network?.p_ReConnect > 0) network.OnReconnectComplete();
        yield return StartRoutine(coWaitForContent());
        if (loadsZone && SceneManager.Instance is { } scenes) yield return scenes.StartRoutine(scenes.FadeInOutForInGame());
        GameManager.Instance?.p_LoadedState = GameManager.LOAD_STATE.LOAD_COMPLETE;
        if (loadsZone) MessageSender.Instance.SystemLoadingEndShowPlaceName(world.ZoneMetaData?.ZoneName ?? "");
        if (world.IsFieldOrTown && world.BeforeZoneMetaId > 0) GoOn();
        if (world is { IsFieldOrTown: true, ZoneMetaData.Prologue: false })
        {
            CheckMonthlyPackage();
            ShowToday();
        }
        Node.Remove(this);
    }

    /// <summary>Once in a run: first what was paid for and never delivered, then the news.</summary>
    static void ShowToday()
    {
        if (Main.Instance is not { ShowToday: true } main) return;
        main.ShowToday = false;
        Commerce.StoreManager.RequestInAppPurchaseRestoreCheck(() => ServiceManager.Instance.GetServiceProvider().GetNotification().ShowToday());
    }

    /// <summary>When a package for a month is over, the player hears of the next one once.</summary>
    static void CheckMonthlyPackage()
    {
        if (!DateTime.TryParse(Preferences.GetString(Store.strMonthlyPeriodItem), out DateTime end) || end > Clock.Now) return;
        Preferences.Set(Store.strMonthlyPeriodItem, "");
        ServiceManager.Instance.GetServiceProvider().GetAnalytics().ShowContents(eEventTrackerType.Tapjoy, "After purchase monthly package 30 days");
    }

    static void Open(eUI_TYPE window) => UIManager.Instance?.Open<IWindow, UIEmptyParam>(window, default);

    /// <summary>Asks for the player's character and waits until it stands there.</summary>
    IEnumerator coLoadUnit()
    {
        NetworkManager.Instance?.cq_zone_character_info();
        yield return StartRoutine(coWaitForPlayer());
        LoadingProgressUpdate(SHARE);
        yield return null;
    }
}
