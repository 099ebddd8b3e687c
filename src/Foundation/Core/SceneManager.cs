using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Core;

/// <summary>Holds the current scene and changes it: fade out, release, clear, make the next one.</summary>
public sealed partial class SceneManager : SingletonMB<SceneManager>, IReconnected
{
    const float FADE = 1;

    /// <summary>A scene is found by its type.</summary>
    static readonly Lazy<Dictionary<eSCENE_TYPE, Type>> s_Scenes = new(static () =>
        FeatureServices.TypesOf<IScene>().ToDictionary(type => ((IScene)Activator.CreateInstance(type)!).GetSceneType()));

    readonly Queue<eSCENE_TYPE> m_queChange = new();

    IScene? m_CurrentScene;
    Routine? m_coChange;
    bool m_bFade, m_bUncovers;

    /// <summary>A fade that a scene change or the end of a load started has not ended yet.</summary>
    public bool p_bFade => m_bFade || m_bUncovers;

    /// <summary>A change of scene runs or waits.</summary>
    public bool IsChanging => m_coChange is { Done: false } || m_queChange.Count > 0;

    /// <summary>The screen is dark for another scene, which lights it again.</summary>
    internal bool IsCovered => m_bUncovers || (IsChanging && !KeepsZone);

    /// <summary>A reconnection keeps the loaded zone, and with it what is on the screen.</summary>
    static bool KeepsZone => NetworkManager.Instance?.p_ReConnect is 1 or 2;

    public IScene? GetScene() => m_CurrentScene;

    public eSCENE_TYPE GetSceneType() => m_CurrentScene?.GetSceneType() ?? eSCENE_TYPE.None;

    void IReconnected.OnReconnectComplete() => ScreenFade.End();

    /// <summary>Changes to another scene; a change that is asked for while one runs waits for its end.</summary>
    public void ChangeScene(eSCENE_TYPE eScene)
    {
        checkBackToIntroLogin(eScene);
        m_queChange.Enqueue(eScene);
        if (m_coChange is null or { Done: true }) m_coChange = StartRoutine(coChanges());
    }

    /// <summary>Ends what the features know of the game, and the player's data with it.</summary>
    public void Clear(bool exceptAccountData)
    {
        Managers.Destroy(FeatureServices.Get<IDestroyOrder>().OfScene);
        ChatHistory.SaveChattingList();
        DataManager.Instance.ClearAll(exceptAccountData);
    }

    /// <summary>Fades to black and back around the end of a zone's loading.</summary>
    public IEnumerator FadeInOutForInGame()
    {
        bool skip = DataManager.Instance.Access<Data.World>().IsColosseum;
        // Whoever finds the way back in the dark between the two fades would stay there.
        m_bUncovers = true;
        Fade(FadeScreenUI.eState.FadeIn);
        while (m_bFade) yield return null;
        MessageSender.Instance.SystemLoadingEnd();
        Managers.Find<ILoadingScene>()?.HidePlayer();
        yield return Wait.Frames(3); // the loading window is gone then, and what only it needed goes behind the black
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
        DataManager.Instance.Access<ServerTime>().p_ServerTime = update.serverTime;
        if (!TimeManager.Instance.isInit) TimeManager.Instance.Initialize();
    }

    /// <summary>Back at the title there is no server to talk to.</summary>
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
            // A routine of its own, so that a scene that fails doesn't take the next ones with it.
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
