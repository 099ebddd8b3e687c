namespace Ardo.Builder.World;

/// <summary>
/// Makes the models of NPCs, monsters, animals, pets and vehicles, each with skeleton, mesh and clips, at bundle/unit/KIND/NAME/NAME_ingame, and the models of
/// objects that characters hold or use.
/// </summary>
public sealed class UnitsStep : BuildStep
{
    const string TownClips = "standing_idle01,idle01,talk,walk_front,run,run_normal,chair01,gather,attack01,hit_pushed,dead,die";

    /// <summary>Distance in metres from the saddle to the point that the camera looks at. The rider's name is shown above this point.</summary>
    const float RidersFace = .98f;

    public override string Name => "units";

    public override IReadOnlyList<string> Sources =>
        ["world/townspeople.txt", "world/wild.txt", "world/companions.txt", "world/implements.txt", .. AppearanceRecipes.Sources];

    public override void Make(StepFiles files)
    {
        var appearanceRecipes = new AppearanceRecipes(files.Source("world"));
        var clips = new ClipLibrary(files.Source("world/clips.txt"));
        string code = CodeHash.Of(GetType()), dressed = code + ContentHash.Of(AppearanceRecipes.Sources.Select(files.Source));
        var work = new List<Action>();
        void Add(string path, string stamp, ContentLine text, Func<Model> make) =>
            work.Add(() => files.Write($"bundle/unit/{path}.glb", stamp + text.FullText, () => GlbWriter.Write(make())));
        void AddUnit(string kind, string name, string stamp, ContentLine text, Func<Model> make) => Add($"{kind}/{name}/{name}_ingame", stamp, text, make);
        foreach (var folk in ContentLine.Read(files.Source("world/townspeople.txt")))
            AddUnit("npc", folk.Word(1), dressed, folk, () =>
                Person(folk, appearanceRecipes, clips, appearanceRecipes.Whole(appearanceRecipes.Person(folk, folk), folk), 1150, 520, 240));
        var wilds = ContentLine.Read(files.Source("world/wild.txt"));
        foreach (var wild in wilds)
            AddUnit("monster", NameOf(wild), dressed + BodyOf(wild, wilds).FullText, wild,
                () => wild.Word(0) == "as" ? Grown(wild, wilds, appearanceRecipes, clips) : Wild(wild, appearanceRecipes, clips));
        var friends = ContentLine.Read(files.Source("world/companions.txt"));
        foreach (var friend in friends)
            AddUnit(friend.Setting("in"), NameOf(friend), code + BodyOf(friend, friends).FullText, friend, () => Animal(friend, BodyOf(friend, friends)));
        foreach (var thing in ContentLine.Read(files.Source("world/implements.txt")))
            Add(thing.Word(1), code, thing, () => Implement(thing));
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
            mesh.Each(part, (ref Vertex v) => v.Shade = v.Position == Vector3.Zero ? .42f : 0);
        }
        var model = new Model("shadow");
        model.Meshes.Add(new("shadow", mesh) { Surface = "shade" });
        return model;
    }

    static string NameOf(ContentLine line) => line.Word(line.Word(0) == "as" ? 2 : 1);

    /// <summary>Returns the line with the bones and clips: the line itself, or for a line that begins with "as" the line to which it refers.</summary>
    static ContentLine BodyOf(ContentLine line, IReadOnlyList<ContentLine> all) =>
        line.Word(0) == "as" ? all.Single(other => other.Word(0) != "as" && other.Word(1) == line.Word(1)) : line;

    /// <summary>Returns the model of a creature in another size: "as mossling great_mossling scale=2.4".</summary>
    static Model Grown(ContentLine wild, IReadOnlyList<ContentLine> wilds, AppearanceRecipes appearanceRecipes, ClipLibrary clips)
    {
        var model = Wild(BodyOf(wild, wilds), appearanceRecipes, clips);
        model.Scale *= wild.Number("scale");
        return model;
    }

    static Model Wild(ContentLine wild, AppearanceRecipes appearanceRecipes, ClipLibrary clips)
    {
        switch (wild.Word(0))
        {
            case "raider":
                var person = appearanceRecipes.Person(wild, wild);
                var raider = appearanceRecipes.Clothes(person, wild.Children.Single(l => l.Word(0) == "clothes"), false);
                Raider.AddHead(raider, person);
                Raider.AddFeet(raider, person);
                raider.Append(AppearanceRecipes.Weapon(person, wild.Children.Single(l => l.Word(0) == "weapon")));
                AmbientOcclusion.Bake(raider, .16f, 1, false, 32, .004f);
                return Person(wild, appearanceRecipes, clips, raider, 1000, 460, 220);
            case "keeper":
                var keeper = Keeper.Build();
                AmbientOcclusion.Bake(keeper, .2f, 1, false, 32, .004f);
                return Person(wild, appearanceRecipes, clips, keeper, 2200, 1100, 400);
            default:
                return Animal(wild, wild);
        }
    }

    /// <summary>Returns the model of a character with the human skeleton, possibly larger and with slower clips.</summary>
    static Model Person(ContentLine text, AppearanceRecipes appearanceRecipes, ClipLibrary clips, MeshBuilder mesh, int middle, int far, int farthest)
    {
        string name = text.Word(1);
        var model = new Model($"{name}_ingame") { TurnedRound = true, Scale = text.Number("scale", 1) };
        model.Nodes.AddRange(Skeleton.Bones);
        model.Nodes.AddRange(Skeleton.Dummies);
        string[] wanted = text.Setting("clips", TownClips).Split(',');
        string manner = text.Setting("manner");
        float pace = text.Number("pace", 1);
        var held = new HeldOutline(mesh);
        foreach (var personAnimation in clips.AnimationsOf(manner).Where(m => wanted.Contains(m.Name)))
        {
            var clip = ClipBaker.Bake(clips, personAnimation, manner, held);
            model.Clips.Add(clip with { Length = clip.Length / pace });
        }
        if (model.Clips.Count < wanted.Length)
            throw text.Error($"unknown clip among {string.Join(',', wanted)}");
        AddMesh(model, name, mesh, middle, far, farthest);
        return model;
    }

    /// <summary>Returns the model of an animal. "as duck duck_moss down=9CBF4A" uses the bones and clips of another animal with different colours.</summary>
    static Model Animal(ContentLine text, ContentLine body)
    {
        string name = NameOf(text);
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
        AmbientOcclusion.Bake(mesh, .25f, 1, true, 32, .005f);
        var model = new Model($"{name}_ingame") { TurnedRound = true, Scale = text.Number("scale", 1) };
        model.Nodes.AddRange(creature.Bones);
        float top = mesh.Vertices.Max(v => v.Position.Y);
        foreach (var (dummy, height) in new[] { ("dummy_top", top + .25f), ("dummy_center", top / 2), ("dummy_bottom", 0) })
            model.Nodes.Add(new(dummy, -1, new(0, height, 0)));
        int seat = creature.Bones.ToList().FindIndex(bone => bone.Name == "dummy_seat");
        model.Nodes.Add(new("dummy_cam", -1, seat < 0 ? new(0, top * .7f, 0) : creature.Bones[seat].Position + new Vector3(0, RidersFace, 0)));
        model.Clips.AddRange(text.Setting("in", "") is "pet" or "vehicle"
            ? creature.Clips().Select(clip => GroundClamp.Lift(clip, creature, mesh)) : creature.Clips());
        AddMesh(model, name, mesh, 800, 380, 180);
        return model;
    }

    static Model Implement(ContentLine text)
    {
        var creature = new CreatureRig(text);
        var mesh = UsableProps.Build(creature, text);
        AmbientOcclusion.Bake(mesh, .16f, 1, text.Has("stands"), 32, .004f);
        var model = new Model(Path.GetFileName(text.Word(1))) { TurnedRound = true };
        model.Nodes.AddRange(creature.Bones);
        model.Clips.AddRange(creature.Clips());
        MeshBuilder Less(int target, float crease) => Simplifier.Reduce(mesh, target, crease, 1.5f, _ => 1);
        // A garden bed full of plants needs more triangles than a single object.
        int plenty = text.Word(0) is "crop" or "holder" ? 10 : 1;
        model.Meshes.Add(new(text.Word(0), mesh, Less(300 * plenty, 80), Less(160 * plenty, 100), Less(60 * plenty, 180))
        {
            Skinned = true, Surface = "character",
        });
        if (text.Word(0) == "lamp")
            model.Meshes.Add(new("light", StreetProps.LampLight()));
        if (text.Word(0) == "banner")
            model.Meshes.Add(new("sign", UsableProps.Sign()) { Surface = "Unlit/Transparent Colored" });
        if (text.Word(0) == "holder")
            model.Meshes.Add(new("halo", Fortress.Halo(new Palette().Color(text, "color"))) { Surface = "glow" });
        return model;
    }

    static void AddMesh(Model model, string name, MeshBuilder mesh, int middle, int far, int farthest)
    {
        var near = AmbientOcclusion.WithoutHidden(mesh, .02f, moments: ClipSampler.Of(model));
        MeshBuilder Less(int target, float crease) => Simplifier.Reduce(near, target, crease, 1.5f, PeopleStep.Importance);
        model.Meshes.Add(new(name, near, Less(middle, 80), Less(far, 100), Less(farthest, 180)) { Skinned = true, Surface = "character" });
    }
}
