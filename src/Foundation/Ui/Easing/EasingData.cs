namespace Ardo.Ui;

/// <summary>The settings and the progress of an easing animation.</summary>
public sealed class EasingData(EasingData? prev)
{
    /// <summary>The animation that must end before this one starts; null for none.</summary>
    public EasingData? PrevEasing => prev;

    /// <summary>The animation's id in <see cref="EasingManager"/>; -1 before it is registered.</summary>
    public int Id { get; set; } = -1;

    public float Delay { get; set; }

    public float Duration { get; set; }

    public EaseType Ease { get; set; }

    public PlayType Play { get; set; }

    /// <summary>Seconds of the delay that have passed.</summary>
    public float DelayTime { get; set; }

    /// <summary>Progress from 0 to 1.</summary>
    public Observable<float> Time { get; } = new(0);

    public override string ToString() => $"{{[{Id}]{Play} |Delay:{Delay} |Dur:{Duration} |Time:{Time.Value} }}";
}
