namespace Ardo.Builder.World;

/// <summary>
/// Makes the models of the playable classes. The body is a skeleton with clips but without a mesh. Armour (with the face), helmet (hair and hat), shoes and
/// weapon are separate models with the same bone names.
/// </summary>
public sealed class PeopleStep : BuildStep
{
    /// <summary>Returns how important a vertex is when the mesh is simplified. Eyes and faces weigh more, so that low levels of detail keep them.</summary>
    public static float Importance(Vertex v) =>
        v.Bind.First == Skeleton.Eyes ? 60
        : v.Bind.First == Skeleton.Head && v.Position is { Y: > 1.30f and < 1.53f, Z: > .08f } ? 4
        : 1;

    public override string Name => "people";

    public override IReadOnlyList<string> Sources => ["world/dances.txt", .. AppearanceRecipes.Sources];

    public override void Make(StepFiles files)
    {
        var appearanceRecipes = new AppearanceRecipes(files.Source("world"));
        var clips = new ClipLibrary(files.Source("world/clips.txt"), files.Source("world/dances.txt"));
        var work = new List<Action>();
        foreach (var group in appearanceRecipes.Classes.Append(appearanceRecipes.Common))
        {
            foreach (var body in group.Children.Where(l => l.Word(0) is "male" or "female"))
                work.AddRange(new ClassModels(files, appearanceRecipes, clips, group, body).Work());
        }
        Parallel.ForEach(work, make => make());
    }
}
