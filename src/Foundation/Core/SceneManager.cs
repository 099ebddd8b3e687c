using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>Manages the current scene. A change fades to black, releases the old scene and creates the new one.</summary>
public sealed partial class SceneManager : SingletonMB<SceneManager>, IReconnected
{
    const float FADE = 1;

    /// <summary>The scene classes by scene type.</summary>
    static readonly Lazy<Dictionary<eSCENE_TYPE, Type>> s_Scenes = new(static () =>
        FeatureServices.TypesOf<IScene>().ToDictionary(type => ((IScene)Activator.CreateInstance(type)!).GetSceneType()));

    readonly Queue<eSCENE_TYPE> m_queChange = new();

    IScene? m_CurrentScene;
    Routine? m_coChange;
    bool m_bFade, m_bUncovers;

    /// <summary>Whether a scene change or the end of a zone's loading is fading the screen.</summary>
    public bool p_bFade => m_bFade || m_bUncovers;

    /// <summary>Whether a scene change is running or waiting.</summary>
    public bool IsChanging => m_coChange is { Done: false } || m_queChange.Count > 0;

    /// <summary>Whether the screen is black because of a scene change. The scene change also fades the screen in again.</summary>
    internal bool IsCovered => m_bUncovers || (IsChanging && !KeepsZone);

    /// <summary>Whether the client is reconnecting. The loaded zone and the screen then stay as they are.</summary>
    static bool KeepsZone => NetworkManager.Instance?.p_ReConnect is 1 or 2;

    public IScene? GetScene() => m_CurrentScene;

    public eSCENE_TYPE GetSceneType() => m_CurrentScene?.GetSceneType() ?? eSCENE_TYPE.None;

    void IReconnected.OnReconnectComplete() => ScreenFade.End();

    /// <summary>Changes to another scene. If a scene change is already running, the new one starts after its end.</summary>
    public void ChangeScene(eSCENE_TYPE eScene)
    {
        checkBackToIntroLogin(eScene);
        m_queChange.Enqueue(eScene);
        if (m_coChange is null or { Done: true }) m_coChange = StartRoutine(coChanges());
    }

    /// <summary>Destroys managers with game data, and clears the player's data.</summary>
    public void Clear(bool exceptAccountData)
    {
        Managers.Destroy(FeatureServices.Get<IDestroyOrder>().OfScene);
        ChatHistory.SaveChattingList();
        DataManager.Instance.ClearAll(exceptAccountData);
    }

    /// <summary>Fades to black at the end of a zone's loading, hides the loading screen and fades in again.</summary>
    public IEnumerator FadeInOutForInGame()
    {
        bool skip = DataManager.Instance.Access<Data.World>().IsColosseum;
        // Marks the screen as covered for the whole time. Otherwise a reconnection between the two fades could leave it black.
        m_bUncovers = true;
        Fade(FadeScreenUI.eState.FadeIn);
        while (m_bFade) yield return null;
        MessageSender.Instance.SystemLoadingEnd();
        Managers.Find<ILoadingScene>()?.HidePlayer();
        yield return Wait.Frames(3); // After three frames the loading screen has been closed, so that its memory can be freed while the screen is black.
        Engine.Assets.FreeUnseen();
        Fade(FadeScreenUI.eState.FadeOut);
        while (m_bFade) yield return null;
        m_bUncovers = false;

        void Fade(FadeScreenUI.eState state)
        {
            if (skip) m_bFade = false;
            else FadeScreen(state);
        }
    }

    protected override void Start()
    {
        MessageManager.Instance?.AddMessageEvent(eMESSAGE_CODE.SystemServerTimeUpdate, OnSystemServerTimeUpdate);
        MessageManager.Instance?.AddMessageEvent(eMESSAGE_CODE.SystemFadeEnd, FadeEnd);
        ChangeScene(eSCENE_TYPE.Intro);
    }

