/*
 * Gives tests a project of their own on disk: Write and Delete change its sources, Build runs the
 * steps, and the path methods find the results. Successive builds of one instance share the output
 * and cache folders, so a test can check what a second build does anew or leaves alone.
 */
using System.IO.Compression;

namespace Ardo.Builder.Tests;

/// <summary>A temporary folder with the content of a small project, and the result of building it with a few steps.</summary>
public sealed class ContentFolder : IDisposable
{
    readonly string m_root = Directory.CreateTempSubdirectory("ardo-content-").FullName;

    /// <summary>
    /// The version file is present from the start, and its ServerType TEST is the folder name in
    /// PatchFolder.
    /// </summary>
    public ContentFolder() =>
        Write("builtin/version_data.json", """{ "GameVersion": "1.2.3", "BundleVersion": "1.2.4", "ServerType": "TEST" }""");

    public string Log { get; private set; } = "";
    public string PatchFolder =>
        Path.Combine(m_root, "out", "patch", "TEST", "assetbundles", "output", OperatingSystem.IsWindows() ? "standalonewindows64" : "android");

    public string Write(string path, string text)
    {
        string file = Path.Combine(m_root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }

    public void Delete(string path) => File.Delete(Path.Combine(m_root, "content", path));

    /// <summary>
    /// Replaces Log, so after a second build only that build's messages are left.
    /// </summary>
    public bool Build(params BuildStep[] steps)
    {
        using var log = new StringWriter();
        bool fine = new ContentBuild(Path.Combine(m_root, "content"), Path.Combine(m_root, "out"), steps,
            new BuildCache(Path.Combine(m_root, "shared"))).Run(log);
        Log = log.ToString();
        return fine;
    }

    /// <summary>Returns the path of a file that a build step has created.</summary>
    public string Made(string path) => Path.Combine(m_root, "made-out", path);

    /// <summary>
    /// Only "builtin" and "first" lie directly in the output folder; another name is taken for a
    /// bundle in the patch folder. The caller disposes the archive.
    /// </summary>
    public ZipArchive Open(string archive) => ZipFile.OpenRead(archive is "builtin" or "first" ? Archive(archive) : Bundle(archive));

    public string Archive(string name) => Path.Combine(m_root, "out", name + ".ardo");

    public string Bundle(string name) => Path.Combine(PatchFolder, "out", "bundle", name + ".ardo");

    public void Dispose() => Directory.Delete(m_root, true);
}
