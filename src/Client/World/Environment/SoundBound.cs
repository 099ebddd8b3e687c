using Ardo.Options;

namespace Ardo.World;

/// <summary>A sound with a place in the world, which plays while the player is near enough to hear it.</summary>
public abstract class SoundBound : Component
{
    protected AudioSource m_envAudioSource = null!;
    protected float m_playBoundRadius;

    bool m_isPlaying;

    public bool IsPlaying => m_isPlaying;

    public bool CheckEnterBound(Vector3 checkPos) => Vector3.Distance(checkPos, Node.Position) <= m_playBoundRadius;

    /// <summary>Begins as loud as the options want effects, whatever it was set up with.</summary>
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

    /// <summary>Begins or ends as the listener comes and goes.</summary>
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
