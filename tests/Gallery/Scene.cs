namespace Ardo.Gallery;

/// <summary>Something to look at. Each derived class is a scene of the gallery under its own name.</summary>
public abstract class Scene
{
    /// <summary>All scenes by name.</summary>
    public static IReadOnlyList<Scene> All { get; } =
    [
        .. typeof(Scene).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Scene)) && !type.IsAbstract && type.GetConstructor([]) != null)
            .Select(type => (Scene)Activator.CreateInstance(type)!).OrderBy(scene => scene.Name, StringComparer.Ordinal),
        .. WindowScene.Samples,
        .. Scenes.CutScenes.Samples,
    ];

    public virtual string Name => GetType().Name;

    /// <summary>How long it runs before its picture is taken.</summary>
    public virtual float Seconds => 0.5f;

    /// <summary>A scene by name, else a window of the game by its type, else the template of that key or file name.</summary>
    public static Scene? Find(string name) =>
        All.FirstOrDefault(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? WindowScene.Find(name) ?? TemplateScene.Find(name);

    public abstract void Build(Node ui);

    /// <summary>Takes away what it built outside of the stage.</summary>
    public virtual void Clear(Node ui)
    {
    }

    /// <summary>Reads a template that lies beside the scenes.</summary>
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
