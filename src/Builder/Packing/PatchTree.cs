using System.Text.Json;

namespace Ardo.Builder.Packing;

/// <summary>Writes the folder that the patch server serves: the bundles, and the lists that tell a client what to download.</summary>
public sealed class PatchTree
{
    /// <summary>The times at which bundles are downloaded: before the game starts, after that, and not at all.</summary>
    public const int First = 0, Later = 1, Never = 2;

    /// <summary>Takes the place of a download time for a folder whose sub-folders are separate bundles.</summary>
    public const int Split = -1;

    const string Group = "ardo";
    static readonly JsonSerializerOptions s_indented = new() { WriteIndented = true };

    readonly string m_root;
    readonly VersionData m_version;
    readonly IReadOnlyDictionary<string, int> m_times;

    /// <param name="times">When each folder is downloaded; First for those that are missing.</param>
    public PatchTree(string root, VersionData version, IReadOnlyDictionary<string, int> times)
    {
        m_times = times;
        string platform = OperatingSystem.IsWindows() ? "standalonewindows64" : "android";
        m_root = Path.Combine(root, version.ServerType, "assetbundles", "output", platform);
        m_version = version;
    }

    public string BundleFile(string folder) => Path.Combine(m_root, "out", "bundle", folder + ".ardo");

    public void WriteLists(IEnumerable<string> bundles)
    {
        string[] files = [.. bundles];
        RemoveOthers(files);
        Write("build_version.json", new { BuildVersion = m_version.GameVersion, m_version.BundleVersion, PatchUrl = "" });
        Write("patchdata/ABFactoryFileList.json", FolderList(files));
        Write("patchdata/PatchList.txt", PatchList(files));
        Write("patchdata/platformData", new { AssetBundleManifest = files.Select(Name) });
    }

    string Name(string bundle) => Path.GetRelativePath(Path.Combine(m_root, "out"), bundle).Replace('\\', '/');

    /// <summary>Returns the folder of a bundle, relative to "bundle".</summary>
    string FolderOf(string bundle) => Path.ChangeExtension(Name(bundle), null)["bundle/".Length..];

    int TimeOf(string file) => m_times.GetValueOrDefault(FolderOf(file), First);

    // There is one tag for each download time. The game takes the first folder in the list that an asset's path contains, so "box_old/small" must come before
    // "box".
    object FolderList(string[] files) => new
    {
        RootPath = files.Select(FolderOf).Concat(m_times.Where(folder => folder.Value == Split).Select(folder => folder.Key))
            .OrderDescending(StringComparer.Ordinal).Select(folder => (Path: folder, Time: m_times.GetValueOrDefault(folder, First))).Select(folder => new
            {
                path = folder.Path, parent = folder.Path[..Math.Max(folder.Path.LastIndexOf('/'), 0)], tagIndex = Math.Max(folder.Time, First),
                depth = folder.Path.Count(sign => sign == '/'), isExclude = folder.Time == Never, isRoot = folder.Time == Split,
                isFoldout = folder.Time == Split, isShow = true,
            }),
        Tags = new[] { "first", "later", "never" },
        Groups = new[]
        {
            new
            {
                groupName = Group,
                GroupTags = new[] { First, Later, Never }.Select(time => new { type = time, tags = new[] { time } }),
            },
        },
    };

    object PatchList(string[] files) => new
    {
        RevisionSVN = 1L,
        ResourceVersion = 1L,
        VersionStamp = m_version.BundleVersion,
        GroupName = Group,
        PreData = Entries(files, First),
        Data = Entries(files, Later),
        OtherData = Array.Empty<object>(),
    };

    object[] Entries(string[] files, int time) => [.. files.Where(file => TimeOf(file) == time).AsParallel().AsOrdered().Select(Entry)];

    // The revision is derived from the checksum, so no counter has to be stored, and all machines get the same revision.
    object Entry(string file)
    {
        string checksum = BlockChecksum.Of(file);
        return new
        {
            AssetBundle = Name(file),
            Hash = checksum,
            CheckSum = checksum,
            Revision = Convert.ToInt64(checksum[..7], 16) + 1,
            FileSize = new FileInfo(file).Length,
        };
    }

    void RemoveOthers(string[] files)
    {
        string folder = Path.Combine(m_root, "out", "bundle");
        if (!Directory.Exists(folder)) return;
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Except(files)) File.Delete(file);
    }

    void Write(string name, object record)
    {
        string file = Path.Combine(m_root, name), text = JsonSerializer.Serialize(record, s_indented);
        if (File.Exists(file) && File.ReadAllText(file) == text) return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
