namespace Ardo.Builder.World;

/// <summary>The appearance of a person: body, colours and hair.</summary>
public sealed record Person
{
    public required string Name { get; init; }
    public bool Female { get; init; }

    /// <summary>Whether the face has wrinkles.</summary>
    public bool Old { get; init; }
    public required Physique Physique { get; init; }
    public required Vector3 Skin { get; init; }
    public required Vector3 Hair { get; init; }
    public required Vector3 Iris { get; init; }

    /// <summary>Colours of the clothes by name: A and B for cloth, C for leather, M for metal.</summary>
    public required Palette Colors { get; init; }
}

/// <summary>The proportions of a body as factors; 1 is average.</summary>
public sealed record Physique(float Shoulders, float Chest, float Waist, float Hips, float Bust, float Arms)
{
    public static Physique Read(ContentLine r) =>
        new(r.Number("shoulders"), r.Number("chest"), r.Number("waist"), r.Number("hips"), r.Number("bust", 0), r.Number("arms", 1));
}
