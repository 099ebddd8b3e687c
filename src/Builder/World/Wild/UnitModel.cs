namespace Ardo.Builder.World;

/// <summary>Makes the models of people and creatures from their meshes. The unit's text sets its size and its clips.</summary>
public static class UnitModel
{
    const string TownClips = "standing_idle01,idle01,talk,walk_front,run,run_normal,chair01,gather,attack01,hit_pushed,dead,die";

    /// <summary>Distance in metres from the saddle to the point that the camera looks at. The rider's name is shown above this point.</summary>
    const float RidersFace = .98f;

    public static string NameOf(ContentLine text) => text.Word(text.Word(0) == "as" ? 2 : 1);

    /// <summary>Returns the skeleton and clips of a human for a mesh, which <see cref="WithMesh"/> adds. "pace" makes the clips faster or slower.</summary>
    public static Model Person(ContentLine text, ClipLibrary clips, MeshBuilder mesh)
    {
        var model = New(text, [.. Skeleton.Bones, .. Skeleton.Dummies]);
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
        return model;
    }

    /// <summary>Returns the skeleton and clips of a creature for a mesh, which <see cref="WithMesh"/> adds.</summary>
    public static Model Creature(ContentLine text, CreatureRig creature, MeshBuilder mesh)
    {
        float top = mesh.Vertices.Max(v => v.Position.Y);
        var saddle = creature.Bones.Where(bone => bone.Name == "dummy_seat").Select(bone => bone.Position + new Vector3(0, RidersFace, 0));
        var model = New(text,
        [
            .. creature.Bones, new("dummy_top", -1, new(0, top + .25f, 0)), new("dummy_center", -1, new(0, top / 2, 0)), new("dummy_bottom", -1, Vector3.Zero),
            new("dummy_cam", -1, saddle.FirstOrDefault(new Vector3(0, top * .7f, 0))),
        ]);
        model.Clips.AddRange(text.Setting("in", "") is "pet" or "vehicle"
            ? creature.Clips().Select(clip => GroundClamp.Lift(clip, creature, mesh)) : creature.Clips());
        return model;
    }

    static Model New(ContentLine text, IEnumerable<Bone> nodes)
    {
        var model = new Model($"{NameOf(text)}_ingame") { TurnedRound = true, Scale = text.Number("scale", 1) };
        model.Nodes.AddRange(nodes);
        return model;
    }

    /// <summary>Adds the mesh without the triangles that are hidden in all clips.</summary>
    /// <param name="triangles">The number of triangles of each lower level of detail.</param>
    /// <param name="importance">How important a vertex is when the mesh is simplified.</param>
    /// <param name="most">The highest number of triangles of the best level of detail.</param>
    /// <param name="inner">Bones whose parts are inside the body until a clip moves them out. Their triangles are kept although they are hidden.</param>
    public static Model WithMesh(this Model model, ContentLine text, MeshBuilder mesh, (int Middle, int Far, int Farthest) triangles,
        Func<Vertex, float> importance, int most = int.MaxValue, params int[] inner)
    {
        bool IsInner(int i) => inner.Contains(mesh.Vertices[i - i % 3].Bind.First);
        var near = AmbientOcclusion.WithoutHidden(mesh.With([.. mesh.Vertices.Where((_, i) => !IsInner(i))]), .02f, moments: ClipSampler.Of(model));
        near.Vertices.AddRange(mesh.Vertices.Where((_, i) => IsInner(i)));
        model.Meshes.Add(ModelMesh.Character(NameOf(text), Simplifier.Reduce(near, most, 50, 1.5f, importance), triangles, importance));
        return model;
    }
}
