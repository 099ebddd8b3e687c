using Ardo.Options;

namespace Ardo.World;

/// <summary>A sound with a position in the world, which plays while the player is within its range.</summary>
public abstract class SoundBound : Component
{
    protected AudioSource m_envAudioSource = null!;
    protected float m_playBoundRadius;

    bool m_isPlaying;

    public bool IsPlaying => m_isPlaying;

    public bool CheckEnterBound(Vector3 checkPos) => Vector3.Distance(checkPos, Node.Position) <= m_playBoundRadius;

    /// <summary>Starts the sound at the volume that the options set for effects, whatever the source's own volume is.</summary>
    public void Play()
    {
        m_isPlaying = true;
        SoundManager.Instance?.AddEnvironmentBoundSound(m_envAudioSource);
        m_envAudioSource.Volume = SoundManager.Instance?.GetVolume(OptionDevice.eSOUND_TYPE.eEffect) ?? 0;
        m_envAudioSource.Play();
    }

    public void Stop()
    {
        m_isPlaying = false;
        SoundManager.Instance?.RemoveEnvironmentBoundSound(m_envAudioSource);
        m_envAudioSource.Stop();
    }

    /// <summary>Starts the sound when the listener comes into its range, and stops it when he leaves.</summary>
    public void UpdateListener(Vector3 listener)
    {
        bool inside = CheckEnterBound(listener);
        if (inside && !m_isPlaying && SoundManager.Instance?.IsAudioStopped == false) Play();
        else if (!inside && m_isPlaying) Stop();
    }

    protected override void OnCreated() => m_envAudioSource = Node.GetOrAddComponent<AudioSource>();

    protected override void Start() => m_playBoundRadius = m_envAudioSource.MaxDistance;

    protected override void OnDisabled()
    {
        if (m_isPlaying) Stop();
    }
}
