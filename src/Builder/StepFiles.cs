using System.Collections.Concurrent;
using System.Text;

namespace Ardo.Builder;

/// <summary>What a step may touch: its sources, and the folder of what it makes ("builtin/…" and "bundle/…" go into archives).</summary>
public sealed class StepFiles(string content, string made, IReadOnlyList<string>? roots = null, BuildCache? shared = null)
{
    readonly ConcurrentDictionary<string, byte> m_written = new(StringComparer.Ordinal);
    readonly ConcurrentQueue<ContentError> m_errors = new();

    public string Content { get; } = content;

    /// <summary>The folder of what it makes.</summary>
    public string Made { get; } = made;

    /// <summary>The sources, then the folders of what earlier steps made.</summary>
    public IReadOnlyList<string> Roots { get; } = roots ?? [content];
    public IReadOnlyCollection<ContentError> Errors => m_errors;

    public string Source(string path) => Path.Combine(Content, path);

    /// <summary>All files of a folder of the sources with that ending, in name order; also those that earlier steps made.</summary>
    public IReadOnlyList<string> In(string folder, string ending) =>
    [
        .. from root in Roots
           let path = Path.Combine(root, folder)
           where Directory.Exists(path)
           from file in Directory.EnumerateFiles(path, "*" + ending, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
           select file,
    ];

    /// <summary>"folder/**/name" means all files of that name below the folder, in name order, and "{one,two}" stands for both.</summary>
    public static IEnumerable<string> Expand(string path) =>
        path.Split('{', '}') is [var start, var choices, var end] ? choices.Split(',').SelectMany(choice => Expand(start + choice + end))
        : path.Split("/**/") is not [var folder, var name] ? [path]
        : Directory.Exists(folder) ? Directory.EnumerateFiles(folder, name, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        : [];

    /// <summary>Notes an error and goes on, so that one run shows them all.</summary>
    public void Report(ContentError error) => m_errors.Enqueue(error);

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>What takes long and depends on less than the whole step does: it is made anew only with another stamp.</summary>
    public void Write(string path, string stamp, Func<byte[]> make) => Write(path, shared?.FetchOrMakePart($"{path} {stamp}", make) ?? make());

    public void Write(string path, byte[] bytes)
    {
        if (!m_written.TryAdd(path, 0)) throw new InvalidOperationException($"{path} is made twice");
        string file = Path.Combine(Made, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // An equal file stays untouched, so that archives and bundles with it stay as they are.
        if (File.Exists(file) && new FileInfo(file).Length == bytes.Length && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes)) return;
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Removes what an earlier run made and this one did not.</summary>
    public void RemoveOld()
    {
        if (!Directory.Exists(Made)) return;
        foreach (string file in Directory.GetFiles(Made, "*", SearchOption.AllDirectories))
            if (!m_written.ContainsKey(Path.GetRelativePath(Made, file).Replace('\\', '/')))
                File.Delete(file);
    }
}
