using System.Collections;
using System.IO.Compression;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;

namespace Ardo.Builder.Checks;

/// <summary>Loads the compiled game into an assembly context of its own, so that content is checked by the same code that reads it in the game.</summary>
public sealed class CompiledGame
{
    const string ContentVariable = "ARDO_CONTENT";

    static readonly string s_folder = Path.Combine(ProjectFolder.Find("src"), "Client", "bin",
        typeof(CompiledGame).Assembly.GetCustomAttribute<AssemblyConfigurationAttribute>()!.Configuration, "net10.0");

    /// <summary>The content folder is passed in an environment variable, which the whole process shares, so only one instance may load at a time.</summary>
    static readonly Lock s_alone = new();

    readonly MethodInfo m_read, m_readFilm, m_readParticles;
    readonly Type m_problems;
    readonly Assembly m_game, m_foundation;

    /// <param name="made">The step's output folder. An empty content archive is created next to it.</param>
    public CompiledGame(string made)
    {
        if (Files.FirstOrDefault(file => !File.Exists(file)) is { } missing)
            throw new ContentError(missing, 0, "the game isn't built yet: build src/Client first");
        var context = new Context(Files[0]);
        m_game = context.LoadFromAssemblyPath(Files[0]);
        Assembly engine = context.LoadFromAssemblyPath(Files[1]);
        m_foundation = context.LoadFromAssemblyPath(Files[2]);
        m_read = engine.GetType("Ardo.Engine.Templates", throwOnError: true)!.GetMethod("Read")!;
        m_problems = m_read.GetParameters()[^1].ParameterType;
        m_readFilm = engine.GetType("Ardo.Engine.TimelineReader", throwOnError: true)!.GetMethod("Read", [typeof(string), typeof(Action<int, string>)])!;
        m_readParticles = engine.GetType("Ardo.Engine.ParticleEffect", throwOnError: true)!.GetMethod("Parse")!;
        lock (s_alone)
            StartEmpty(made + ".empty", engine.GetType("Ardo.Engine.App", throwOnError: true)!, engine.GetType("Ardo.Engine.LogBook", throwOnError: true)!);
    }

    public static IReadOnlyList<string> Files { get; } = 
        [.. new[] { "Client", "Engine", "Foundation" }.Select(name => Path.Combine(s_folder, $"Ardo.{name}.dll"))];

    /// <summary>Returns the errors that the game finds in a template, each with the file's key and the line.</summary>
    public IEnumerable<(string Key, int Line, string Text)> Read(string key, string text, Func<string, string?> files)
    {
        var problems = (IList)Activator.CreateInstance(m_problems)!;
        m_read.Invoke(null, [key, text, files, problems]);
        return problems.Cast<dynamic>().Select(problem => ((string)problem.File, (int)problem.Line, (string)problem.Text));
    }

    /// <summary>Returns the errors that the game finds in a timeline file.</summary>
    public IReadOnlyList<(int Line, string Text)> ReadFilm(string text)
    {
        List<(int, string)> faults = [];
        m_readFilm.Invoke(null, [text, (Action<int, string>)((line, fault) => faults.Add((line, fault)))]);
        return faults;
    }

    /// <summary>Returns the error that the game finds in a line of a particle effect, or null.</summary>
    public string? ReadParticles(string line)
    {
        try
        {
            m_readParticles.Invoke(null, ["", line]);
            return null;
        }
        catch (TargetInvocationException fault) when (fault.InnerException is FormatException)
        {
            return fault.InnerException.Message;
        }
    }

    /// <summary>Returns the errors that the game finds in a JSON or text file that is packed unchanged.</summary>
    public IEnumerable<(int Line, string Text)> ReadFile(string key, string text) =>
        (IEnumerable<(int, string)>)m_game.GetType("Ardo.DevTools.ContentFileCheck", throwOnError: true)!.GetMethod("Faults")!.Invoke(null, [key, text])!;

    /// <summary>Returns the obsolete component classes, each with the message that names the replacement.</summary>
    public IReadOnlyDictionary<string, string> ObsoleteComponents() =>
        m_foundation.GetTypes().Concat(m_game.GetTypes()).Select(type => (type.Name, type.GetCustomAttribute<ObsoleteAttribute>()?.Message))
            .Where(type => type.Message is not null)
            .ToDictionary(type => type.Name, type => type.Message!);

    /// <summary>Returns the types of the full-screen windows without a title in Ui/Lookups.txt, which would show the default title.</summary>
    public IEnumerable<string> MenusWithoutTitle()
    {
        Type menu = m_foundation.GetType("Ardo.Ui.UIBaseMenuCommon", throwOnError: true)!;
        MethodInfo title = m_foundation.GetType("Ardo.Ui.UIManager", throwOnError: true)!.GetMethod("GetMenuTitle")!;
        object none = title.Invoke(null, [Activator.CreateInstance(title.GetParameters()[0].ParameterType)])!;
        foreach (Type window in m_foundation.GetTypes().Concat(m_game.GetTypes()).Where(type => !type.IsAbstract && type.IsAssignableTo(menu)))
        {
            object type = menu.GetMethod("GetUIType")!.Invoke(RuntimeHelpers.GetUninitializedObject(window), [])!;
            if (none.Equals(title.Invoke(null, [type]))) yield return $"{type}";
        }
    }

    /// <summary>Returns names in the game's code that match nothing in the content, each with the file that has to be corrected.</summary>
    /// <param name="roots">The class of each template's root, by the template's path.</param>
    /// <param name="menu">The entries of the main menu.</param>
    public IEnumerable<(string File, string Text)> WrongNames(IReadOnlyDictionary<string, string> roots, IEnumerable<string> menu) =>
        (IEnumerable<(string, string)>)m_game.GetType("Ardo.DevTools.NameBindingCheck", throwOnError: true)!.GetMethod("Faults")!.Invoke(null, [roots, menu])!;

    /// <summary>
    /// Makes the game use an empty content folder, so that it finds no files of an earlier build, and turns its log output off. The game keeps the archive in
    /// that folder open, so on Windows the archive can't be deleted until the builder ends.
    /// </summary>
    static void StartEmpty(string folder, Type app, Type log)
    {
        string? before = Environment.GetEnvironmentVariable(ContentVariable);
        Directory.CreateDirectory(folder);
        File.Delete(Path.Combine(folder, "builtin.ardo"));
        ZipFile.Open(Path.Combine(folder, "builtin.ardo"), ZipArchiveMode.Create).Dispose();
        Environment.SetEnvironmentVariable(ContentVariable, folder);
        app.GetProperty("ContentFolder")!.GetValue(null);
        Environment.SetEnvironmentVariable(ContentVariable, before);
        log.GetProperty("Output")!.SetValue(app.GetMethod("System")!.MakeGenericMethod(log).Invoke(null, []), null);
    }

    sealed class Context(string program) : AssemblyLoadContext("game")
    {
        readonly AssemblyDependencyResolver m_files = new(program);

        protected override Assembly? Load(AssemblyName name) => m_files.ResolveAssemblyToPath(name) is { } path ? LoadFromAssemblyPath(path) : null;

        protected override nint LoadUnmanagedDll(string name) => m_files.ResolveUnmanagedDllToPath(name) is { } path ? LoadUnmanagedDllFromPath(path) : 0;
    }
}
