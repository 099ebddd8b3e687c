namespace Ardo.Options;

/// <summary>How a played effect ends.</summary>
public enum EffectPlayTypes
{
    /// <summary>After its time, for good.</summary>
    None = 0,

    /// <summary>After its time, back to where it came from.</summary>
    Oneshot = 1,

    /// <summary>When somebody ends it.</summary>
    Loop = 2,
}
