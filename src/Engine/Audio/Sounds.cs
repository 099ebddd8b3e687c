/*
 * Keeps the list of playing voices and works out how loud each source is for the listener.
 * AudioSource hands new voices to Start, which begins them at once; Run then advances them in the
 * late phase of each frame with a freshly computed share from Heard. The device is passed along on
 * each call and may be null.
 */
namespace Ardo.Engine;

/// <summary>Updates all playing sounds once a frame.</summary>
sealed class Sounds : EngineSystem
{
    readonly List<Voice> m_voices = [];

    /// <summary>Runs after cameras have moved, since a listener may be attached to a camera.</summary>
    public override int Order => 100;

    public ISoundDevice? Device { get; set; }

    /// <summary>
    /// Disabled listeners stay in the list, which lets Heard tell "none exists" (full volume) from
    /// "none runs" (silence).
    /// </summary>
    public List<AudioListener> Listeners { get; } = [];

    public override void Run(Phase phase)
    {
        if (phase != Phase.Late)
            return;
        // Compacts the list in place: voices that go on move forward in their order, and the
        // leftover tail is cut off.
        int kept = 0;
        for (int i = 0; i < m_voices.Count; i++)
        {
            Voice voice = m_voices[i];
            voice.Advance(Device, Heard(voice.Source));
            if (!voice.Over)
                m_voices[kept++] = voice;
        }
        m_voices.RemoveRange(kept, m_voices.Count - kept);
        Device?.Update();
    }

    public override void End()
    {
        Device?.Dispose();
        Device = null;
    }

    public void Start(Voice voice)
    {
        m_voices.Add(voice);
        voice.Begin(Device, Heard(voice.Source));
    }

    /// <summary>
    /// Leaves the list unchanged, as removing here would break the enumeration; Run drops voices
    /// once they are over.
    /// </summary>
    public void Stop(AudioSource source)
    {
        foreach (Voice voice in m_voices)
            if (ReferenceEquals(voice.Source, source))
                voice.Stop();
    }

    /// <summary>Returns the share of a source's volume that reaches the listener, 0 to 1.</summary>
    public float Heard(AudioSource source)
    {
        if (source.Mute)
            return 0;
        AudioListener? listener = Listeners.Find(static listener => listener.Runs);
        if (listener == null)
            return Listeners.Count == 0 ? 1 : 0;
        if (source is { SpatialBlend: <= 0, SpatialBlendCurve: null })
            return 1;
        float distance = Vector3.Distance(listener.Node.Position, source.Node.Position), range = source.MaxDistance - source.MinDistance;
        // With distances 10 to 110, a source 60 m away gets 0.5. Without a range, the volume drops
        // from 1 to 0 beyond MaxDistance.
        float near = range > 0 ? 1 - Math.Clamp((distance - source.MinDistance) / range, 0, 1) : distance <= source.MaxDistance ? 1 : 0;
        if (source is { Rolloff: { } curve, MaxDistance: > 0 and var end })
            near = Math.Clamp(curve.At(distance / end), 0, 1);
        // The blend weighs full volume against the distance share: near 0.5 and blend 0.5 give
        // 0.75.
        return SpaceMath.Lerp(1, near, BlendOf(source, distance));
    }

    /// <summary>Returns the distance from the listener to a source in metres; 0 without a listener.</summary>
    public float DistanceTo(AudioSource source) =>
        Listeners.Find(static listener => listener.Runs) is { } listener ? Vector3.Distance(listener.Node.Position, source.Node.Position) : 0;

    /// <summary>
    /// A curve needs a positive MaxDistance to divide by; otherwise the constant blend applies.
    /// </summary>
    static float BlendOf(AudioSource source, float distance) => source is { SpatialBlendCurve: { } curve, MaxDistance: > 0 and var end }
        ? Math.Clamp(curve.At(distance / end), 0, 1) : source.SpatialBlend;
}
