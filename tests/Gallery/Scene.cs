namespace Ardo.Gallery;

/// <summary>Something to look at. Each derived class is a scene of the gallery under its own name.</summary>
public abstract class Scene
{
    /// <summary>All scenes by name.</summary>
    public static IReadOnlyList<Scene> All { get; } =
    [
        .. typeof(Scene).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Scene)) && !type.IsAbstract && type.GetConstructor([]) != null)
            .Select(type => (Scene)Activator.CreateInstance(type)!).OrderBy(scene => scene.Name, StringComparer.Ordinal),
    ];

    public virtual string Name => GetType().Name;

    /// <summary>How long it runs before its picture is taken.</summary>
    public virtual float Seconds => 0.5f;

    /// <summary>A scene by name, else a window of the game by its type, else the template of that key or file name.</summary>
    public static Scene? Find(string name) =>
        All.FirstOrDefault(scene => scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? WindowScene.Find(name) ?? TemplateScene.Find(name);

    public abstract void Build(Node ui);

    /// <summary>Reads a template that lies beside the scenes.</summary>
    private protected static Node Read(string file, Node ui)
    {
        List<TemplateProblem> problems = [];
        Node template = Templates.Read(file, File.ReadAllText(PathOf(file)), key => File.Exists(PathOf(key)) ? File.ReadAllText(PathOf(key)) : null, problems);
        foreach (TemplateProblem problem in problems) Log.Error(problem.ToString());
        return template.Copy(ui);

        static string PathOf(string key) => Path.Combine(AppContext.BaseDirectory, "Scenes", key + ".ui");
    }
}
