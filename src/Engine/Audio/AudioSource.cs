namespace Ardo.Engine;

/// <summary>Plays sounds at its node's position: its own clip, and any number of one-shot clips at the same time.</summary>
public sealed class AudioSource : Component
{
    Voice? m_own;

    public AudioClip? Clip
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            m_own?.Stop();
            field = value;
        }
    }

    public float Volume { get; set; } = 1;

    /// <summary>Factor for the playback speed, which also changes the pitch.</summary>
    public float Pitch { get; set; } = 1;

    public bool Mute { get; set; }

    public bool Loop { get; set; }

    /// <summary>At 0 the source is equally loud everywhere, at 1 its volume falls with the distance to the listener.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>
    /// The spatial blend as a curve over the distance, which is a share of <see cref="MaxDistance"/>; null for the constant <see cref="SpatialBlend"/>.
    /// </summary>
    public Curve? SpatialBlendCurve { get; set; }

    /// <summary>-1 plays on the left, 1 on the right. Doesn't affect the spatial share of the sound.</summary>
    public float StereoPan { get; set; }

    /// <summary>How much the pitch changes while the source and the listener move towards each other or apart: 0 not at all, 1 as in air.</summary>
    public float DopplerLevel { get; set; }

    /// <summary>Full volume up to this distance in metres, silence from <see cref="MaxDistance"/> on.</summary>
    public float MinDistance { get; set; } = 1;

    public float MaxDistance { get; set; } = 500;

    /// <summary>The volume as a curve over the distance, which is a share of <see cref="MaxDistance"/>; null lets the volume fall evenly.</summary>
    public Curve? Rolloff { get; set; }

    /// <summary>Whether the source plays its own clip or a one-shot clip.</summary>
    public bool Playing => Voices > 0;

    /// <summary>
    /// Playback time of the source's own clip in seconds. For a loop it follows the time that the sound device reports, so that slow frames don't shift it.
    /// </summary>
    public float Time
    {
        get => (float)(m_own?.Position ?? 0);
        set => m_own?.Seek(value);
    }

    internal int Voices { get; set; }

    /// <summary>Plays <see cref="Clip"/> from its start.</summary>
    public void Play()
    {
        m_own?.Stop();
        m_own = Clip.Live() is { } clip ? Start(clip, 1, own: true) : null;
    }

    /// <summary>Stops the source's own clip and all its one-shot clips.</summary>
    public void Stop()
    {
        m_own = null;
        if (Voices > 0)
            App.System<Sounds>().Stop(this);
    }

    /// <summary>Plays a clip once, in addition to any others. <paramref name="scale"/> is a factor for the source's volume.</summary>
    public void PlayOnce(AudioClip clip, float scale = 1)
    {
        if (clip.Live() != null)
            Start(clip, scale, own: false);
    }

    /// <summary>Plays a clip once at a position in the world, from a temporary source.</summary>
    public static void PlayAt(AudioClip clip, Vector3 position, float volume)
    {
        if (clip.Live() == null)
            return;
        AudioSource source = new Node("Sound") { Position = position }.Add<AudioSource>();
        (source.SpatialBlend, source.Volume) = (1, volume);
        source.PlayOnce(clip);
        source.After(clip.Length, () => source.Node.Destroy(), realTime: true);
    }

    protected override void OnDisabled() => Stop();

    Voice? Start(AudioClip clip, float scale, bool own)
    {
        if (!Runs)
            return null;
        Voice voice = new(this, clip, scale, own);
        App.System<Sounds>().Start(voice);
        return voice;
    }
}
