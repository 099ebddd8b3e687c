namespace Ardo.Engine;

/// <summary>Moves one value of its object between two ends. It is enabled while it runs, and switches itself off when it is done.</summary>
public abstract class WidgetTween : Component
{
    float _delayed, _factor;
    int _direction = 1;

    /// <summary>Number by which several tweens are played together.</summary>
    public int Group { get; set; }

    public float Delay { get; set; }

    public float Duration { get; set; } = 1;

    public PlayStyle Style { get; set; }

    public EaseType Ease { get; set; } = EaseType.linear;

    /// <summary>Used on top of the easing.</summary>
    public Curve? Curve { get; set; }

    public bool IgnoreTimeScale { get; set; } = true;

    /// <summary>How far it is: 0 at the start, 1 at the end.</summary>
    [NotCopied]
    public float Factor
    {
        get => _factor;
        set
        {
            _factor = Math.Clamp(value, 0, 1);
            Sample();
        }
    }

    /// <summary>Towards the end.</summary>
    public bool Forward => _direction > 0;

    /// <summary>Called each time it arrives; a loop never does.</summary>
    public Signal Finished { get; } = new();

    public void PlayForward() => Play(forward: true);

    /// <summary>Goes back from where it stands.</summary>
    public void PlayReverse() => Play(forward: false);

    public void Play(bool forward)
    {
        _direction = forward ? 1 : -1;
        if (!Enabled)
            _delayed = 0;
        Enabled = true;
        Advance(0);
    }

    /// <summary>Back to where the present direction starts.</summary>
    public void Reset()
    {
        _delayed = 0;
        Factor = _direction > 0 ? 0 : 1;
    }

    /// <summary>To where this direction starts, which it takes.</summary>
    public void Reset(bool forward)
    {
        _direction = forward ? 1 : -1;
        Reset();
    }

    /// <summary>Turns round; at rest it goes to the other end.</summary>
    public void Toggle() => Play(_factor <= 0 || (_factor < 1 && _direction < 0));

    /// <summary>Shows the value at this share of the way, which an easing may lead beyond the ends.</summary>
    protected abstract void Show(float share);

    protected override void Start() => Advance(0);

    protected override void Update() => Advance(IgnoreTimeScale ? Clock.RealDelta : Clock.Delta);

    protected override void OnDisabled() => _delayed = 0;

    void Advance(float seconds)
    {
        if (_delayed < Delay)
        {
            _delayed += seconds;
            if (_delayed < Delay)
                return;
            seconds = _delayed - Delay;
        }
        _factor += _direction * (Duration > 0 ? seconds / Duration : 2);
        bool beyond = _factor > 1 || _factor < 0 || (_direction > 0 ? _factor == 1 : _factor == 0);
        if (Style == PlayStyle.Loop && beyond)
            _factor -= MathF.Floor(_factor);
        else if (Style == PlayStyle.PingPong && beyond)
        {
            _direction = _factor >= 1 ? -1 : 1;
            _factor = _factor >= 1 ? 1 - (_factor - MathF.Floor(_factor)) : -_factor % 1;
        }
        _factor = Math.Clamp(_factor, 0, 1);
        Sample();
        if (Style != PlayStyle.Once || !beyond)
            return;
        Enabled = false;
        Finished.Invoke();
    }

    void Sample()
    {
        float share = Engine.Ease.At(Ease, _factor);
        Show(Curve?.At(share) ?? share);
    }
}
