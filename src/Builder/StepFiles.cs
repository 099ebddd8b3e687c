using System.Collections.Concurrent;
using System.Text;

namespace Ardo.Builder;

/// <summary>Gives a build step access to its source files and its output folder. Output below "builtin" and "bundle" goes into the archives.</summary>
public sealed class StepFiles(string content, string made, IReadOnlyList<string>? roots = null, BuildCache? shared = null)
{
    readonly ConcurrentDictionary<string, byte> m_written = new(StringComparer.Ordinal);
    readonly ConcurrentQueue<ContentError> m_errors = new();

    public string Content { get; } = content;

    /// <summary>The folder for the step's output.</summary>
    public string Made { get; } = made;

    /// <summary>The folders in which source files are searched: the content folder, then the output folders of earlier steps.</summary>
    public IReadOnlyList<string> Roots { get; } = roots ?? [content];
    public IReadOnlyCollection<ContentError> Errors => m_errors;

    public string Source(string path) => Path.Combine(Content, path);

    /// <summary>Returns the files below a folder whose names have the given ending, sorted by name, including the output of earlier steps.</summary>
    public IReadOnlyList<string> In(string folder, string ending) =>
    [
        .. from root in Roots
           let path = Path.Combine(root, folder)
           where Directory.Exists(path)
           from file in Directory.EnumerateFiles(path, "*" + ending, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
           select file,
    ];

    /// <summary>
    /// Expands a path. "folder/**/name" stands for all files of that name below the folder, sorted by name; "{one,two}" stands for both alternatives.
    /// </summary>
    public static IEnumerable<string> Expand(string path) =>
        path.Split('{', '}') is [var start, var choices, var end] ? choices.Split(',').SelectMany(choice => Expand(start + choice + end))
        : path.Split("/**/") is not [var folder, var name] ? [path]
        : Directory.Exists(folder) ? Directory.EnumerateFiles(folder, name, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : [];

    /// <summary>Records an error without stopping the step, so that one build shows all errors.</summary>
    public void Report(ContentError error) => m_errors.Enqueue(error);

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Writes a file that is slow to make. While "stamp", a hash of what the file depends on, is unchanged, the file is taken from the cache, even if other
    /// sources of the step have changed.
    /// </summary>
    public void Write(string path, string stamp, Func<byte[]> make) => Write(path, shared?.FetchOrMakePart($"{path} {stamp}", make) ?? make());

    public void Write(string path, byte[] bytes)
    {
        if (!m_written.TryAdd(path, 0)) throw new InvalidOperationException($"{path} is made twice");
        string file = Path.Combine(Made, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // An unchanged file keeps its time stamp, so that the archives that contain it stay unchanged, too.
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) return;
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Deletes the files that an earlier run made and this run did not.</summary>
    public void RemoveOld()
    {
        if (!Directory.Exists(Made)) return;
        foreach (string file in Directory.GetFiles(Made, "*", SearchOption.AllDirectories))
            if (!m_written.ContainsKey(Path.GetRelativePath(Made, file).Replace('\\', '/')))
                File.Delete(file);
    }
}
