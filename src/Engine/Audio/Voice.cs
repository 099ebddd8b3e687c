namespace Ardo.Engine;

/// <summary>One sound that plays. Its time runs with or without a device.</summary>
sealed class Voice
{
    /// <summary>Beyond these seconds it jumps to what is heard; a smaller difference is made up for little by little.</summary>
    const double Far = 0.25;
    const double Share = 0.1;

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
        if (Loops && _sound != null && device?.Heard(_sound) is { } place)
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
        float volume = Source.Volume * _scale * heard;
        if (_sound == null || (volume == _volume && Source.Pitch == _pitch))
            return;
        (_volume, _pitch) = (volume, Source.Pitch);
        device?.Change(_sound, _volume, _pitch);
    }

    public void Seek(double seconds)
    {
        Position = Math.Clamp(seconds, 0, Clip.Length);
        if (_sound != null)
            App.System<Sounds>().Device?.Seek(_sound, Position);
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

    void Follow(double place)
    {
        double behind = Math.IEEERemainder(place - Position, Clip.Length);
        Position = Math.Abs(behind) > Far ? place : Math.Max(0, Position + behind * Share);
    }
}
