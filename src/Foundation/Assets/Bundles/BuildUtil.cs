using System.Text;

namespace Ardo.Assets;

/// <summary>The fixed names of the patch's files, and small things to do with them.</summary>
public static class BuildUtil
{
    public const string ASSETBUNDLES_NAME = "assetbundles", JSON_NAME = "PatchList.txt", PLATFORM_NAME = "platformData", BUNDLE_LIST = "ABFactoryFileList.json",
        BUILD_VERSION_NAME = "build_version", JSON_EXT = ".json", ASSETBUNDLE_EXT = ConfigData.AssetBundleExpend;

    public static string ROOT_PATH => Device.DataFolder;

    /// <summary>The folder of the downloaded bundles; ends with a slash.</summary>
    public static string LOCAL_PATH => $"{ROOT_PATH}/{ASSETBUNDLES_NAME}/{GetPlatform()}/";

    public static string GetPlatform() => OperatingSystem.IsWindows() ? "standalonewindows64" : "android";

    /// <summary>A dotted version as one number, a byte a part: 1.2.3 and 1.2.3.0 are equal.</summary>
    public static int GetVersionCode(string? version)
    {
        if (string.IsNullOrEmpty(version)) return 0;
        List<int> parts = [.. version.Split('.').Select(int.Parse)];
        if (parts.Count <= 3) parts.Add(0);
        parts.Reverse();
        return parts.Select((part, place) => part << (8 * place)).Aggregate(0, (sum, part) => unchecked(sum + part));
    }

    /// <summary>Replaces a file; its folder is made when missing.</summary>
    public static void WriteToFile(string strPath, string strText)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(strPath)!);
        File.WriteAllText(strPath, strText, new UTF8Encoding(false));
    }

    public static void SaveJsonFile(string path, object data) => WriteToFile(path, Json.Write(data, indented: true));

    public static async Task<string?> ReadTextAsync(string path, CancellationToken cancel = default) =>
        File.Exists(path) ? await File.ReadAllTextAsync(path, cancel) : null;

    /// <summary>None for a missing file.</summary>
    public static T? LoadJsonFile<T>(string path) where T : class => File.Exists(path) ? Json.Read<T>(File.ReadAllText(path)) : null;
}
