namespace Ardo.Builder.World;

/// <summary>Reads the recipes for the appearance of humans: hair, clothes and bodies.</summary>
public sealed class AppearanceRecipes
{
    /// <summary>The files that every build step with human models depends on.</summary>
    public static readonly string[] Sources = ["world/people.txt", "world/hair.txt", "world/clothes.txt", "world/gear.txt", "world/clips.txt"];

    static readonly string[] Colors = ["A", "B", "C", "M"];

    readonly Dictionary<string, ContentLine> hair;
    readonly Dictionary<string, ContentLine> clothes;
    readonly Dictionary<string, Physique> bodies;

    /// <summary>The playable classes, in the order of their file.</summary>
    public IReadOnlyList<ContentLine> Classes { get; }

    /// <summary>Costumes and single pieces that fit every class, built for a man and a woman.</summary>
    public ContentLine Common { get; }

    public AppearanceRecipes(string folder)
    {
        hair = ContentLine.Read(Path.Combine(folder, "hair.txt")).ToDictionary(l => l.Word(1));
        var gear = ContentLine.Read(Path.Combine(folder, "gear.txt")).ToLookup(l => l.Word(0));
        clothes = ContentLine.Read(Path.Combine(folder, "clothes.txt")).Concat(gear["clothes"]).ToDictionary(l => l.Word(1));
        var people = ContentLine.Read(Path.Combine(folder, "people.txt"));
        bodies = people.Where(l => l.Word(0) == "body").ToDictionary(l => l.Word(1), Physique.Read);
        Classes = [.. people.Where(l => l.Word(0) == "class")];
        foreach (var more in gear["more"])
            Classes.Single(c => c.Word(1) == more.Word(1)).Children.AddRange(more.Children);
        Common = gear["all"].Single();
    }

    /// <summary>Returns a person with the colours of the class. A line of clothes may replace some of these colours.</summary>
    public Person Person(ContentLine group, ContentLine body, ContentLine? clothes = null)
    {
        var palette = new Palette();
        foreach (string name in Colors)
        {
            var line = clothes?.Setting(name, "") is { Length: > 0 } ? clothes : group;
            if (line.Setting(name, "").Length > 0)
                palette[name] = palette.Color(line, name);
        }
        var skin = palette["skin"] = palette.Color(body, "skin");
        return new()
        {
            Name = group.Word(1),
            Female = body.Has("female"),
            Old = body.Has("old"),
            Physique = bodies.GetValueOrDefault(body.Setting("body")) ?? throw body.Error("unknown body"),
            Skin = skin,
            Hair = palette.Color(body, "hair"),
            Iris = palette.Color(body, "iris"),
            Colors = palette,
        };
    }

    /// <summary>Builds the clothes from neck to ankles, together with the face.</summary>
    public MeshBuilder Armour(Person person, ContentLine line)
    {
        var mesh = Clothes(person, line, false);
        mesh.Append(Face.Build(person), HeadShape.Grown);
        return mesh;
    }

    public MeshBuilder Shoes(Person person, ContentLine line) => Clothes(person, line, true);

    public MeshBuilder Clothes(Person person, ContentLine line, bool boots)
    {
        var mesh = ClothesBuilder.Build(person, Set(line).Children.Where(g => g.Word(0) == "boots" == boots));
        AmbientOcclusion.Bake(mesh, .16f, 1, false, 32, .004f);
        return mesh;
    }

    /// <summary>Builds a person who never changes clothes, as a single mesh.</summary>
    public MeshBuilder Whole(Person person, ContentLine text)
    {
        var clothes = text.Children.Single(l => l.Word(0) == "clothes");
        var mesh = Armour(person, clothes);
        mesh.Append(Shoes(person, clothes));
        mesh.Append(Helmet(person, text.Children.Single(l => l.Word(0) == "head")));
        return mesh;
    }

    /// <summary>Builds the hair and the hat.</summary>
    public MeshBuilder Helmet(Person person, ContentLine line)
    {
        string name = person.Female ? line.Setting("woman", line.Word(1)) : line.Word(1);
        if (!hair.TryGetValue(name, out var style))
            throw line.Error($"unknown hair {name}");
        var mesh = new MeshBuilder();
        var cut = HairBuilder.Build(person, style);
        if (line.Setting("hat", "none").EndsWith("hood", StringComparison.Ordinal))
            HatBuilder.TuckUnderHood(cut);
        else if (line.Has("tucked"))
            HatBuilder.TuckUnderHat(cut);
        mesh.Append(cut, HeadShape.Grown);
        if (line.Setting("hat", "none") is not "none")
            mesh.Append(HatBuilder.Build(person, line), HeadShape.Grown);
        return mesh;
    }

    public static MeshBuilder Weapon(Person person, ContentLine line)
    {
        var mesh = new MeshBuilder();
        foreach (var piece in line.Children)
            mesh.Append(WeaponBuilder.Build(person, piece));
        return mesh;
    }

    ContentLine Set(ContentLine line) =>
        clothes.GetValueOrDefault(line.Word(1)) ?? throw line.Error($"unknown clothes {line.Word(1)}");
}
