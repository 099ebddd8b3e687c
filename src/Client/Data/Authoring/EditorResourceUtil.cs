using System.Globalization;
using Ardo.Schema;

namespace Ardo.Data;

/// <summary>Table files in an author's own folder.</summary>
public static class EditorResourceUtil
{
    public const string META_ROOTPATH = "bundle/meta_data";
    public const string META_DIRECTORY_NAME = "meta_data";
    public const string META_EXTENSION = "bytes";

    const string BUILD_ID_FILE = "build_id.txt";

    /// <summary>The number of the tables' build; 0 when there is none.</summary>
    public static int Build_id => File.Exists(GetFullPath(BUILD_ID_FILE)) && int.TryParse(File.ReadLines(GetFullPath(BUILD_ID_FILE)).FirstOrDefault(), CultureInfo.InvariantCulture, out int id) ? id : 0;

    public static string GetFullPath(string strPath) => $"{Device.DataFolder}/{META_ROOTPATH}/{strPath}";

    /// <summary>The path below the tables' folder, with backslashes; empty for a file from elsewhere.</summary>
    public static string GetMetaFilePath(string strFullPath)
    {
        int start = strFullPath.IndexOf(META_DIRECTORY_NAME, StringComparison.Ordinal);
        if (start >= 0) return strFullPath[(start + META_DIRECTORY_NAME.Length)..].Replace('/', '\\');
        Log.Error($"{strFullPath} is not in {META_DIRECTORY_NAME}");
        return "";
    }

    /// <summary>Null, and a line in the log, when the file can't be read.</summary>
    public static T? ReadFile<T>(string strPath)
        where T : Record, new() => ReadFile(strPath, new T());

    public static T? ReadFile<T>(string strPath, T container)
        where T : Record
    {
        try
        {
            return Records.Read(File.ReadAllBytes(strPath), container);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{strPath} can't be read: {e.Message}");
            return null;
        }
    }

    public static void WriteFile(string strPath, Record container)
    {
        try
        {
            File.WriteAllBytes(strPath, container.ToBytes());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{strPath} can't be written: {e.Message}");
        }
    }

    /// <summary>The folder's table files of these tables, those of folders in it first.</summary>
    public static IEnumerable<string> GetRecursiveFiles(string strFolder, IReadOnlyCollection<string> listTable) =>
    [
        .. Directory.EnumerateDirectories(strFolder).Order(StringComparer.Ordinal).SelectMany(folder => GetRecursiveFiles(folder, listTable)),
        .. Directory.EnumerateFiles(strFolder, "*." + META_EXTENSION).Order(StringComparer.Ordinal).Where(file => listTable.Contains(SplitName(file).Table)),
    ];

    /// <summary>A file is named by its source and its table: "source@table.bytes".</summary>
    public static (string Source, string Table) SplitName(string strPath)
    {
        string name = Path.GetFileNameWithoutExtension(strPath);
        int at = name.IndexOf('@');
        return at < 1 ? ("", "") : (name[..at], name[(at + 1)..]);
    }
}
