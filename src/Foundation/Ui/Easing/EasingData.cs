namespace Ardo.Ui;

/// <summary>How far one easing is.</summary>
public sealed class EasingData(EasingData? prev)
{
    /// <summary>The one it waits for.</summary>
    public EasingData? PrevEasing => prev;

    /// <summary>Number among all easings; −1 until it has one.</summary>
    public int Id { get; set; } = -1;

    public float Delay { get; set; }

    public float Duration { get; set; }

    public EaseType Ease { get; set; }

    public PlayType Play { get; set; }

    /// <summary>Seconds that it waited.</summary>
    public float DelayTime { get; set; }

    /// <summary>From 0 to 1.</summary>
    public Observable<float> Time { get; } = new(0);

    public override string ToString() => $"{{[{Id}]{Play} |Delay:{Delay} |Dur:{Duration} |Time:{Time.Value} }}";
}
