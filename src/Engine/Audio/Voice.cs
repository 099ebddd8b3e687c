namespace Ardo.Engine;

/// <summary>One sound that plays. Its time runs with or without a device.</summary>
sealed class Voice
{
    readonly float _scale;
    readonly bool _own;
    readonly int _began = App.Loop.Clock.Frame;
    object? _sound;
    float _volume, _pitch;

    public Voice(AudioSource source, AudioClip clip, float scale, bool own)
    {
        (Source, Clip, _scale, _own) = (source, clip, scale, own);
        source.Voices++;
    }

    public AudioSource Source { get; }

    public AudioClip Clip { get; }

    public double Position { get; private set; }

    public bool Over { get; private set; }

    bool Loops => _own && Source.Loop;

    public void Begin(ISoundDevice? device, float heard)
    {
        (_volume, _pitch) = (Source.Volume * _scale * heard, Source.Pitch);
        _sound = device?.Start(Clip, Loops, _volume, _pitch);
    }

    /// <summary>Moves on by a frame's real time.</summary>
    public void Advance(ISoundDevice? device, float heard)
    {
        if (Over)
            return;
        if (App.Loop.Clock.Frame > _began)
            Position += App.Loop.Clock.RealDelta * Source.Pitch;
        if (Position >= Clip.Length - Wait.Slack)
        {
            if (!Loops || Clip.Length <= 0)
            {
                Stop();
                return;
            }
            Position %= Clip.Length;
        }
        float volume = Source.Volume * _scale * heard;
        if (_sound == null || (volume == _volume && Source.Pitch == _pitch))
            return;
        (_volume, _pitch) = (volume, Source.Pitch);
        device?.Change(_sound, _volume, _pitch);
    }

    public void Stop()
    {
        if (Over)
            return;
        Over = true;
        Source.Voices--;
        if (_sound != null)
            App.System<Sounds>().Device?.Stop(_sound);
    }
}
