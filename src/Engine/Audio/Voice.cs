namespace Ardo.Engine;

/// <summary>One playing sound. Its time advances even without a sound device.</summary>
sealed class Voice
{
    /// <summary>
    /// If the playback time of a looping sound differs from the device's by more than this many seconds, it jumps to the device's time. A smaller difference is
    /// reduced by the share Share per frame.
    /// </summary>
    const double Far = 0.25;
    const double Share = 0.1;

    /// <summary>
    /// Speeds in metres per second: the speed of sound, and the limit above which a source counts as having jumped to another place, without a Doppler effect.
    /// </summary>
    const float SoundSpeed = 343, Fastest = 100;

    readonly float m_scale;
    readonly bool m_own;
    readonly int m_began = App.Loop.Clock.Frame;
    object? m_sound;
    float m_volume, m_pitch, m_pan;

    /// <summary>The distance to the listener in the last frame, if the source has a Doppler effect.</summary>
    float? m_distance;

    public Voice(AudioSource source, AudioClip clip, float scale, bool own)
    {
        (Source, Clip, m_scale, m_own) = (source, clip, scale, own);
        source.Voices++;
    }

    public AudioSource Source { get; }

    public AudioClip Clip { get; }

    public double Position { get; private set; }

    public bool Over { get; private set; }

    bool Loops => m_own && Source.Loop;

    public void Begin(ISoundDevice? device, float heard)
    {
        (m_volume, m_pitch) = (Source.Volume * m_scale * heard, Source.Pitch);
        m_sound = device?.Start(Clip, Loops, m_volume, m_pitch);
        Pan(device);
    }

    /// <summary>Advances the sound by the frame's real time.</summary>
    public void Advance(ISoundDevice? device, float heard)
    {
        if (Over)
            return;
        if (App.Loop.Clock.Frame > m_began)
            Position += App.Loop.Clock.RealDelta * Source.Pitch;
        if (Loops && m_sound != null && device?.Heard(m_sound) is { } place)
            Follow(place);
        if (Position >= Clip.Length - Wait.Slack)
        {
            if (!Loops || Clip.Length <= 0)
            {
                Stop();
                return;
            }
            Position %= Clip.Length;
        }
        Pan(device);
        float volume = Source.Volume * m_scale * heard, pitch = Source.Pitch * Doppler();
        if (m_sound == null || (volume == m_volume && pitch == m_pitch))
            return;
        (m_volume, m_pitch) = (volume, pitch);
        device?.Change(m_sound, m_volume, m_pitch);
    }

    public void Seek(double seconds)
    {
        Position = Math.Clamp(seconds, 0, Clip.Length);
        if (m_sound != null)
            App.System<Sounds>().Device?.Seek(m_sound, Position);
    }

    public void Stop()
    {
        if (Over)
            return;
        Over = true;
        Source.Voices--;
        if (m_sound != null)
            App.System<Sounds>().Device?.Stop(m_sound);
    }

    void Pan(ISoundDevice? device)
    {
        float pan = Source.StereoPan * (1 - Source.SpatialBlend);
        if (m_sound == null || pan == m_pan)
            return;
        m_pan = pan;
        device?.Pan(m_sound, pan);
    }

    /// <summary>Returns the factor for the pitch of a source that moves relative to the listener.</summary>
    float Doppler()
    {
        if (Source.DopplerLevel <= 0)
            return 1;
        float distance = App.System<Sounds>().DistanceTo(Source), speed = (distance - (m_distance ?? distance)) / Math.Max(Clock.RealDelta, 0.001f);
        m_distance = distance;
        return Math.Abs(speed) > Fastest ? 1 : SoundSpeed / (SoundSpeed + (speed * Source.DopplerLevel));
    }

    void Follow(double place)
    {
        double behind = Math.IEEERemainder(place - Position, Clip.Length);
        Position = Math.Abs(behind) > Far ? place : Math.Max(0, Position + behind * Share);
    }
}
