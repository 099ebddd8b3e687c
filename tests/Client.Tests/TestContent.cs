using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Ardo;

/// <summary>The project's templates and texts, packed for the tests as the content builder packs them.</summary>
static class TestContent
{
    /// <summary>The root of the sources.</summary>
    public static string Project { get; } = FindProject();

    [ModuleInitializer]
    public static void Pack()
    {
        string folder = Directory.CreateTempSubdirectory("ardo").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        using (ZipArchive archive = ZipFile.Open(Path.Combine(folder, "builtin.ardo"), ZipArchiveMode.Create))
        {
            Add(archive, "content/builtin", "");
            Add(archive, "content/bundle", "bundle/");
        }
        Environment.SetEnvironmentVariable("ARDO_CONTENT", folder);
    }

    static void Add(ZipArchive archive, string source, string prefix)
    {
        string root = Path.Combine(Project, source);
        foreach (string file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            archive.CreateEntryFromFile(file, "assets/" + prefix + Path.GetRelativePath(root, file).Replace('\\', '/').ToLowerInvariant());
    }

    static string FindProject()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Ardo.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
