using Ardo.Assets;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Schema;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The game's root component. It creates the common managers at the start and destroys them at the end.</summary>
public sealed class Main : SingletonMB<Main>
{
    /// <summary>Templates of the common managers, in the order of their creation. The scene manager then starts the intro.</summary>
    static readonly string[] s_CommonObjects =
    [
        ConfigData.MAIN_CAMERA, ConfigData.MESSAGE, ConfigData.NETWORK, ConfigData.UI_MANAGER, ConfigData.SCENE_MANAGER,
        ConfigData.SOUND_MANAGER, ConfigData.BATTLE_SETTING, ConfigData.TIMELINE_MANAGER,
    ];

    public SystemLanguage m_Language = SystemLanguage.Korean;

    /// <summary>Maximum number of other players' characters that are loaded around the player.</summary>
    public int m_OtherPCMaxCount = 30;

    public Developer DEV = new();

    /// <summary>Whether today's offers still have to be shown after a loading screen. False once they have been shown.</summary>
    public bool ShowToday = true;

    public bool ShowWayPoint;

    /// <summary>A movement packet is sent before the usual interval is over if the direction vector has changed by more than this length.</summary>
    public float m_InputDelta = 0.4f;

    /// <summary>Whether requests are encrypted.</summary>
    public bool m_Encrypt = true;

    /// <summary>Whether the next zone is the first one after a login.</summary>
    public bool bFirstCharacterLogin;

    /// <summary>
    /// Whether data that is requested once per login is still missing. It is requested in the first zone in which the player can use the menus.
    /// </summary>
    public bool bAwaitsLists;

    /// <summary>The release state of the game's contents on the server, which the login response contains.</summary>
    public ardo_define.Milestone p_Milestone { get; set; }

    public static bool IsDevelopment => Instance?.DEV.GameMode <= Developer.GAME_MODE.NORMAL;

    /// <summary>Loads texts and word filters for a language.</summary>
    public void setLanguage(SystemLanguage language)
    {
        StringManager.Instance.Load(language);
        LanguageFilter.Instance.LoadFilter(language);
    }

    public static void InitFrame()
    {
        Device.VerticalSync = false;
        Clock.FrameRate = TheGlobal.Frame;
    }

    public static void InitPcFrame()
    {
        Device.VerticalSync = true;
        Clock.FrameRate = TheGlobal.Frame;
    }

    public static void InitResolution() => Device.KeepAwake = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        DEV.GameMode = LaunchSettings.TestZone > 0 ? Developer.GAME_MODE.TEST
            : LaunchSettings.ForDevelopers ? Developer.GAME_MODE.NORMAL : Developer.GAME_MODE.LIVE;
        if (LaunchSettings.TestZone > 0) DEV.Zone = LaunchSettings.TestZone;
        m_Encrypt = true;
        LocalText.Translate = static id => LocalizeText.Translation(id);
        InitLanguage();
    }

    protected override void Start()
    {
        InitResolution();
        InitFrame();
        Lighting.FogColor = Color.Black; // Until the first zone sets its own lighting.
        InitObject();
    }

    protected override void OnQuit()
    {
        // Closes the options window, since its changes are only saved when it closes.
        UIManager.Instance?.Close(eUI_TYPE.OptionMain);
        Release();
    }

    protected override void OnDestroyed() => Release();

    static void InitLanguage()
    {
        const string KEY = "ZanLanguage";
        SystemLanguage device = (SystemLanguage)Device.Language;
        LocalizeText.ms_Language = Preferences.Has(KEY) ? (SystemLanguage)Preferences.GetInt(KEY)
            : device is SystemLanguage.Thai or SystemLanguage.Indonesian or SystemLanguage.Vietnamese ? device
            : SystemLanguage.English;
        Service.Log("awake : " + LocalizeText.ms_Language);
        ServiceManager.Instance.GetServiceProvider().SetLocale(LocalizeText.ms_Language);
    }

    static Node? LoadObj(string path, bool active)
    {
        Node? obj = EngineFunc.InstantResourceObj<Node>(path);
        if (obj is null) Debug.LogErrorFormat("{0} is null!!!", path);
        obj?.Keep();
        obj?.Active = active;
        return obj;
    }

    void InitObject()
    {
        if (RuntimeObjectManager.Instance is null) EngineFunc.InstantResourceObj<Node>(ConfigData.RUNTIME_OBJECT_PATH);
        foreach (string path in s_CommonObjects) LoadObj(path, true);
        if (IsDevelopment) LoadObj(ConfigData.DEV_STATS, true);
        // Created before all units, so that the character reacts in the same frame in which a key is pressed.
        LoadObj(ConfigData.PLAYER_INPUT, true);
        TheGlobal.FadeInOutSensitivity = DEV.FadeInOutSensitivity;
    }

    /// <summary>Destroys all managers. Called when the game quits, and again when the root is destroyed.</summary>
    void Release()
    {
        IDestroyOrder destroyOrder = FeatureServices.Get<IDestroyOrder>();
        Managers.Destroy(destroyOrder.OfGame);
        ChatHistory.SaveChattingList();
        Managers.Destroy(destroyOrder.BeforeData);
        DataManager.Instance.ClearAll(exceptAccountData: false);
        Managers.Destroy(destroyOrder.AfterData);
        TimeManager.Instance.Release();
    }
}
