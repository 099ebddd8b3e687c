using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.CutScenes;

/// <summary>
/// Plays the film that a main quest or the prologue names as its cut-scene, and tells the server when it is over. Lives in the film's window.
/// </summary>
public sealed class MediaPlayerManager : SingletonMB<MediaPlayerManager>
{
    const int NO_FILM = 78822;

    public MoviePlayer m_videoPlayer = null!;
    public TextureWidget m_texture = null!;

    Action? m_OnReturnComplete;

    /// <summary>Whether the film is over and the server knows.</summary>
    bool m_bRequestEndPacket = true;

    /// <summary>Opens the window for films and plays one there.</summary>
    public static void Show(string strMovePath, Action? OnReturnComplete = null)
    {
        UIManager.Instance?.Open(eUI_TYPE.MediaPlayerSkip);
        Instance?.Play(strMovePath, OnReturnComplete);
    }

    public void Play(string strMovePath, Action? OnReturnComplete)
    {
        (m_OnReturnComplete, m_bRequestEndPacket) = (OnReturnComplete, false);
        if (strMovePath.Length == 0)
        {
            Stop();
            return;
        }
        SoundManager.Instance?.StopMainAudio();
        m_videoPlayer.Ready.AddOnce(() =>
        {
            m_videoPlayer.Volume = SoundManager.Instance?.GetVolume(OptionDevice.eSOUND_TYPE.eEffect) ?? 1;
            m_videoPlayer.Play();
        });
        m_videoPlayer.Ended.AddOnce(Stop);
        m_videoPlayer.Load(strMovePath);
    }

    /// <summary>Ends the film, whether it is over or the player skips it.</summary>
    public void Stop()
    {
        if (m_bRequestEndPacket) return;
        m_bRequestEndPacket = true;
        if (m_videoPlayer.Missing) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_FILM));
        m_videoPlayer.Unload();
        SoundManager.Instance?.ReplayMainAudio();
        UIManager.Instance?.Close(eUI_TYPE.MediaPlayerSkip);
        m_OnReturnComplete?.Invoke();
        NetworkManager.Instance?.cn_event_cut_scene_stop();
    }

    /// <summary>Ends the film if its window is removed while it plays, so that the music resumes and the server is informed.</summary>
    protected override void OnDestroyed()
    {
        Stop();
        base.OnDestroyed();
    }

    protected override void Update()
    {
        if (m_videoPlayer.Playing) m_texture.mainTexture = m_videoPlayer.Texture;
    }
}
