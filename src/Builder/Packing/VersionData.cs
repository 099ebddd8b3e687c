using System.Text.Json;

namespace Ardo.Builder.Packing;

/// <summary>What the builder needs of the version record that comes with the program.</summary>
public sealed record VersionData(string GameVersion, string BundleVersion, string ServerType)
{
    public static VersionData Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<VersionData>(File.ReadAllText(file)) ?? throw new JsonException("it is empty");
        }
        catch (JsonException error)
        {
            throw new ContentError(file, (int)(error.LineNumber ?? -1) + 1, error.Message);
        }
    }
}
