namespace Ardo.Engine;

/// <summary>Plays sounds from its object's place: one clip of its own, and any number of others once.</summary>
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

    /// <summary>Speed and height of the sound.</summary>
    public float Pitch { get; set; } = 1;

    public bool Mute { get; set; }

    public bool Loop { get; set; }

    /// <summary>0 sounds equally loud everywhere, 1 follows the distance to the listener.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Up to here it has its full volume, from the maximum distance on none.</summary>
    public float MinDistance { get; set; } = 1;

    public float MaxDistance { get; set; } = 500;

    /// <summary>Anything of it sounds.</summary>
    public bool Playing => Voices > 0;

    /// <summary>Seconds into its own clip; what loops keeps to what is really heard, however slow frames are.</summary>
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

    /// <summary>Ends everything that it plays.</summary>
    public void Stop()
    {
        m_own = null;
        if (Voices > 0)
            App.System<Sounds>().Stop(this);
    }

    /// <summary>Plays a clip over all others, at the source's volume times a scale.</summary>
    public void PlayOnce(AudioClip clip, float scale = 1)
    {
        if (clip.Live() != null)
            Start(clip, scale, own: false);
    }

    /// <summary>Plays a clip at a place in the world without a source of one's own.</summary>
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
