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
        float top = mesh.Vertices.Max(v => v.Position.Y);
        AmbientOcclusion.Bake(mesh, .25f * MathF.Max(1, top / 2.5f), 1, true, 32, .005f);
        // Monsters rear up and fall over, so surfaces that lie on the ground at rest are later seen in full light. Limits how dark their baked shade may be.
        mesh.Each(0, (ref Vertex v) => v.Shade = MathF.Max(v.Shade, .5f));
        int[] inner = [.. text.Setting("inner", "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(creature.Bone)];
        return UnitModel.Creature(text, creature, mesh)
            .WithMesh(text, mesh, text.Has("great") ? (2200, 1100, 400) : (800, 380, 180), Importance, 3200, inner);
    }

    /// <summary>
    /// Returns how important a vertex is when the mesh is simplified. The eyes of a mask come first, since they are all that is visible of it from afar.
    /// </summary>
    public static float Importance(Vertex v) => v.Color == Hex(0x2A1A26) ? 60 : v.Glow > .5f ? 12 : 1;
}
