namespace Ardo.Options;

public enum EffectPlayTypes
{
    /// <summary>Destroyed after its play time.</summary>
    None = 0,

    /// <summary>Returned to the pool after its play time.</summary>
    Oneshot = 1,

    /// <summary>Plays until it is ended by a call.</summary>
    Loop = 2,
}
