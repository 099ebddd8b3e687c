/*
 * Reads the text files that describe units and implements, and writes one model file for each
 * line, plus a common shadow. Make first collects the work in a list and then runs it in parallel.
 * People, raiders and the keeper go through Person and use the human skeleton; other creatures go
 * through Animal, which takes bones and clips from their own text. Implement makes the objects
 * that characters use, without the extra nodes that units get.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Makes the models of NPCs, monsters, animals, pets and vehicles, each with skeleton, mesh and clips, at bundle/unit/KIND/NAME/NAME_ingame, and the models of
/// objects that characters hold or use.
/// </summary>
public sealed class UnitsStep : BuildStep
{
    public override string Name => "units";

    public override IReadOnlyList<string> Sources =>
        ["world/townspeople.txt", "world/wild.txt", "world/companions.txt", "world/implements.txt", .. AppearanceRecipes.Sources];

    public override void Make(StepFiles files)
    {
        var appearanceRecipes = new AppearanceRecipes(files.Source("world"));
        var clips = new ClipLibrary(files.Source("world/clips.txt"));
        // Both hashes go into stamps. "dressed" also covers the sources of the appearance recipes,
        // for units that may wear clothes made from them.
        string code = CodeHash.Of(GetType()), dressed = code + ContentHash.Of(AppearanceRecipes.Sources.Select(files.Source));
        var work = new List<Action>();
        // Only queues the work. The model is made inside the function given to Write, and the
        // stamp includes the full text of the line, so an edited line changes it.
        void Add(string path, string stamp, ContentLine text, Func<Model> make) =>
            work.Add(() => files.Write($"bundle/unit/{path}.glb", stamp + text.FullText, () => GlbWriter.Write(make())));
        void AddUnit(string kind, string name, string stamp, ContentLine text, Func<Model> make) => Add($"{kind}/{name}/{name}_ingame", stamp, text, make);
        foreach (var folk in ContentLine.Read(files.Source("world/townspeople.txt")))
            AddUnit("npc", folk.Word(1), dressed, folk, () =>
                Person(folk, clips, appearanceRecipes.Whole(appearanceRecipes.Person(folk, folk), folk), (1150, 520, 240)));
        var wilds = ContentLine.Read(files.Source("world/wild.txt"));
        foreach (var wild in wilds)
            AddUnit("monster", UnitModel.NameOf(wild), dressed + BodyOf(wild, wilds).FullText, wild,
                () => wild.Word(0) == "as" ? Grown(wild, wilds, appearanceRecipes, clips) : Wild(wild, appearanceRecipes, clips));
        var friends = ContentLine.Read(files.Source("world/companions.txt"));
        // The setting "in" chooses the folder. An "as" line passes on two texts: its own for name,
        // size and colours, and the other for bones and clips.
        foreach (var friend in friends)
            AddUnit(friend.Setting("in"), UnitModel.NameOf(friend), code + BodyOf(friend, friends).FullText, friend,
                () => Animal(friend, BodyOf(friend, friends)));
        foreach (var thing in ContentLine.Read(files.Source("world/implements.txt")))
            Add(thing.Word(1), code, thing, () => Implement(thing));
        // Waits until all models are done. They share one AppearanceRecipes and one ClipLibrary
        // across threads and finish in no fixed order, so no model may depend on another.
        Parallel.ForEach(work, make => make());
        files.Write("bundle/unit/shadow/shadow.glb", GlbWriter.Write(Shadow()));
    }

    /// <summary>Returns a soft disc as the shadow of units that cast no real one. The disc is upright; the game lays it on the ground.</summary>
    static Model Shadow()
    {
        var mesh = new MeshBuilder();
        for (int i = 0; i < 16; i++)
        {
            Vector3 Rim(int k) => new(MathF.Cos(k * MathF.Tau / 16), MathF.Sin(k * MathF.Tau / 16), 0);
            int part = mesh.VertexCount;
            mesh.Triangle(Vector3.Zero, Rim(i), Rim(i + 1), Vector3.Zero, Vector3.Zero, Vector3.Zero);
            // Only the centre of the disc is exactly zero, so it gets .42 and the rim 0, and the
            // shadow fades outwards.
            mesh.Each(part, (ref Vertex v) => v.Shade = v.Position == Vector3.Zero ? .42f : 0);
        }
        var model = new Model("shadow");
        model.Meshes.Add(new("shadow", mesh) { Surface = "shade" });
        return model;
    }

    /// <summary>Returns the line with the bones and clips: the line itself, or for a line that begins with "as" the line to which it refers.</summary>
    static ContentLine BodyOf(ContentLine line, IReadOnlyList<ContentLine> all) =>
        line.Word(0) == "as" ? all.Single(other => other.Word(0) != "as" && other.Word(1) == line.Word(1)) : line;

    /// <summary>Returns the model of a creature in another size: "as mossling great_mossling scale=2.4".</summary>
    static Model Grown(ContentLine wild, IReadOnlyList<ContentLine> wilds, AppearanceRecipes appearanceRecipes, ClipLibrary clips)
    {
        var model = Wild(BodyOf(wild, wilds), appearanceRecipes, clips);
        // Multiplies the size that the other line has set: with scale=1.5 there and scale=2.4
        // here, the result is 3.6.
        model.Scale *= wild.Number("scale");
        return model;
    }

    static Model Wild(ContentLine wild, AppearanceRecipes appearanceRecipes, ClipLibrary clips)
    {
        switch (wild.Word(0))
        {
            case "raider":
                var person = appearanceRecipes.Person(wild, wild);
                // A raider needs exactly one "clothes" and one "weapon" line among its children;
                // Single throws otherwise.
                var raider = appearanceRecipes.Clothes(person, wild.Children.Single(l => l.Word(0) == "clothes"), false);
                Raider.AddHead(raider, person);
                Raider.AddFeet(raider, person);
                raider.Append(AppearanceRecipes.Weapon(person, wild.Children.Single(l => l.Word(0) == "weapon")));
                // Comes after head, feet and weapon have been added, so that they are part of the
                // shading too.
                AmbientOcclusion.Bake(raider, .16f, 1, false, 32, .004f);
                return Person(wild, clips, raider, (1000, 460, 220));
            case "keeper":
                var keeper = Keeper.Build();
                AmbientOcclusion.Bake(keeper, .2f, 1, false, 32, .004f);
                return Person(wild, clips, keeper, (2200, 1100, 400));
            default:
                return Animal(wild, wild);
        }
    }

    /// <summary>
    /// The clips must be in the model before WithMesh, which samples them to find the triangles
    /// that stay hidden.
    /// </summary>
    static Model Person(ContentLine text, ClipLibrary clips, MeshBuilder mesh, (int Middle, int Far, int Farthest) triangles) =>
        UnitModel.Person(text, clips, mesh).WithMesh(text, mesh, triangles, PeopleStep.Importance);

    /// <summary>Returns the model of an animal. "as duck duck_moss down=9CBF4A" uses the bones and clips of another animal with different colours.</summary>
    static Model Animal(ContentLine text, ContentLine body)
    {
        var creature = new CreatureRig(body);
        var mesh = body.Word(0) switch
        {
            "mossling" => Mossling.Build(creature),
            "jackdaws" => Jackdaw.Flock(creature),
            "boar" => Boar.Build(creature),
            "stalker" => Stalker.Build(creature),
            "stag" => Stag.Build(creature),
            "fox" => Fox.Build(creature, body.Has("young")),
            "soot_cat" => SootCat.Build(creature),
            "gate_puppy" => GatePuppy.Build(creature),
            "umbrella_frog" => UmbrellaFrog.Build(creature),
            "button_jackdaw" => ButtonJackdaw.Build(creature),
            "young_jackdaw" => ButtonJackdaw.BuildYoung(creature),
            "retired_tusker" => RetiredTusker.Build(creature),
            "stilt_heron" => StiltHeron.Build(creature),
            "bench_tortoise" => BenchTortoise.Build(creature),
            "wings" => LeafWings.Build(creature, text, new Palette()),
            "heron" => Heron.Build(creature),
            "goose" => Goose.Build(creature, text),
            "frog" => Frog.Build(creature),
            "duck" => Duck.Build(creature, text),
            _ => throw text.Error("unknown kind of wild thing"),
        };
        // Must come before WithMesh, which makes its reduced copy from the vertices as they are
        // then.
        AmbientOcclusion.Bake(mesh, .25f, 1, true, 32, .005f);
        return UnitModel.Creature(text, creature, mesh).WithMesh(text, mesh, (800, 380, 180), PeopleStep.Importance);
    }

    static Model Implement(ContentLine text)
    {
        var creature = new CreatureRig(text);
        var mesh = UsableProps.Build(creature, text);
        AmbientOcclusion.Bake(mesh, .16f, 1, text.Has("stands"), 32, .004f);
        // Only the last part of the path becomes the name: "a/b/c" is written to
        // bundle/unit/a/b/c.glb and the model is called "c".
        var model = new Model(Path.GetFileName(text.Word(1))) { TurnedRound = true };
        model.Nodes.AddRange(creature.Bones);
        model.Clips.AddRange(creature.Clips());
        // A garden bed full of plants needs more triangles than a single object.
        int plenty = text.Word(0) is "crop" or "holder" ? 10 : 1;
        // Crops and holders get 3000, 1600 and 600 triangles, other things 300, 160 and 60. All
        // vertices count the same when the mesh is simplified, and hidden triangles are not
        // removed first as they are for units.
        model.Meshes.Add(ModelMesh.Character(text.Word(0), mesh, (300 * plenty, 160 * plenty, 60 * plenty), _ => 1));
        if (text.Word(0) == "lamp")
            model.Meshes.Add(new("light", StreetProps.LampLight()));
        if (text.Word(0) == "banner")
            model.Meshes.Add(new("sign", UsableProps.Sign()) { Surface = "Unlit/Transparent Colored" });
        if (text.Word(0) == "holder")
            model.Meshes.Add(new("halo", Fortress.Halo(new Palette().Color(text, "color"))) { Surface = "glow" });
        return model;
    }
}
