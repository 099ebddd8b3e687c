using Ardo.Options;

namespace Ardo.Assets;

/// <summary>Plays a film on a widget. Meanwhile the background music is silent.</summary>
public sealed class PatchMovie : Component
{
    public MoviePlayer m_MoviePlayer = null!;

    /// <summary>The widget that shows the film; by default the one on the component's own node.</summary>
    public TextureWidget? m_Texture;

    Action? m_CompleteAction;
    bool m_IsInit, m_IsPlay;
    DateTime? m_MovieStartTick;

    /// <summary>Playback position in milliseconds.</summary>
    public Observable<int> SeekPosition { get; } = new(0);

    protected override void OnCreated()
    {
        m_Texture ??= Node.Get<TextureWidget>();
        m_MoviePlayer.FirstFrame.Add(OnFirstFrame);
        m_MoviePlayer.Ended.Add(OnEnded);
    }

    public void Init(string path, bool isStreamAssets, Action? completeAction)
    {
        if (m_IsInit) return;
        m_IsInit = true;
        m_Texture?.Enabled = false;
        m_CompleteAction = completeAction;
        m_MoviePlayer.Load(isStreamAssets ? path : $"file://{BuildUtil.LOCAL_PATH}{path}");
    }

    void OnFirstFrame()
    {
        m_MovieStartTick = Clock.UtcNow;
        SoundManager.Instance?.StopMainAudio();
    }

    void OnEnded() => m_CompleteAction?.Invoke();

    public void Play()
    {
        if (m_IsPlay) return;
        m_IsPlay = true;
        m_MoviePlayer.Volume = SoundManager.Instance?.GetVolume(OptionDevice.eSOUND_TYPE.eBgm) ?? 1;
        m_MoviePlayer.Play();
        After(0.3f, () => m_Texture?.Enabled = true, realTime: true);
    }

    public void Stop()
    {
        if (m_MovieStartTick is not null) SoundManager.Instance?.ReplayMainAudio();
        (m_IsPlay, m_IsInit, m_MovieStartTick) = (false, false, null);
        m_MoviePlayer.Stop();
        m_MoviePlayer.Unload();
    }

    public void Skip()
    {
        Stop();
        m_CompleteAction?.Invoke();
    }

    protected override void Update()
    {
        // Some video players don't report a position. The position is then calculated from the start time.
        int position = m_MoviePlayer.Position;
        SeekPosition.Value = position == SeekPosition.Value && m_MovieStartTick is { } start ? (int)(Clock.UtcNow - start).TotalMilliseconds : position;
        if (m_MoviePlayer.Playing) m_Texture?.mainTexture = m_MoviePlayer.Texture;
    }
}
