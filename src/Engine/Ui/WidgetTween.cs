namespace Ardo.Engine;

/// <summary>
/// Base class of tweens that animate a property of their node between two values. The component is enabled while it runs and disables itself at the end.
/// </summary>
public abstract class WidgetTween : Component
{
    float m_delayed, m_factor;
    int m_direction = 1;

    /// <summary>Tweens with the same group number can be played together.</summary>
    public int Group { get; set; }

    public float Delay { get; set; }

    public float Duration { get; set; } = 1;

    public PlayStyle Style { get; set; }

    public EaseType Ease { get; set; } = EaseType.linear;

    /// <summary>Curve for the progress, applied after the easing function; null for none.</summary>
    public Curve? Curve { get; set; }

    public bool IgnoreTimeScale { get; set; } = true;

    /// <summary>The current progress: 0 at the start, 1 at the end.</summary>
    [NotCopied]
    public float Factor
    {
        get => m_factor;
        set
        {
            m_factor = Math.Clamp(value, 0, 1);
            Sample();
        }
    }

    /// <summary>Whether the tween plays towards the end.</summary>
    public bool Forward => m_direction > 0;

    /// <summary>
    /// Invoked when the tween reaches the end of its current direction. Tweens with another style than <see cref="PlayStyle.Once"/> never end.
    /// </summary>
    public Signal Finished { get; } = new();

    /// <summary>Plays all tweens on a node and below it from their beginning.</summary>
    public static void Replay(Node node)
    {
        foreach (WidgetTween tween in node.GetAll<WidgetTween>(below: true, inactive: true))
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
    }

    public void PlayForward() => Play(forward: true);

    /// <summary>Plays backwards from the current progress.</summary>
    public void PlayReverse() => Play(forward: false);

    public void Play(bool forward)
    {
        m_direction = forward ? 1 : -1;
        if (!Enabled)
            m_delayed = 0;
        Enabled = true;
        Advance(0);
    }

    /// <summary>Jumps to the value at which the current direction starts.</summary>
    public void Reset()
    {
        m_delayed = 0;
        Factor = m_direction > 0 ? 0 : 1;
    }

    /// <summary>Sets the direction and jumps to the value at which that direction starts.</summary>
    public void Reset(bool forward)
    {
        m_direction = forward ? 1 : -1;
        Reset();
    }

    /// <summary>Reverses the direction. A tween that has ended plays to the other end.</summary>
    public void Toggle() => Play(m_factor <= 0 || (m_factor < 1 && m_direction < 0));

    /// <summary>Applies the value at a progress. Some easing functions go below 0 or above 1.</summary>
    protected abstract void Show(float share);

    protected override void Start() => Advance(0);

    protected override void Update() => Advance(IgnoreTimeScale ? Clock.RealDelta : Clock.Delta);

    protected override void OnDisabled() => m_delayed = 0;

    void Advance(float seconds)
    {
        if (m_delayed < Delay)
        {
            m_delayed += seconds;
            if (m_delayed < Delay)
                return;
            seconds = m_delayed - Delay;
        }
        m_factor += m_direction * (Duration > 0 ? seconds / Duration : 2);
        bool beyond = m_factor > 1 || m_factor < 0 || (m_direction > 0 ? m_factor == 1 : m_factor == 0);
        if (Style == PlayStyle.Loop && beyond)
            m_factor -= MathF.Floor(m_factor);
        else if (Style == PlayStyle.PingPong && beyond)
        {
            m_direction = m_factor >= 1 ? -1 : 1;
            m_factor = m_factor >= 1 ? 1 - (m_factor - MathF.Floor(m_factor)) : -m_factor % 1;
        }
        m_factor = Math.Clamp(m_factor, 0, 1);
        Sample();
        if (Style != PlayStyle.Once || !beyond)
            return;
        Enabled = false;
        Finished.Invoke();
    }

    void Sample()
    {
        float share = Engine.Ease.At(Ease, m_factor);
        Show(Curve?.At(share) ?? share);
    }
}
