/*
 * Reads the tidy.sarif logs that lie in the source folders and fails with a list of the warnings
 * in them. It doesn't compile anything itself, so it sees only what the logs hold.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using Xunit;

namespace Ardo.Generators;

/// <summary>Warnings don't stop a build, but they fail here: unneeded usings, long lines and wrongly styled names.</summary>
public sealed class CompilerWarningTests
{
    [Fact]
    public void TheCompilerHasNoWarnings()
    {
        string root = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(Here())!, "../.."));
        // Depth 2 reaches src/A/B/tidy.sarif, but nothing deeper.
        string[] logs = [.. new[] { "src", "tests", "benchmarks" }.SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "tidy.sarif",
            new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 2 }))];
        // Without this, missing logs would look like a build without warnings.
        Assert.NotEmpty(logs);
        string warnings = string.Join("\n", logs.SelectMany(log => WarningsOf(log, root)));
        Assert.True(warnings == "", warnings);
    }

    static List<string> WarningsOf(string log, string root)
    {
        using JsonDocument said = JsonDocument.Parse(File.ReadAllText(log));
        return [.. said.RootElement.GetProperty("runs").EnumerateArray().SelectMany(run => run.GetProperty("results").EnumerateArray())
            .Where(result => result.GetProperty("level").GetString() == "warning" && !result.TryGetProperty("suppressions", out _))
            .Select(result => $"{PlaceOf(result, root)}: {result.GetProperty("message").GetProperty("text").GetString()}")];
    }

    /// <summary>
    /// Gives the first location as path(line), relative to the root, such as src/A/Bag.cs(12), or ?
    /// for a result without a place.
    /// </summary>
    static string PlaceOf(JsonElement result, string root)
    {
        if (!result.TryGetProperty("locations", out JsonElement places) || places.GetArrayLength() == 0) return "?";
        JsonElement place = places[0].GetProperty("physicalLocation");
        string file = new Uri(place.GetProperty("artifactLocation").GetProperty("uri").GetString()!).LocalPath;
        return $"{Path.GetRelativePath(root, file)}({place.GetProperty("region").GetProperty("startLine").GetInt32()})";
    }

    /// <summary>
    /// The compiler fills in the path of this source file at the call, so call it without an
    /// argument.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => file;
}
