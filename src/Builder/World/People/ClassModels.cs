namespace Ardo.Builder.World;

/// <summary>Builds the models of one class and sex: its bodies, and everything that it can wear.</summary>
public sealed class ClassModels(StepFiles files, AppearanceRecipes appearanceRecipes, ClipLibrary clips, ContentLine group, ContentLine body)
{
    /// <summary>
    /// The clips that are checked for hidden triangles that become visible in motion. Checking the other clips as well would change almost nothing.
    /// </summary>
    static readonly string[] Uncovering = ["run", "attack03", "dodge", "hit_getup", "sit_loop", "gesture_cheer"];

    readonly string job = group.Word(1);
    readonly string female = body.Word(0) == "female" ? "_female" : "";

    readonly Lazy<Matrix4x4[][]> moments = new(() =>
    [
        .. clips.AnimationsOf(group.Word(1)).Where(m => Uncovering.Contains(m.Name)).Select(m => ClipBaker.Bake(clips, m, group.Word(1)))
            .Select(clip => ClipSampler.At(Skeleton.Bones, clip, clip.Samples / 3)),
    ]);

    /// <summary>The outline of all weapons of the class. A single outline is enough, since all weapons share the same clips.</summary>
    HeldOutline Held => new(Numbered("weapon").Select(weapon => AppearanceRecipes.Weapon(appearanceRecipes.Person(group, body, weapon.Line), weapon.Line)));

    string Folder => $"bundle/unit/pc/{job}{female}";

    /// <summary>Returns an action for each model file. The actions can run in any order.</summary>
    public IEnumerable<Action> Work()
    {
        if (group.Word(0) == "class")
        {
            yield return () => Body("inlobby");
            yield return () => Body("ingame");
        }
        foreach (var (number, line) in Numbered("head"))
            yield return () => Part("helmet", number, appearanceRecipes.Helmet(appearanceRecipes.Person(group, body, line), line), (280, 130, 60));
        foreach (var (number, line) in Numbered("clothes"))
        {
            yield return () => Part("armour", number, appearanceRecipes.Armour(appearanceRecipes.Person(group, body, line), line), (700, 300, 140));
            yield return () => Part("shoes", number, appearanceRecipes.Shoes(appearanceRecipes.Person(group, body, line), line), (90, 50, 40));
            if (line.Has("whole"))
                yield return () => Part("costume", number, Whole(number, line), (1070, 480, 220));
        }
        foreach (var (number, line) in Numbered("weapon"))
        {
            if (female == "") // Both sexes use the same weapon.
                yield return () => Part("weapon", number, AppearanceRecipes.Weapon(appearanceRecipes.Person(group, body, line), line), (80, 40, 16));
        }
    }

    IEnumerable<(int Number, ContentLine Line)> Numbered(string kind)
    {
        var own = body.Children.Concat(group.Children).Where(l => l.Word(0) == kind);
        return own.Select((line, i) => (i + 1, line));
    }

    /// <summary>Builds a complete costume from hat to shoes in one mesh, so that it is always worn as a whole.</summary>
    MeshBuilder Whole(int number, ContentLine line)
    {
        var mesh = appearanceRecipes.Armour(appearanceRecipes.Person(group, body, line), line);
        mesh.Append(appearanceRecipes.Shoes(appearanceRecipes.Person(group, body, line), line));
        var head = Numbered("head").First(h => h.Number == number).Line;
        mesh.Append(appearanceRecipes.Helmet(appearanceRecipes.Person(group, body, head), head));
        return mesh;
    }

    void Body(string place)
    {
        string name = $"{job}{female}_{place}";
        var model = new Model(name) { TurnedRound = true, Touch = place == "inlobby" ? (.4f, 1.8f) : null };
        model.Nodes.AddRange(Skeleton.Bones);
        model.Nodes.AddRange(Skeleton.Dummies);
        var held = Held;
        model.Clips.AddRange(clips.AnimationsOf(job).Select(m => ClipBaker.Bake(clips, m, job, held)));
        files.Write($"{Folder}/prefabs/{name}.glb", GlbWriter.Write(model));
    }

    void Part(string slot, int number, MeshBuilder mesh, (int Middle, int Far, int Farthest) triangles)
    {
        var person = appearanceRecipes.Person(group, body);
        string name = $"{job}_{slot}_{number}{female}";
        var near = AmbientOcclusion.WithoutHidden(mesh, moments: moments.Value);
        int kept = near.Vertices.Count(v => v.Kept) / 3; // triangles that are never removed, in addition to the target
        var model = new Model(name) { TurnedRound = true };
        model.Nodes.AddRange(Skeleton.Bones);
        var targets = (triangles.Middle + kept, triangles.Far + kept, triangles.Farthest + kept);
        model.Meshes.Add(ModelMesh.Character(name, near, targets, PeopleStep.Importance) with { Painted = (person.Hair, person.Skin, person.Iris) });
        files.Write($"{Folder}/{slot}/{name}/{name}.glb", GlbWriter.Write(model));
    }
}
