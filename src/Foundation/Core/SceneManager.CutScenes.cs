using Ardo.Assets;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Core;

public sealed partial class SceneManager
{
    Routine? m_coPlayCutscene;
    Action<bool>? m_onCutSceneFinishCallback;
    string m_strCutSceneName = "";
    Loading? m_loadingCutScene;
    TimelinePlayer? m_playable;

    /// <summary>Whether a cut-scene is loading or playing.</summary>
    public bool IsPlayingCutscene => m_coPlayCutscene is not null;

    /// <summary>Loads an engine scene and the bundle that contains it.</summary>
    public static Loading LoadSceneAsync(string strName, bool additive)
    {
        Debug.Log("[test] LoadSceneAsync : ", strName);
        AssetBundleManager.LoadAssetbundleScene(strName);
        return Scenes.Load(strName, additive);
    }

    /// <summary>Whether there is an engine scene of this name.</summary>
    public static bool HasScene(string strName) => Engine.Assets.Find<Node>($"bundle/scenes/{strName}") is not null;

    /// <summary>Starts to unload an engine scene if it is loaded; returns whether that is already complete.</summary>
    public static bool UnloadScene(string strName) => Scenes.Loaded.Contains(strName) && Scenes.Unload(strName).Done;

    public static void UnloadIngameScene()
    {
        foreach (string name in Scenes.Loaded.Reverse().Where(name => name != Scenes.Active).ToArray()) Scenes.Unload(name);
    }

    /// <summary>
    /// Loads an engine scene in addition to the current one and plays it. <paramref name="onFinish"/> gets true when the playback has ended, also if it was
    /// skipped, and false if it hasn't started or another cut-scene has replaced it.
    /// </summary>
    public void PlayCutSceneAddtive(string strCutSceneName, Action? onLoadComplete, Action<bool>? onFinish)
    {
        if (strCutSceneName == "")
        {
            onFinish?.Invoke(false);
            return;
        }
        EndCutScene(played: false);
        m_onCutSceneFinishCallback = onFinish;
        m_strCutSceneName = strCutSceneName;
        m_loadingCutScene = LoadSceneAsync(strCutSceneName, additive: true);
        m_coPlayCutscene = StartRoutine(coPlayCutscene(strCutSceneName, onLoadComplete));
    }

    /// <summary>Ends the current cut-scene, if there is one.</summary>
    public void SkipCutScene() => SkipCutScene(m_strCutSceneName);

    public void SkipCutScene(string strCutSceneName)
    {
        if (strCutSceneName != m_strCutSceneName) return;
        // Stopping the playback ends the cut-scene. Its callback may start another cut-scene, which must not be ended here.
        TimelinePlayer? playable = m_playable;
        playable.Live()?.Stop();
        if (m_playable == playable) EndCutScene(played: false);
    }

    static IEnumerator coUnloadWhenLoaded(Loading loading, string name)
    {
        while (!loading.Done) yield return null;
        UnloadScene(name);
    }

    IEnumerator coPlayCutscene(string name, Action? onLoadComplete)
    {
        while (!m_loadingCutScene!.Done) yield return null;
        onLoadComplete?.Invoke();
        Node? objCutScene = Node.Find(name);
        if (objCutScene?.GetBelow<TimelinePlayer>() is not { } playable)
        {
            NativeManager.Instance.Log("objCutScene : ", objCutScene, " m_strCutSceneName : ", name);
            EndCutScene(played: false);
            yield break;
        }
        m_playable = playable;
        ShowCutScene(true);
        BindOutputs(playable, objCutScene);
        playable.Stopped.AddOnce(OnPlayableStopped);
        playable.Play();
        UIManager.Instance?.Open(eUI_TYPE.CutSceneSkip, new CutSceneSkipParam((float)playable.Duration, HideButton: false));
    }

    static void BindOutputs(TimelinePlayer playable, Node objCutScene)
    {
        foreach (TimelineOutput output in playable.Outputs)
            if (output.Name.Contains("Custom Sound Track"))
            {
                Node sound = new("sound", objCutScene);
                sound.Add<AudioSource>();
                output.Target = sound;
            }
            else if (output.Name.Contains("Post"))
            {
                output.Target = objCutScene.GetBelow<Camera>()?.Node;
            }
    }

    void OnPlayableStopped(TimelinePlayer playable) => EndCutScene(played: true);

    /// <summary>Ends the current cut-scene, whether it is still loading, has been skipped or has played to the end.</summary>
    void EndCutScene(bool played)
    {
        if (m_strCutSceneName == "") return;
        (string name, Action<bool>? onFinish) = (m_strCutSceneName, m_onCutSceneFinishCallback);
        (m_strCutSceneName, m_onCutSceneFinishCallback) = ("", null);
        m_playable?.Stopped.Remove(OnPlayableStopped);
        if (m_playable is not null) ShowCutScene(false);
        m_playable = null;
        m_coPlayCutscene?.Stop();
        m_coPlayCutscene = null;
        StartRoutine(coUnloadWhenLoaded(m_loadingCutScene!, name));
        MessageSender.Instance.SystemFadeStart(FadeScreenUI.eState.FadeOut, FADE, null);
        onFinish?.Invoke(played);
    }

    /// <summary>Starts or ends the display of a cut-scene. Meanwhile the game's camera and other sounds are off.</summary>
    static void ShowCutScene(bool on)
    {
        IWorldCamera.Instance?.SetPlayCutScene(on);
        IWorldCamera.Instance?.SetActiveCamera(!on);
        if (on)
        {
            SoundManager.Instance?.StopOtherSound();
            return;
        }
        UIManager.Instance?.Close(eUI_TYPE.CutSceneSkip);
        SoundManager.Instance?.ReplayOtherSound();
    }
}
