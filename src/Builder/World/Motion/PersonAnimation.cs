namespace Ardo.Builder.World;

/// <summary>One movement of a person: it gives a pose for every moment.</summary>
public abstract class PersonAnimation
{
    public required string Name { get; init; }
    public required float Length { get; init; }
    public bool Loop { get; init; }

    /// <summary>The weapon arm does what the movement says; otherwise it keeps its carrying pose.</summary>
    public bool Fights { get; init; }

    /// <summary>The hands have other things to do than to hold weapons.</summary>
    public bool Unarmed { get; init; }

    /// <summary>What is left of a skirt's front, its back and a cape while somebody sits.</summary>
    public Vector3 Cloth { get; init; } = Vector3.One;

    /// <summary>Felt by hair and cloth.</summary>
    public Vector3 Wind { get; init; }

    public abstract Vector3[] PoseAt(float time);
}
