namespace Ardo.Builder.World;

/// <summary>An animation of a human, which returns a pose for any time.</summary>
public abstract class PersonAnimation
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loop { get; init; }

    /// <summary>Whether the animation moves the weapon arm. Otherwise the arm keeps its carrying pose.</summary>
    public bool Fights { get; init; }

    /// <summary>Whether no weapon is shown, because the hands do something else.</summary>
    public bool Unarmed { get; init; }

    /// <summary>Scales of a skirt's front, its back and a cape while the character sits.</summary>
    public Vector3 Cloth { get; init; } = Vector3.One;

    /// <summary>Wind that moves hair and cloth.</summary>
    public Vector3 Wind { get; init; }

    public abstract Vector3[] PoseAt(float time);
}
