using Ardo.Assets;

namespace Ardo.Data;

// Lists the table files. Their names have the form "source@table". Files with actions are loaded with the zones that need them.
public sealed partial class MetaTable
{
    public const string META_TABLE_PATH = "meta_data";
    public const string TEXT_FILE_EXTENSION = ".bytes";

    /// <summary>Extension of the authoring tool's additional files, which are ignored.</summary>
    public const string EXCLUSION_EXTENSION = ".meta";

    /// <summary>Adds the table files of a bundle folder, in loading order.</summary>
    public static void LoadFileList(string strFolder, List<string> listFile, bool bLoadAllAction)
    {
        Debug.Log("[test] LoadFileListFromBundle Start");
        listFile.AddRange(
            LoadFileListFromBundle(ConfigData.BundleRootPath + strFolder).Where(path => bLoadAllAction || !checkActionMeta(path)));
    }

    /// <summary>Adds the table files of a local authoring folder, those in subfolders first.</summary>
    public static void RecursiveLoadDir(string strFolder, List<string> listFile, bool bLoadAllAction)
    {
        string folder = $"{Device.DataFolder}/bundle/{strFolder}";
        if (!Directory.Exists(folder))
        {
            Log.Error($"meta table load error!! {strFolder} is miss path");
            return;
        }
        foreach (string inner in Names(Directory.EnumerateDirectories(folder)))
            RecursiveLoadDir($"{strFolder}/{inner}", listFile, bLoadAllAction);
        listFile.AddRange(
            from name in Names(Directory.EnumerateFiles(folder))
            where name.Contains(TEXT_FILE_EXTENSION, StringComparison.Ordinal)
                && !name.Contains(EXCLUSION_EXTENSION, StringComparison.Ordinal)
            where bLoadAllAction || !checkActionMeta(name)
            select $"{folder}/{name}");

        static IEnumerable<string> Names(IEnumerable<string> paths) =>
            paths.Select(Util.FileNameFromPath).Order(StringComparer.Ordinal);
    }

    static bool checkActionMeta(string strFile) =>
        strFile.IndexOf('@') is > 0 and int at && strFile[at..].Replace(TEXT_FILE_EXTENSION, "") == "@action";

    static IEnumerable<string> LoadFileListFromBundle(string strBundleFolder)
    {
        if (AssetBundleManager.LoadAsset<DataAsset>($"{strBundleFolder}/list") is not { } list)
        {
            Log.Warning("table list is null!!");
            yield break;
        }
        foreach (string line in list.Text.Replace('\\', '/').Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            int start = line.IndexOf(strBundleFolder, StringComparison.Ordinal);
            int end = line.LastIndexOf(TEXT_FILE_EXTENSION, StringComparison.Ordinal);
            if (start >= 0 && end > start) yield return line[start..end];
        }
    }
}
