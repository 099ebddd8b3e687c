namespace Ardo.Builder.World;

/// <summary>What makes a person look like this one: body, colours, hair and clothes.</summary>
public sealed record Person
{
    public required string Name { get; init; }
    public bool Female { get; init; }

    /// <summary>One sees it in the face.</summary>
    public bool Old { get; init; }
    public required Physique Physique { get; init; }
    public required Vector3 Skin { get; init; }
    public required Vector3 Hair { get; init; }
    public required Vector3 Iris { get; init; }

    /// <summary>A and B are cloth, C leather, M metal.</summary>
    public required Palette Colors { get; init; }
}

/// <summary>How wide a body is against the common measure.</summary>
public sealed record Physique(float Shoulders, float Chest, float Waist, float Hips, float Bust, float Arms)
{
    public static Physique Read(ContentLine r) =>
        new(r.Number("shoulders"), r.Number("chest"), r.Number("waist"), r.Number("hips"), r.Number("bust", 0), r.Number("arms", 1));
}