    protected override void Update() => m_CurrentScene?.Update();

    protected override void OnDestroyed()
    {
        Debug.Log("========== SceneManager Destroy Start ==========");
        MessageManager.Instance?.RemoveMessageEvent(eMESSAGE_CODE.SystemServerTimeUpdate);
        MessageManager.Instance?.RemoveMessageEvent(eMESSAGE_CODE.SystemFadeEnd);
        Debug.Log("========== SceneManager Destroy End ==========");
    }

    static void OnSystemServerTimeUpdate(IMessage message)
    {
        if (message is not Message.SystemServerTimeUpdate update) return;
        // Adds the time that the message has waited, for example while the game hung. The limits guard against a change of the device's clock.
        long waited = ServerTime.Arrived == 0 ? 0 : Math.Clamp(Clock.UtcNow.Ticks - ServerTime.Arrived, 0, TimeSpan.TicksPerMinute);
        DataManager.Instance.Access<ServerTime>().p_ServerTime = update.serverTime + waited;
        if (!TimeManager.Instance.isInit) TimeManager.Instance.Initialize();
    }

    /// <summary>Disconnects from the game server when the player returns to the title screen.</summary>
    void checkBackToIntroLogin(eSCENE_TYPE eScene)
    {
        if (!HoldsGameData() || eScene is not (eSCENE_TYPE.Intro or eSCENE_TYPE.Login)) return;
        NetworkManager.Instance?.Disconnect(needReConnect: false);
        NetworkManager.Instance?.p_ReConnect = 0;
        Managers.Find<ILoadingScene>()?.HidePlayer();
    }

    bool HoldsGameData() => GetSceneType() is eSCENE_TYPE.InGame or eSCENE_TYPE.Lobby;

    IEnumerator coChanges()
    {
        while (m_queChange.TryDequeue(out eSCENE_TYPE eScene))
            // Runs as a separate routine, so that an exception in one scene change doesn't stop the waiting ones.
            yield return StartRoutine(ChangeSceneProcess(eScene));
    }

    IEnumerator ChangeSceneProcess(eSCENE_TYPE eScene)
    {
        if (m_CurrentScene is not null) UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        if (!KeepsZone) Managers.Find<ILoadingScene>()?.ShowPlayer();
        bool clear = HoldsGameData();
        yield return DestroyScene();
        if (clear && eScene is eSCENE_TYPE.Intro or eSCENE_TYPE.Login) Clear(exceptAccountData: false);
        else if (clear && eScene == eSCENE_TYPE.Lobby) Clear(exceptAccountData: true);
        if (clear) EffectManager.Instance.AllClearEffects();
        yield return CreateScene(eScene);
        if (!KeepsZone) UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
    }

    IEnumerator DestroyScene()
    {
        if (m_CurrentScene is null) yield break;
        FadeScreen(FadeScreenUI.eState.FadeIn);
        while (m_bFade) yield return null;
        m_CurrentScene.Release();
        m_CurrentScene = null;
        if (m_strCutSceneName != "") SkipCutScene(m_strCutSceneName);
        yield return null;
        AssetBundleManager.Instance?.UnloadLoadeAssetBundle();
        Engine.Assets.FreeUnseen();
    }

    IEnumerator CreateScene(eSCENE_TYPE eScene)
    {
        m_CurrentScene = s_Scenes.Value.TryGetValue(eScene, out Type? scene) ? (IScene)Activator.CreateInstance(scene)! : null;
        if (m_CurrentScene is null) Debug.LogErrorFormat("{0} is not construct!!", eScene);
        m_CurrentScene?.Initialize(FadeScreen);
        yield return null;
    }

    void FadeScreen(FadeScreenUI.eState eState)
    {
        if (KeepsZone) return;
        m_bFade = true;
        MessageSender.Instance.SystemFadeStart(eState, FADE, null);
    }

    void FadeEnd(IMessage message) => m_bFade = false;
}
