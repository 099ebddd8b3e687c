/*
 * Runs one story scene at a time, from instantiating its bundle to giving the view back to the
 * game. LoadCutScene ends an earlier scene, builds the new one, points the timeline's outputs at
 * live objects through ChangeBindings and hands over to PlayCutScene. The player's Stopped event
 * leads to CutSceneEnd, which releases the player's copy, removes the scene and restores light,
 * sound and auto play. m_bScriptQuest, read from the scene's TimelineCustomOption, decides along
 * the way whether the main camera films or the scene's own.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Net;
using Ardo.Options;
using Ardo.Platform;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.CutScenes;

/// <summary>
/// Plays the story's cut-scenes and restores camera, light and sound afterwards. A scene has a camera of its own or moves the game's main camera, which then
/// returns to the player.
/// </summary>
public sealed partial class TimelineCutSceneManager : SingletonMB<TimelineCutSceneManager>
{
    /// <summary>Layers that the camera draws when a cut-scene has no scenery of its own and plays where the player is.</summary>
    static readonly string[] s_Around =
    [
        CutSceneLocation.LAYER, "Water", "Background_ViewBlock_Passless", "Background_ViewBlock_AlphaBlend", "Background_Static", "Background_Terrain",
        "Background_Engine_StaticBatching",
    ];

    TimelinePlayer? m_timelinePlayer;
    PlayerView? m_playerView;
    Node? m_cutSceneObject, m_playerViewParent;
    string m_strCurrentPlayCutScene = "";
    /// <summary>
    /// m_bCutScene is true from the start event sent to the server until CutSceneEnd;
    /// m_bRequestEndPacket is true once an end has been handled and false again after a load.
    /// m_bElsewhere keeps the answer of CutSceneLocation.BuildAll, which picks the camera's layers.
    /// </summary>
    bool m_bRequestEndPacket, m_bCutScene, m_bElsewhere;
    LightingRecord? m_light;

    public bool IsPlay() => m_timelinePlayer.Live()?.Playing == true;

    /// <summary>
    /// Starts a cut-scene, unless it is playing already. With a <paramref name="bossMetaId"/>, the boss in the scene gets that unit's texture.
    /// </summary>
    public void LoadCutScene(string? strCutScene, int bossMetaId = -1)
    {
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Skip)) return;
        if (string.IsNullOrEmpty(strCutScene))
        {
            Debug.LogErrorFormat("OnLoadCutScene : {0} is not valid cutSceneName", strCutScene ?? "");
            return;
        }
        // The name is held from a successful load until RemoveCutScene clears it, so a repeated
        // request during play is ignored, while the same scene can be loaded again after its end.
        if (strCutScene == m_strCurrentPlayCutScene) return;
        // The earlier scene has to end before the fields below are reassigned: CutSceneEnd reads
        // m_bScriptQuest, m_light and m_cutSceneObject, and would otherwise act on the new scene's
        // values.
        CutSceneStop();
        FinishReset();
        m_cutSceneObject = RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.BundleRootPath + strCutScene, usePatch: true);
        m_cutSceneObject?.SetParent(Node);
        // Only ids above 0 count; the default -1, and 0 as well, leave the boss as the scene has
        // it.
        if (bossMetaId > 0) m_cutSceneObject?.Get<TimelineBossSpawnCtrl>()?.SetUnitRenderer(bossMetaId);
        m_timelinePlayer = m_cutSceneObject?.GetBelow<TimelinePlayer>(inactive: true);
        if (m_cutSceneObject is null || m_timelinePlayer is null)
        {
            Debug.LogErrorFormat("OnLoadCutScene : {0} can not instantiate", strCutScene);
            // The object may exist without a TimelinePlayer in it, so it has to be removed here
            // too.
            RemoveCutScene();
            return;
        }
        // Set before ChangeBindings and PlayCutScene, which both branch on it. A scene without a
        // TimelineCustomOption counts as one with a camera of its own.
        m_bScriptQuest = m_cutSceneObject.GetBelow<TimelineCustomOption>(inactive: true)?.UseMainCamera == true;
        (m_strCurrentPlayCutScene, m_bRequestEndPacket) = (strCutScene, false);
        m_light = Lighting.Capture();
        m_bElsewhere = CutSceneLocation.BuildAll(m_cutSceneObject);
        ChangeBindings(m_timelinePlayer, m_cutSceneObject);
        m_timelinePlayer.Loop = false;
        // Subscribed before Play, so that the natural end and CutSceneStop both lead to
        // CutSceneEnd.
        m_timelinePlayer.Stopped.AddOnce(CutSceneEnd);
        RunProcessor.Current?.SetCutSceneFinish(m_timelinePlayer);
        AutoPlayManager.Instance.SetAutoPause(bPause: true, bTimer: false);
        PlayCutScene(m_timelinePlayer);
        ServiceManager.Instance.GetServiceProvider().GetAnalytics().SendEvent(eEventTrackerType.Tapjoy, "StoryView");
    }

    /// <summary>Stops the current cut-scene as if it had reached its end.</summary>
    public void CutSceneStop() => m_timelinePlayer.Live()?.Stop();

    protected override void OnDestroyed()
    {
        m_bScriptQuest = false;
        RemoveCutScene();
    }

    /// <summary>
    /// Outputs are matched by track name, and those that match no branch keep the target they came
    /// with. The position output gets the parent that SetPlayerView creates for the animation
    /// output, so the animation output has to come first. The camera outputs are redirected only
    /// when the main camera films.
    /// </summary>
    void ChangeBindings(TimelinePlayer player, Node scene)
    {
        foreach (TimelineOutput output in player.Outputs)
        {
            if (output.Name == "Player Animation Track") output.Target = SetPlayerView(output.Target as Node ?? scene);
            else if (output.Name == "Player Position Track") output.Target = m_playerViewParent;
            else if (output.Name.Contains("Custom Sound Track")) output.Target = new Node("sound", scene).Add<AudioSource>().Node;
            else if (m_bScriptQuest && output.Name.Contains("Moving Camera Track")) output.Target = CameraHandler.Instance?.Node;
            else if (m_bScriptQuest && output.Name == "Main Camera Track") output.Target = CameraHandler.Instance?.CamObj;
        }
    }

    /// <summary>Creates a copy of the player's character with its current costume and returns its model.</summary>
    Node? SetPlayerView(Node stage)
    {
        m_playerViewParent = new Node("playerViewParent", stage);
        m_playerView = PlayerView.GetPlayerView(m_playerView, m_playerViewParent, null);
        m_playerView?.Node.SetParent(m_playerViewParent, keepWorld: false);
        m_playerView?.SetMy(bViewSystemCostume: true, LayerSet: true);
        m_playerView?.SaveAnimWrapMode();
        // Both masks in SetCameraLayer contain this layer; on another one, the scene's own camera
        // could leave the player's model out.
        m_playerViewParent.SetLayer(CutSceneLocation.LAYER);
        return m_playerView?.p_objModel;
    }

    void PlayCutScene(TimelinePlayer player)
    {
        UIManager.Instance?.Close(eUI_TYPE.GuidePopup);
        SetCameraLayer();
        CameraHandler.Instance?.SetPlayCutScene(true);
        // A scene with its own camera replaces the main camera and the main audio; one filmed by
        // the main camera keeps both running.
        if (!m_bScriptQuest)
        {
            CameraHandler.Instance?.SetActiveCamera(false);
            SoundManager.Instance?.StopMainAudio();
        }
        UIManager.Instance?.Open<IWindow, CutSceneSkipParam>(eUI_TYPE.CutSceneSkip, new((float)player.Duration, m_bScriptQuest));
        player.Play();
        SoundManager.Instance?.StopOtherSound();
        NetworkManager.Instance?.cn_event_cut_scene_start();
        m_bCutScene = true;
        KeepView();
    }

    void SetCameraLayer()
    {
        Camera? own = m_cutSceneObject?.GetBelow<Camera>(inactive: true);
        if (m_bScriptQuest)
        {
            // The main camera films the scene.
            own?.Enabled = false;
            ShowPlayer(false);
        }
        else if (own is not null)
            own.Mask = m_bElsewhere ? Layers.Mask(CutSceneLocation.LAYER) : Layers.Mask(s_Around);
    }

    /// <summary>
    /// Runs once for each load, through the Stopped event. The scene is removed before the captured
    /// light is applied, so that the scene can't override it afterwards.
    /// </summary>
    void CutSceneEnd(TimelinePlayer player)
    {
        CameraHandler.Instance?.SetActiveCamera(true);
        ReleasePlayerView();
        RemoveCutScene();
        if (m_light is not null) Lighting.Apply(m_light);
        EnvironmentManager.Instance?.ShowCurrent();
        UIManager.Instance?.Close(eUI_TYPE.CutSceneSkip);
        if (!m_bScriptQuest) SoundManager.Instance?.ReplayMainAudio();
        SoundManager.Instance?.ReplayOtherSound();
        // The stop event goes out only as the counterpart of a start event, and only once for each
        // scene.
        if (m_bCutScene && !m_bRequestEndPacket) NetworkManager.Instance?.cn_event_cut_scene_stop();
        (m_bCutScene, m_bRequestEndPacket) = (false, true);
        AutoPlayManager.Instance.SetAutoPause(bPause: false, bTimer: false);
        // A main camera that the scene has moved is brought back by a routine, so
        // SetPlayCutScene(false) is not called here in that case.
        if (m_bScriptQuest) m_coReset = StartRoutine(coResetCameraPosition());
        else CameraHandler.Instance?.SetPlayCutScene(false);
    }

    /// <summary>
    /// The view sits below m_playerViewParent, so it gets its wrap mode back and is released before
    /// that parent is destroyed; the other way round it would go down with the parent.
    /// </summary>
    void ReleasePlayerView()
    {
        if (m_playerView.Live() is { } view)
        {
            view.LoadAnimWrapMode();
            view.Release();
        }
        m_playerViewParent.Live()?.Destroy();
        (m_playerView, m_playerViewParent) = (null, null);
    }

    void RemoveCutScene()
    {
        // The scene is deactivated, because it is destroyed only at the end of the frame and would apply its light once more until then.
        m_cutSceneObject.Live()?.Active = false;
        m_cutSceneObject.Live()?.Destroy();
        (m_cutSceneObject, m_timelinePlayer, m_strCurrentPlayCutScene) = (null, null, "");
    }
}
