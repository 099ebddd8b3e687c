using Ardo.Options;

namespace Ardo.World;

/// <summary>A sound with a place in the world, which plays while the player is near enough to hear it.</summary>
public abstract class SoundBound : Component
{
    protected AudioSource m_envAudioSource = null!;

    public bool IsPlaying { get; private set; }

    public bool CheckEnterBound(Vector3 checkPos) => Vector3.Distance(checkPos, Node.Position) <= m_envAudioSource.MaxDistance;

    public void Play()
    {
        IsPlaying = true;
        SoundManager.Instance?.AddEnvironmentBoundSound(m_envAudioSource);
        m_envAudioSource.Volume = SoundManager.Instance?.GetVolume(OptionDevice.eSOUND_TYPE.eEffect) ?? 0;
        m_envAudioSource.Play();
    }

    public void Stop()
    {
        IsPlaying = false;
        SoundManager.Instance?.RemoveEnvironmentBoundSound(m_envAudioSource);
        m_envAudioSource.Stop();
    }

    /// <summary>Begins or ends as the listener comes and goes.</summary>
    public void Hear(Vector3 listener)
    {
        bool inside = CheckEnterBound(listener);
        if (inside && !IsPlaying && SoundManager.Instance?.IsAudioStopped == false) Play();
        else if (!inside && IsPlaying) Stop();
    }

    protected override void OnCreated() => m_envAudioSource = Node.GetOrAddComponent<AudioSource>();

    protected override void OnDisabled()
    {
        if (IsPlaying) Stop();
    }
}
