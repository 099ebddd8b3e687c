namespace Ardo.Builder.World;

/// <summary>Makes the monster models from world/foes.txt. The text defines bones and clips; the meshes are built by code.</summary>
public sealed class FoesStep : BuildStep
{
    public override string Name => "foes";

    /// <summary>Additional source files, for the monsters that wear clothes like player characters.</summary>
    static readonly string[] dressing = ["world/foe_clips.txt", .. AppearanceRecipes.Sources];

    public override IReadOnlyList<string> Sources => ["world/foes.txt", .. dressing];

    public override void Make(StepFiles files)
    {
        string code = CodeHash.Of(GetType()), dressed = code + ContentHash.Of(dressing.Select(files.Source));
        Parallel.ForEach(ContentLine.Read(files.Source("world/foes.txt")), foe =>
        {
            bool isDressed = foe.Word(0) == "maskmonger";
            files.Write($"bundle/unit/monster/{foe.Word(1)}/{foe.Word(1)}_ingame.glb", (isDressed ? dressed : code) + foe.FullText,
                () => GlbWriter.Write(isDressed ? Maskmonger.Model(foe, files.Source("world")) : Model(foe)));
        });
    }

    static Model Model(ContentLine text)
    {
        string name = text.Word(1);
        var creature = new CreatureRig(text);
        var mesh = text.Word(0) switch
        {
            "founder" => Founder.Build(creature),
            "sedge" => Sedge.Build(creature),
            "capling" => Capling.Build(creature),
            "bellows" => BellowsFrog.Build(creature),
            "moth" => LampMoth.Build(creature),
            "kettle" => KettleCrab.Build(creature),
            "bellman" => Bellman.Build(creature),
            "plumber" => Plumber.Build(creature),
            "stoker" => Stoker.Build(creature),
            "paperdragon" => PaperDragon.Build(creature),
            "lampmother" => LampMother.Build(creature),
            "cellarer" => Cellarer.Build(creature),
            "overduebook" => OverdueBook.Build(creature),
            _ => throw text.Error("unknown kind of foe"),
        };
        mesh.Lamps.Clear();
        float top = mesh.Vertices.Max(v => v.Position.Y);
        AmbientOcclusion.Bake(mesh, .25f * MathF.Max(1, top / 2.5f), 1, true, 32, .005f);
        // Monsters rear up and fall over, so surfaces that lie on the ground at rest are later seen in full light. Limits how dark their baked shade may be.
        mesh.Each(0, (ref Vertex v) => v.Shade = MathF.Max(v.Shade, .5f));
        var model = new Model($"{name}_ingame") { TurnedRound = true, Scale = text.Number("scale", 1) };
        model.Nodes.AddRange(creature.Bones);
        foreach (var (dummy, height) in new[]
        {
            ("dummy_top", top + .25f), ("dummy_center", top / 2), ("dummy_bottom", 0), ("dummy_cam", top * .7f),
        })
            model.Nodes.Add(new(dummy, -1, new(0, height, 0)));
        model.Clips.AddRange(creature.Clips());
        // Bones whose parts are inside the body until a clip moves them out. These parts have to be kept when hidden triangles are removed.
        int[] inner = [.. text.Setting("inner", "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(creature.Bone)];
        AddMesh(model, name, mesh, inner, text.Has("great") ? (2200, 1100, 400) : (800, 380, 180), 3200);
        return model;
    }

    /// <summary>Adds a sphere of few triangles with its pole towards +z. "place" and "color" map each direction to a position and a colour.</summary>
    public static void Round(MeshBuilder mesh, int around, int rows, Func<Vector3, Vector3> place, Func<Vector3, Vector3> color)
    {
        Vector3 Point(int row, int i)
        {
            float down = row * MathF.PI / rows, turn = i * MathF.Tau / around;
            return new(MathF.Sin(down) * MathF.Cos(turn), MathF.Sin(down) * MathF.Sin(turn), MathF.Cos(down));
        }
        void Add(Vector3 a, Vector3 b, Vector3 c) => mesh.Triangle(place(a), place(b), place(c), color(a), color(b), color(c));
        int part = mesh.VertexCount;
        for (int row = 0; row < rows; row++)
        {
            for (int i = 0; i < around; i++)
            {
                var (a, b, c, d) = (Point(row, i), Point(row, i + 1), Point(row + 1, i + 1), Point(row + 1, i));
                if (row > 0)
                    Add(a, c, b);
                if (row < rows - 1)
                    Add(a, d, c);
            }
        }
        var middle = Vector3.Transform(place(Vector3.Zero), mesh.Transform);
        mesh.FaceTowards(part, p => p - middle);
    }

    /// <summary>
    /// Returns how important a vertex is when the mesh is simplified. The eyes of a mask come first, since they are all that is visible of it from afar.
    /// </summary>
    static float Importance(Vertex v) => v.Color == Hex(0x2A1A26) ? 60 : v.Glow > .5f ? 12 : 1;

    /// <summary>Colours whole triangles by their centres, so that colours don't blend into each other.</summary>
    public static void PaintFaces(MeshBuilder mesh, int part, Func<Vector3, Vector3, Vector3> paint)
    {
        for (int i = part; i < mesh.Vertices.Count; i += 3)
        {
            var middle = (mesh.Vertices[i].Position + mesh.Vertices[i + 1].Position + mesh.Vertices[i + 2].Position) / 3;
            for (int k = i; k < i + 3; k++)
                mesh.Vertices[k] = mesh.Vertices[k] with { Color = paint(middle, mesh.Vertices[k].Color) };
        }
    }

    public static void AddMesh(Model model, string name, MeshBuilder mesh, int[] inner, (int Middle, int Far, int Farthest) sizes,
        int most = int.MaxValue)
    {
        bool IsInner(int i) => inner.Contains(mesh.Vertices[i - i % 3].Bind.First);
        var near = AmbientOcclusion.WithoutHidden(mesh.With([.. mesh.Vertices.Where((_, i) => !IsInner(i))]), .02f, moments: ClipSampler.Of(model));
        near.Vertices.AddRange(mesh.Vertices.Where((_, i) => IsInner(i)));
        near = Simplifier.Reduce(near, most, 50, 1.5f, Importance);
        MeshBuilder Less(int target, float crease) => Simplifier.Reduce(near, target, crease, 1.5f, Importance);
        model.Meshes.Add(new(name, near, Less(sizes.Middle, 80), Less(sizes.Far, 100), Less(sizes.Farthest, 180))
        {
            Skinned = true, Surface = "character",
        });
    }
}
