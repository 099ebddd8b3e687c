/*
 * Plays one cut-scene at a time as a timeline object below this manager. LoadCutScene stops the
 * one before, instantiates the new one and hands it to PlayCutScene, which hides the world, opens
 * the skip window and tells the server. When the timeline stops, by itself or through
 * CutSceneStop, its Stopped event leads to CutSceneEnd, which undoes these steps. The three fields
 * belong together and are cleared together in RemoveCutScene.
 */
using Ardo.Assets;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>Plays the story's cut-scenes, each with a camera of its own, and gives screen and sound back afterwards.</summary>
public sealed class TimelineCutSceneManager : SingletonMB<TimelineCutSceneManager>
{
    TimelinePlayer? m_timelinePlayer;
    Node? m_cutSceneObject;
    /// <summary>
    /// Empty while nothing is loaded, so the same cut-scene can be started again after it has
    /// ended.
    /// </summary>
    string m_strCurrentPlayCutScene = "";

    public bool IsPlay() => m_timelinePlayer.Live()?.Playing == true;

    /// <summary>Starts the cut-scene of this name, unless it plays already.</summary>
    public void LoadCutScene(string? strCutScene)
    {
        UIManager.Instance?.Close(eUI_TYPE.InGameNotice);
        if (string.IsNullOrEmpty(strCutScene))
        {
            Debug.LogErrorFormat("OnLoadCutScene : {0} is not valid cutSceneName", strCutScene ?? "");
            return;
        }
        if (strCutScene == m_strCurrentPlayCutScene) return;
        // Must come before the new object is stored, because the end of the old cut-scene clears
        // the same fields.
        CutSceneStop();
        m_cutSceneObject = RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.BundleRootPath + strCutScene, usePatch: true);
        m_cutSceneObject?.SetParent(Node);
        m_timelinePlayer = m_cutSceneObject?.GetBelow<TimelinePlayer>(inactive: true);
        if (m_timelinePlayer is null)
        {
            Debug.LogErrorFormat("OnLoadCutScene : {0} can not instantiate", strCutScene);
            // The object may exist without a timeline in it, so it is destroyed here; the world
            // has not been hidden for it yet.
            RemoveCutScene();
            return;
        }
        m_strCurrentPlayCutScene = strCutScene;
        // Gives each custom sound track an audio source of its own, on a node below the cut-scene
        // that is destroyed along with it.
        foreach (TimelineOutput output in m_timelinePlayer.Outputs.Where(output => output.Name.Contains("Custom Sound Track")))
            output.Target = new Node("sound", m_cutSceneObject).Add<AudioSource>().Node;
        // The timeline has to reach an end, since the world is brought back only by the Stopped
        // handler, which is attached before playing starts.
        m_timelinePlayer.Loop = false;
        m_timelinePlayer.Stopped.AddOnce(CutSceneEnd);
        PlayCutScene(m_timelinePlayer);
    }

    /// <summary>Ends the cut-scene that plays, as if it were over.</summary>
    public void CutSceneStop() => m_timelinePlayer.Live()?.Stop();

    protected override void OnDestroyed() => RemoveCutScene();

    static void PlayCutScene(TimelinePlayer player)
    {
        ShowWorld(false);
        UIManager.Instance?.Open(eUI_TYPE.CutSceneSkip);
        player.Play();
        NetworkManager.Instance?.cn_event_cut_scene_start();
    }

    void CutSceneEnd(TimelinePlayer player)
    {
        RemoveCutScene();
        UIManager.Instance?.Close(eUI_TYPE.CutSceneSkip);
        ShowWorld(true);
        NetworkManager.Instance?.cn_event_cut_scene_stop();
    }

    void RemoveCutScene()
    {
        m_cutSceneObject.Live()?.Destroy();
        (m_cutSceneObject, m_timelinePlayer, m_strCurrentPlayCutScene) = (null, null, "");
    }

    /// <summary>The world's own camera, music and surroundings.</summary>
    static void ShowWorld(bool on)
    {
        CameraHandler.Instance?.SetPlayCutScene(!on);
        CameraHandler.Instance?.SetActiveCamera(on);
        UIManager.Instance?.SetCameraDepth(on ? 0 : 1);
        // The cameras are switched even when there is no sound manager.
        if (SoundManager.Instance is not { } sounds) return;
        if (on)
        {
            sounds.ReplayMainAudio();
            sounds.ReplayOtherSound();
        }
        else
        {
            sounds.StopMainAudio();
            sounds.StopOtherSound();
        }
    }
}
