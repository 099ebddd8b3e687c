using System.Text.Json;

namespace Ardo.Builder.Packing;

/// <summary>The fields of the game's version file that the builder needs.</summary>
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
