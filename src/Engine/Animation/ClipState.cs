namespace Ardo.Engine;

/// <summary>The playback state of one clip of a <see cref="ClipPlayer"/>.</summary>
public sealed class ClipState
{
    internal ClipState(string name, AnimationClip clip)
    {
        (Name, Clip) = (name, clip);
    }

    public string Name { get; }
    public AnimationClip Clip { get; }

    /// <summary>Playback time in seconds. While looping it grows past the clip's length.</summary>
    public float Time { get; set; }
    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : 0;
        set => Time = value * Length;
    }
    public float Length => Clip.Length;

    /// <summary>Playback speed: 1 is the clip's own speed, 0 pauses.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The clip's share of the blended pose, 0 to 1.</summary>
    public float Weight { get; set; }
    public WrapMode Wrap { get; set; }

    public bool Playing { get; private set; }

    /// <summary>The weight at the end of the fade, and the change of the weight per second.</summary>
    internal float FadeTo { get; set; }
    internal float FadeSpeed { get; set; }

    /// <summary>For each track of the clip the index of its node in the <see cref="ClipPlayer"/>'s pose, or −1 if there is no such node.</summary>
    internal int[]? Joints { get; set; }

    public bool Loops => (Wrap == WrapMode.Default ? Clip.Wrap : Wrap) == WrapMode.Loop;
    bool Holds => (Wrap == WrapMode.Default ? Clip.Wrap : Wrap) == WrapMode.Hold;

    /// <summary>The playback time within the clip, from 0 to its length.</summary>
    public float Position
    {
        get
        {
            if (!Loops || Length <= 0)
                return Math.Clamp(Time, 0, Length);
            float t = Time % Length;
            return t < 0 ? t + Length : t;
        }
    }

    /// <summary>Advances the clip by this many seconds. Returns false when the clip is over.</summary>
    internal bool Advance(float seconds)
    {
        Time += seconds * Speed;
        if (FadeSpeed > 0)
        {
            float step = FadeSpeed * seconds;
            Weight = Weight < FadeTo ? MathF.Min(Weight + step, FadeTo) : MathF.Max(Weight - step, FadeTo);
            if (Weight == FadeTo)
                FadeSpeed = 0;
            if (Weight == 0 && FadeTo == 0)
                return false;
        }
        return Loops || Holds || (Speed >= 0 ? Time < Length : Time > 0);
    }

    internal void Begin(float weight, float fadeSeconds)
    {
        Playing = true;
        FadeTo = weight;
        if (fadeSeconds > 0)
            FadeSpeed = 1 / fadeSeconds;
        else
            (Weight, FadeSpeed) = (weight, 0);
    }

    internal void End()
    {
        Playing = false;
        Time = Weight = FadeSpeed = 0;
    }
}
