namespace Ardo.Engine;

/// <summary>What happens at the end of a clip.</summary>
public enum WrapMode
{
    /// <summary>What the clip itself says.</summary>
    Default = 0,
    Once = 1,
    Loop = 2,

    /// <summary>It stays in its last pose and goes on playing.</summary>
    Hold = 3,
}
