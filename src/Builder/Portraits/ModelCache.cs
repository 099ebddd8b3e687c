/*
 * Maps model names to .glb files once, then loads each model on first request and shares it
 * between threads.
 */
using System.Collections.Concurrent;

namespace Ardo.Builder.Portraits;

/// <summary>The models that earlier steps have made. Each file is read only once.</summary>
public sealed class ModelCache(StepFiles files)
{
    static readonly string[] s_folders = ["pc", "npc", "monster", "wing", "pet", "vehicle", "gimmick"];

    /// <summary>
    /// Folders are merged by file name, so the same name in two of them throws here. Names are
    /// case-sensitive.
    /// </summary>
    readonly Dictionary<string, string> m_paths = s_folders.SelectMany(folder => files.In($"bundle/unit/{folder}", ".glb"))
        .ToDictionary(f => Path.GetFileName(f), StringComparer.Ordinal);
    readonly ConcurrentDictionary<string, ModelGeometry> m_models = new();

    public ModelGeometry? Find(string name) => File(name) is { } file ? m_models.GetOrAdd(file, ModelGeometry.Read) : null;

    public string? File(string name) => m_paths.GetValueOrDefault(name + ".glb");
}
