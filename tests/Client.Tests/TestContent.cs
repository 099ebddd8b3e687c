/*
 * Packs the content folders into zip archives in a temporary folder and points the environment
 * variable ARDO_CONTENT at it. Pack runs by itself as a module initializer, before other code of
 * the test assembly. Patch relies on the archives that Pack has made and puts the bundles where
 * downloaded ones would lie.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using Ardo.Assets;

namespace Ardo;

/// <summary>The project's templates and texts, packed for the tests as the content builder packs them.</summary>
static class TestContent
{
    /// <summary>The root folder of the source tree.</summary>
    public static string Project { get; } = FindProject();

    static string Packed { get; } = Directory.CreateTempSubdirectory("ardo").FullName;

    [ModuleInitializer]
    public static void Pack()
    {
        // Registered before anything is packed, so the folder is also removed when packing fails
        // and the process ends.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(Packed, recursive: true);
        Pack(Path.Combine(Project, "content/builtin"), "builtin", "");
        foreach (string folder in Directory.EnumerateDirectories(Path.Combine(Project, "content/bundle")))
            Pack(folder, "bundle/" + Path.GetFileName(folder), $"bundle/{Path.GetFileName(folder)}/");
        Environment.SetEnvironmentVariable("ARDO_CONTENT", Packed);
    }

    /// <summary>Copies the bundles to where the patcher downloads them, and registers them.</summary>
    public static void Patch()
    {
        BuildUtil.SaveJsonFile(ABFactoryListManager.GetAssetListPath(), new ABFactoryFileList { RootPath = [new() { path = "" }] });
        string[] bundles = [.. Directory.EnumerateFiles(Path.Combine(Packed, "bundle")).Select(file => "bundle/" + Path.GetFileName(file))];
        // LOCAL_PATH is joined with a plain +, so it has to end with a separator.
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        // File.Copy throws if the target exists, so each call needs a local folder without these
        // bundles.
        foreach (string bundle in bundles) File.Copy(Path.Combine(Packed, bundle), BuildUtil.LOCAL_PATH + bundle);
        ABFactoryLoadManager.AddBundleNames(bundles);
    }

    static void Pack(string folder, string name, string prefix)
    {
        string packed = Path.Combine(Packed, name + ".ardo");
        Directory.CreateDirectory(Path.GetDirectoryName(packed)!);
        using ZipArchive archive = ZipFile.Open(packed, ZipArchiveMode.Create);
        // Sorting by ordinal value makes the order of entries independent of the file system.
        // Paths become lower case with forward slashes: Icon/A.png in bundle/ui is stored as
        // assets/bundle/ui/icon/a.png.
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            archive.CreateEntryFromFile(file, "assets/" + prefix + Path.GetRelativePath(folder, file).Replace('\\', '/').ToLowerInvariant());
    }

    static string FindProject()
    {
        // Climbs from the test binaries until a folder contains Ardo.slnx. Outside the source tree
        // the climb ends in null, and Path.Combine throws.
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Ardo.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
