using System.Text;

namespace Ardo.Assets;

/// <summary>File names and helper functions for patching.</summary>
public static partial class BuildUtil
{
    public const string ASSETBUNDLES_NAME = "assetbundles", JSON_NAME = "PatchList.txt", PLATFORM_NAME = "platformData", BUNDLE_LIST = "ABFactoryFileList.json",
        BUILD_VERSION_NAME = "build_version", JSON_EXT = ".json", OTHERFILE_PATH = "OtherFile", ASSETBUNDLE_EXT = ConfigData.AssetBundleExpend;

    public static string ROOT_PATH => Device.DataFolder;

    /// <summary>The folder of the downloaded bundles, with a slash at the end.</summary>
    public static string LOCAL_PATH => $"{ROOT_PATH}/{ASSETBUNDLES_NAME}/{GetPlatform()}/";

    public static string GetPlatform() => OperatingSystem.IsWindows() ? "standalonewindows64" : "android";

    /// <summary>Converts a version such as "1.2.3" to a number with one byte per part, so that versions can be compared. "1.2.3" equals "1.2.3.0".</summary>
    public static int GetVersionCode(string? version)
    {
        if (string.IsNullOrEmpty(version)) return 0;
        List<int> parts = [.. version.Split('.').Select(int.Parse)];
        if (parts.Count <= 3) parts.Add(0);
        parts.Reverse();
        return parts.Select((part, place) => part << (8 * place)).Aggregate(0, (sum, part) => unchecked(sum + part));
    }

    /// <summary>Writes a text file, replacing an existing one. Creates the folder if necessary.</summary>
    public static void WriteToFile(string strPath, string strText)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(strPath)!);
        File.WriteAllText(strPath, strText, new UTF8Encoding(false));
    }

    public static void SaveJsonFile(string path, object data) => WriteToFile(path, Json.Write(data, indented: true));

    /// <summary>Writes a file, and creates its folder if necessary. Returns false if that fails.</summary>
    public static async Task<bool> WriteBinaryAsync(string filePath, byte[] data)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(filePath)!);
            await File.WriteAllBytesAsync(filePath, data);
            return true;
        }
        catch (Exception e)
        {
            Debug.Log("[test] WriteBinaryAsync : ", e);
            return false;
        }
    }

    public static async Task<string?> ReadTextAsync(string path, CancellationToken cancel = default) =>
        File.Exists(path) ? await File.ReadAllTextAsync(path, cancel) : null;

    /// <summary>Reads a JSON file; null if it is missing.</summary>
    public static T? LoadJsonFile<T>(string path) where T : class => File.Exists(path) ? Json.Read<T>(File.ReadAllText(path)) : null;

    public static async Task<T?> LoadJsonFileAsync<T>(string path) where T : class => await ReadTextAsync(path) is { } text ? Json.Read<T>(text) : null;
}
