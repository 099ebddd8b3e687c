using Ardo.Builder.World;

namespace Ardo.Builder.Packing;

/// <summary>Packs the output of all steps, and sources that need no step, into the archives that the game reads.</summary>
public sealed class Packer(string content, string made, string output, IReadOnlyList<BuildStep> steps)
{
    string BuiltIn => Path.Combine(output, "builtin.ardo");

    /// <summary>Whether an earlier run has packed content with which the game can run.</summary>
    public bool HasPacked => File.Exists(BuiltIn);

    /// <summary>Packs the built-in resources that exist so far, so that the game can start before the build is complete.</summary>
    public void PackFirst(TextWriter log) => Own(Path.Combine(output, "first.ardo")).Write(log);

    public void Pack(TextWriter log)
    {
        ArchiveWriter builtin = Own(BuiltIn);
        VersionData version = VersionData.Read(Path.Combine(content, "builtin", "version_data.json"));
        Dictionary<string, int> times = DownloadTimes();
        var tree = new PatchTree(Path.Combine(output, "patch"), version, times);
        ArchiveWriter[] bundles = [.. BundleFolders(times).Select(folder => Bundle(tree, folder))];
        Parallel.ForEach(bundles, archive => archive.Write(log));
        tree.WriteLists(bundles.Where(b => b.Count > 0).Select(b => b.File));
        // Written last, because with this file the content counts as complete, also if the disk is full and the build fails here.
        builtin.Write(log);
    }

    /// <summary>Reads the download time of each folder from downloads.txt.</summary>
    Dictionary<string, int> DownloadTimes()
    {
        string file = Path.Combine(content, "downloads.txt");
        return !File.Exists(file) ? [] : ContentLine.Read(file).ToDictionary(line => line.Word(0), line => line.Word(1) switch
        {
            "later" => PatchTree.Later,
            "never" => PatchTree.Never,
            "split" => PatchTree.Split,
            var other => throw line.Error($"unknown time {other}; use later, never or split"),
        });
    }

    ArchiveWriter Own(string file)
    {
        ArchiveWriter archive = Archive(file);
        AddTree(archive, "builtin", "");
        return archive;
    }

    ArchiveWriter Archive(string file, string? name = null) => new(file, Path.Combine(made, (name ?? Path.GetFileNameWithoutExtension(file)) + ".packed"));

    IEnumerable<string> Roots(string folder) => steps.Select(s => Path.Combine(made, s.Name, folder)).Prepend(Path.Combine(content, folder));

    void AddTree(ArchiveWriter archive, string folder, string prefix)
    {
        foreach (string root in Roots(folder)) archive.AddFolder(root, prefix);
    }

    // Each folder directly below "bundle" becomes one bundle. If the folder is split, each of its sub-folders becomes one instead.
    IEnumerable<string> BundleFolders(Dictionary<string, int> times, string parent = "")
    {
        string[] roots = [.. Roots("bundle/" + parent).Where(Directory.Exists)];
        if (parent != "" && roots.SelectMany(Directory.EnumerateFiles).FirstOrDefault(file => !Path.GetFileName(file).StartsWith('.')) is { } file)
            throw new ContentError(file, 0, $"bundle/{parent} is split, so its files have to be in sub-folders");
        return roots.SelectMany(Directory.EnumerateDirectories).Select(folder => parent + Path.GetFileName(folder)).Distinct().Order(StringComparer.Ordinal)
            .SelectMany(folder => times.GetValueOrDefault(folder) == PatchTree.Split ? BundleFolders(times, folder + "/") : [folder]);
    }

    ArchiveWriter Bundle(PatchTree tree, string folder)
    {
        ArchiveWriter archive = Archive(tree.BundleFile(folder), folder.Replace('/', '.'));
        AddTree(archive, "bundle/" + folder, $"bundle/{folder}/");
        return archive;
    }
}
