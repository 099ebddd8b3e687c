namespace Ardo.Gallery;

/// <summary>A picture of the gallery. Each derived class is listed under its own name.</summary>
public abstract class Scene
{
    /// <summary>All scenes, sorted by name, followed by the windows and cut-scenes.</summary>
    public static IReadOnlyList<Scene> All { get; } =
    [
        .. typeof(Scene).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Scene)) && !type.IsAbstract && type.GetConstructor([]) != null)
            .Select(type => (Scene)Activator.CreateInstance(type)!).OrderBy(scene => scene.Name, StringComparer.Ordinal),
        .. WindowScene.Samples,
        .. Scenes.CutScenes.Samples,
    ];

    public virtual string Name => GetType().Name;

    /// <summary>Simulated seconds before the picture is taken.</summary>
    public virtual float Seconds => 0.5f;

    /// <summary>Finds a scene by its name, a window by its type or a template by its key or file name; null if there is none.</summary>
    public static Scene? Find(string name) =>
        All.FirstOrDefault(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? WindowScene.Find(name) ?? TemplateScene.Find(name);

    public abstract void Build(Node ui);

    /// <summary>Removes what the scene has created outside of the node `ui`.</summary>
    public virtual void Clear(Node ui)
    {
    }

    /// <summary>Reads a template from the folder of the scenes.</summary>
    internal static Node Read(string file, Node ui)
    {
        List<TemplateProblem> problems = [];
        Node template = Templates.Read(file, Text(file)!, Text, problems);
        foreach (TemplateProblem problem in problems) Log.Error(problem.ToString());
        return template.Copy(ui);

        static string? Text(string key) =>
            new[] { Beside("Scenes", key), Beside("Sheets", key), TemplateScene.SourceOf(key) }.FirstOrDefault(File.Exists) is { } path
                ? File.ReadAllText(path) : null;

        static string Beside(string folder, string key) => Path.Combine(AppContext.BaseDirectory, folder, key + ".ui");
    }
}
