/*
 * Dresses people: turns recipe lines for bodies, classes, hair and clothes into a Person and into
 * the meshes worn on it. The constructor reads the text files once into dictionaries keyed by each
 * line's second word, and the other methods look names up there. Person comes first, because the
 * mesh methods need its body and colours. Armour and Shoes split one set of clothes between them
 * through Clothes, Helmet adds hair and hat, and Whole joins all three into one mesh. Unknown
 * names of hair, clothes or bodies are thrown as faults of the line that used them.
 */
namespace Ardo.Builder.World;

/// <summary>Everything that people can wear, as recipes: haircuts, sets of clothes, bodies.</summary>
public sealed class Wardrobe
{
    /// <summary>What every step reads that dresses somebody.</summary>
    public static readonly string[] Sources = ["world/people.txt", "world/hair.txt", "world/clothes.txt", "world/gear.txt", "world/clips.txt"];

    static readonly string[] Colors = ["A", "B", "C", "M"];

    readonly Dictionary<string, RecipeLine> hair;
    readonly Dictionary<string, RecipeLine> clothes;
    readonly Dictionary<string, Physique> bodies;

    /// <summary>The classes, in the order of their text.</summary>
    public IReadOnlyList<RecipeLine> Classes { get; }

    /// <summary>What fits every class: costumes and single pieces, made for a man and a woman.</summary>
    public RecipeLine Common { get; }

    public Wardrobe(string folder)
    {
        // ToDictionary throws on a repeated key, so a haircut's name may occur only once.
        hair = RecipeLine.Read(Path.Combine(folder, "hair.txt")).ToDictionary(l => l.Word(1));
        var gear = RecipeLine.Read(Path.Combine(folder, "gear.txt")).ToLookup(l => l.Word(0));
        // Clothes from gear.txt share one dictionary with clothes.txt, so a name found in both
        // throws. A lookup gives an empty sequence for a missing key, so gear.txt may have no such
        // lines.
        clothes = RecipeLine.Read(Path.Combine(folder, "clothes.txt")).Concat(gear["clothes"]).ToDictionary(l => l.Word(1));
        var people = RecipeLine.Read(Path.Combine(folder, "people.txt"));
        bodies = people.Where(l => l.Word(0) == "body").ToDictionary(l => l.Word(1), Physique.Read);
        Classes = [.. people.Where(l => l.Word(0) == "class")];
        // Each "more" line adds its sub-lines to the class of the same name, in place, so Classes
        // must be filled before. Single throws if that class is missing or there twice.
        foreach (var more in gear["more"])
            Classes.Single(c => c.Word(1) == more.Word(1)).Below.AddRange(more.Below);
        Common = gear["all"].Single();
    }

    /// <summary>Somebody with the class's colours; a line of clothes may change some of them.</summary>
    public Person Person(RecipeLine group, RecipeLine body, RecipeLine? clothes = null)
    {
        var palette = new Palette();
        foreach (string name in Colors)
        {
            // Chosen colour by colour: if the clothes set only B, then A, C and M still come from
            // the class.
            var line = clothes?.Setting(name, "") is { Length: > 0 } ? clothes : group;
            // A colour that neither line sets stays out of the palette.
            if (line.Setting(name, "").Length > 0)
                palette[name] = palette.Color(line, name);
        }
        var skin = palette["skin"] = palette.Color(body, "skin");
        return new()
        {
            Name = group.Word(1),
            Female = body.Has("female"),
            Old = body.Has("old"),
            Physique = bodies.GetValueOrDefault(body.Setting("body")) ?? throw body.Fault("unknown body"),
            Skin = skin,
            Hair = palette.Color(body, "hair"),
            Iris = palette.Color(body, "iris"),
            Colors = palette,
        };
    }

    /// <summary>Clothes from neck to ankles with the head that looks out of them.</summary>
    public MeshBuilder Armour(Person person, RecipeLine line)
    {
        // The face is appended after Clothes has baked its shading, so that bake covers the
        // garments alone.
        var mesh = Clothes(person, line, false);
        mesh.Append(Face.Build(person), Skull.Grown);
        return mesh;
    }

    public MeshBuilder Shoes(Person person, RecipeLine line) => Clothes(person, line, true);

    /// <summary>
    /// Sews one half of a set, either the boots or everything else, and bakes the shading into it.
    /// </summary>
    public MeshBuilder Clothes(Person person, RecipeLine line, bool boots)
    {
        // This reads as (word is "boots") == boots: true keeps the boots alone, false keeps all
        // but them, so no garment is in both halves.
        var mesh = Tailor.Sew(person, Set(line).Below.Where(g => g.Word(0) == "boots" == boots));
        Shading.Bake(mesh, .16f, 1, false, 32, .004f);
        return mesh;
    }

    /// <summary>Somebody who never changes clothes, in one mesh.</summary>
    public MeshBuilder Whole(Person person, RecipeLine text)
    {
        // Single demands exactly one "clothes" line, and likewise one "head" line below.
        var clothes = text.Below.Single(l => l.Word(0) == "clothes");
        var mesh = Armour(person, clothes);
        mesh.Append(Shoes(person, clothes));
        mesh.Append(Helmet(person, text.Below.Single(l => l.Word(0) == "head")));
        return mesh;
    }

    /// <summary>Hair with what is worn on it.</summary>
    public MeshBuilder Helmet(Person person, RecipeLine line)
    {
        // A line may name another haircut for women; without it both use the second word.
        string name = person.Female ? line.Setting("woman", line.Word(1)) : line.Word(1);
        if (!hair.TryGetValue(name, out var style))
            throw line.Fault($"unknown hair {name}");
        var mesh = new MeshBuilder();
        var cut = Hairdresser.Cut(person, style);
        // The hair is tucked before it is appended, while it is still a mesh of its own. A hood is
        // tested first, so it wins over "tucked".
        if (line.Setting("hat", "none").EndsWith("hood", StringComparison.Ordinal))
            Hatter.TuckUnderHood(cut);
        else if (line.Has("tucked"))
            Hatter.TuckUnderHat(cut);
        mesh.Append(cut, Skull.Grown);
        if (line.Setting("hat", "none") is not "none")
            mesh.Append(Hatter.Make(person, line), Skull.Grown);
        return mesh;
    }

    /// <summary>
    /// Forges the pieces straight from the lines below, with no lookup by name as clothes have.
    /// </summary>
    public static MeshBuilder Weapon(Person person, RecipeLine line)
    {
        var mesh = new MeshBuilder();
        foreach (var piece in line.Below)
            mesh.Append(Armourer.Forge(person, piece));
        return mesh;
    }

    RecipeLine Set(RecipeLine line) =>
        clothes.GetValueOrDefault(line.Word(1)) ?? throw line.Fault($"unknown clothes {line.Word(1)}");
}
