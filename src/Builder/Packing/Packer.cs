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
        var tree = new PatchTree(Path.Combine(output, "patch"), version, DownloadTimes());
        ArchiveWriter[] bundles = [.. BundleFolders().Select(folder => Bundle(tree, folder))];
        Parallel.ForEach(bundles, archive => archive.Write(log));
        tree.WriteLists(bundles.Where(b => b.Count > 0).Select(b => b.File));
        // Written last, because with this file the content counts as complete, also if the disk is full and the build fails here.
        builtin.Write(log);
    }

    /// <summary>Reads when players download each folder.</summary>
    Dictionary<string, int> DownloadTimes()
    {
        string file = Path.Combine(content, "downloads.txt");
        return !File.Exists(file) ? [] : ContentLine.Read(file).ToDictionary(line => line.Word(0), line => line.Word(1) switch
        {
            "later" => PatchTree.Later,
            "never" => PatchTree.Never,
            var other => throw line.Error($"unknown time {other}; use later or never"),
        });
    }

    ArchiveWriter Own(string file)
    {
        ArchiveWriter archive = Archive(file);
        AddTree(archive, "builtin", "");
        return archive;
    }

    ArchiveWriter Archive(string file) => new(file, Path.Combine(made, Path.GetFileNameWithoutExtension(file) + ".packed"));

    IEnumerable<string> Roots(string folder) => steps.Select(s => Path.Combine(made, s.Name, folder)).Prepend(Path.Combine(content, folder));

    void AddTree(ArchiveWriter archive, string folder, string prefix)
    {
        foreach (string root in Roots(folder)) archive.AddFolder(root, prefix);
    }

    // Each folder directly below "bundle" becomes one bundle.
    IEnumerable<string> BundleFolders() =>
        Roots("bundle").Where(Directory.Exists).SelectMany(Directory.EnumerateDirectories).Select(f => Path.GetFileName(f)).Distinct()
            .Order(StringComparer.Ordinal);

    ArchiveWriter Bundle(PatchTree tree, string folder)
    {
        ArchiveWriter archive = Archive(tree.BundleFile(folder));
        AddTree(archive, "bundle/" + folder, $"bundle/{folder}/");
        return archive;
    }
}
