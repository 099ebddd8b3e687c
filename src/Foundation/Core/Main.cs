using Ardo.Assets;
using Ardo.Data;
using Ardo.Platform;
using Ardo.Schema;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>The root of the game: makes the common managers at the start and ends them at the end.</summary>
public sealed class Main : SingletonMB<Main>
{
    /// <summary>Made in this order; the scene manager starts the intro once all of them stand.</summary>
    static readonly string[] s_CommonObjects =
    [
        ConfigData.MAIN_CAMERA, ConfigData.MESSAGE, ConfigData.NETWORK, ConfigData.UI_MANAGER, ConfigData.SCENE_MANAGER,
        ConfigData.SOUND_MANAGER, ConfigData.BATTLE_SETTING, ConfigData.TIMELINE_MANAGER,
    ];

    public SystemLanguage m_Language = SystemLanguage.Korean;

    /// <summary>The most other players that are loaded around the player.</summary>
    public int m_OtherPCMaxCount = 30;

    public Developer DEV = new();

    /// <summary>Cleared after the first zone of the run has loaded.</summary>
    public bool ShowToday = true;

    public bool ShowWayPoint;

    /// <summary>How far the direction must turn before a new move request may go out early.</summary>
    public float m_InputDelta = 0.4f;

    /// <summary>Whether requests are enciphered.</summary>
    public bool m_Encrypt = true;

    /// <summary>The next zone load is the first one after a login.</summary>
    public bool bFirstCharacterLogin;

    /// <summary>What the game asks for once after a login waits for a zone in which the player has his menus.</summary>
    public bool bAwaitsLists;

    /// <summary>How far the server has opened the game's contents; the login's answer sets it.</summary>
    public ardo_define.Milestone p_Milestone { get; set; }

    public static bool IsDevelopment => Instance?.DEV.GameMode <= Developer.GAME_MODE.NORMAL;

    /// <summary>Loads the texts of a language and its word filters.</summary>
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
        DEV.GameMode = LaunchSettings.ForDevelopers ? Developer.GAME_MODE.NORMAL : Developer.GAME_MODE.LIVE;
        m_Encrypt = true;
        LocalText.Translate = static id => LocalizeText.Translation(id);
        InitLanguage();
    }

    protected override void Start()
    {
        InitResolution();
        InitFrame();
        Lighting.FogColor = Color.Black; // until the first place brings its own light
        InitObject();
    }

    protected override void OnQuit()
    {
        // Whoever closes the game before the options has chosen all the same.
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
        // Before all units, so that the character answers in the frame of the key.
        LoadObj(ConfigData.PLAYER_INPUT, true);
        TheGlobal.FadeInOutSensitivity = DEV.FadeInOutSensitivity;
    }

    /// <summary>Runs when the game quits and again when the root is destroyed.</summary>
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
