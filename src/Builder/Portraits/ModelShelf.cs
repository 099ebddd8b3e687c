/*
 * Finds .glb files by name like ModelCache, but loads them as PaintedModel and keeps one result
 * for each path.
 */
using System.Collections.Concurrent;

namespace Ardo.Builder.Portraits;

/// <summary>The models that other steps have made, each read once.</summary>
public sealed class ModelShelf(StepFiles files)
{
    /// <summary>
    /// Runs once, on construction. A file name that occurs in two folders makes ToDictionary throw.
    /// </summary>
    private readonly Dictionary<string, string> _paths = new[] { "pc", "npc", "monster", "wing", "pet", "vehicle", "gimmick" }.SelectMany(folder => files.In($"bundle/unit/{folder}", ".glb"))
        .ToDictionary(f => Path.GetFileName(f), StringComparer.Ordinal);
    private readonly ConcurrentDictionary<string, PaintedModel> _models = new();

    public PaintedModel? Find(string name) => File(name) is { } file ? _models.GetOrAdd(file, PaintedModel.Read) : null;

    public string? File(string name) => _paths.GetValueOrDefault(name + ".glb");
}
