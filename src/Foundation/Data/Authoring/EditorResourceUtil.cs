using System.Globalization;
using Ardo.Schema;

namespace Ardo.Data;

/// <summary>Table files in an author's own folder.</summary>
public static class EditorResourceUtil
{
    public const string META_ROOTPATH = "bundle/meta_data";
    public const string META_DIRECTORY_NAME = "meta_data";
    public const string META_EXTENSION = "bytes";
    public const string META_DATA_EXTENSION = "." + META_EXTENSION;

    const string BUILD_ID_FILE = "/../../dev_tool/meta_excel_release/build_id.txt";

    /// <summary>The number of the tables' build; 0 when there is none.</summary>
    public static int Build_id
    {
        get
        {
            string file = Device.DataFolder + BUILD_ID_FILE;
            return File.Exists(file) && int.TryParse(File.ReadLines(file).FirstOrDefault(), CultureInfo.InvariantCulture, out int id)
                ? id : 0;
        }
    }

    public static string GetFullPath(string strPath) => $"{Device.DataFolder}/{META_ROOTPATH}/{strPath}";

    /// <summary>The path below the tables' folder, with backslashes; empty for a file from elsewhere.</summary>
    public static string GetMetaFilePath(string strFullPath)
    {
        int start = strFullPath.IndexOf(META_DIRECTORY_NAME, StringComparison.Ordinal);
        if (start >= 0) return strFullPath[(start == 0 ? 0 : start + META_DIRECTORY_NAME.Length)..].Replace('/', '\\');
        Log.Error($"not find ardo_meta path {strFullPath}");
        return "";
    }

    /// <summary>Null, and a line in the log, when the file can't be opened.</summary>
    public static T? ReadFile<T>(string strPath)
        where T : Record, new()
    {
        using FileStream? file = Open(strPath, FileMode.Open, FileAccess.Read);
        if (file is null) return null;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return Records.Read<T>(bytes);
    }

    /// <summary>Whether it was written. A file that is opened may have been write-protected; nothing of its old content stays.</summary>
    public static bool WriteFile(string strPath, Record container, FileMode eMode = FileMode.Create)
    {
        byte[] bytes = container.ToBytes();
        if (eMode == FileMode.Open && File.Exists(strPath)) new FileInfo(strPath).IsReadOnly = false;
        using FileStream? file = Open(strPath, eMode, FileAccess.Write);
        file?.Write(bytes);
        file?.SetLength(file.Position);
        return file is not null;
    }

    /// <summary>Begins an empty table beside a file of the author's: "hill.map" and "@trigger.bytes" make "hill@trigger.bytes".</summary>
    public static T? CreateFile<T>(string strPath, string strMetaFileName)
        where T : Record, new()
    {
        bool named = strPath.EndsWith(strMetaFileName, StringComparison.Ordinal);
        string file = named ? strPath : ThriftUtil.GetDirPath(strPath) + Path.GetFileNameWithoutExtension(strPath) + strMetaFileName;
        T container = new();
        if (WriteFile(file, container)) return container;
        Log.Error($"[{file}] path cannot create file!!");
        return null;
    }

    /// <summary>Writes an object as JSON, for people to read.</summary>
    public static void SaveTextFile<T>(string strPath, T obj)
        where T : notnull => File.WriteAllText(strPath, Json.Write(obj, indented: true));

    /// <summary>The folder's table files of these tables, those of folders in it first.</summary>
    public static IEnumerable<string> GetRecursiveFiles(string strFolder, IReadOnlyCollection<string> listTable) =>
    [
        .. Directory.EnumerateDirectories(strFolder).Order(StringComparer.Ordinal)
            .SelectMany(folder => GetRecursiveFiles(folder, listTable)),
        .. Directory.EnumerateFiles(strFolder, "*" + META_DATA_EXTENSION).Order(StringComparer.Ordinal)
            .Where(file => listTable.Contains(SplitName(file).Table)),
    ];

    /// <summary>A file is named by its source and its table: "source@table.bytes".</summary>
    public static (string Source, string Table) SplitName(string strPath)
    {
        string name = Path.GetFileNameWithoutExtension(strPath);
        int at = name.IndexOf('@');
        return at < 1 ? ("", "") : (name[..at], name[(at + 1)..]);
    }

    static FileStream? Open(string strPath, FileMode eMode, FileAccess eAccess)
    {
        try
        {
            return File.Open(strPath, eMode, eAccess);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[{strPath}] path cannot open file!!\nIf meta server or editor is open, please close the meta server or editor!!");
            return null;
        }
    }
}
