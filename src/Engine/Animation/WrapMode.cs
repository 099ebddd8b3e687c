namespace Ardo.Engine;

/// <summary>What happens at the end of a clip.</summary>
public enum WrapMode
{
    /// <summary>Uses the clip's own wrap mode.</summary>
    Default = 0,
    Once = 1,
    Loop = 2,

    /// <summary>Stays in the last pose and still counts as playing.</summary>
    Hold = 3,
}
