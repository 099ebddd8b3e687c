using System.Globalization;
using Ardo.Schema;

namespace Ardo.Data;

/// <summary>Reads and writes table files in the local authoring folder.</summary>
public static class EditorResourceUtil
{
    public const string META_ROOTPATH = "bundle/meta_data";
    public const string META_DIRECTORY_NAME = "meta_data";
    public const string META_EXTENSION = "bytes";
    public const string META_DATA_EXTENSION = "." + META_EXTENSION;

    const string BUILD_ID_FILE = "/../../dev_tool/meta_excel_release/build_id.txt";

    /// <summary>The build number of the tables; 0 if there is none.</summary>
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

    /// <summary>Returns the path relative to the folder of the tables, with backslashes; "" for a file outside it.</summary>
    public static string GetMetaFilePath(string strFullPath)
    {
        int start = strFullPath.IndexOf(META_DIRECTORY_NAME, StringComparison.Ordinal);
        if (start >= 0) return strFullPath[(start == 0 ? 0 : start + META_DIRECTORY_NAME.Length)..].Replace('/', '\\');
        Log.Error($"not find ardo_meta path {strFullPath}");
        return "";
    }

    /// <summary>Reads a table file. Returns null and logs an error if it can't be opened.</summary>
    public static T? ReadFile<T>(string strPath)
        where T : Record, new()
    {
        using FileStream? file = Open(strPath, FileMode.Open, FileAccess.Read);
        if (file is null) return null;
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return Records.Read<T>(bytes);
    }

    /// <summary>Writes a table file; returns whether that succeeded. With FileMode.Open an existing file's write protection is removed first.</summary>
    public static bool WriteFile(string strPath, Record container, FileMode eMode = FileMode.Create)
    {
        byte[] bytes = container.ToBytes();
        if (eMode == FileMode.Open && File.Exists(strPath)) new FileInfo(strPath).IsReadOnly = false;
        using FileStream? file = Open(strPath, eMode, FileAccess.Write);
        file?.Write(bytes);
        file?.SetLength(file.Position);
        return file is not null;
    }

    /// <summary>
    /// Creates an empty table file beside a source file: "hill.map" and "@trigger.bytes" give "hill@trigger.bytes". Returns null if that fails.
    /// </summary>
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

    /// <summary>Writes an object as indented JSON.</summary>
    public static void SaveTextFile<T>(string strPath, T obj)
        where T : notnull => File.WriteAllText(strPath, Json.Write(obj, indented: true));

    /// <summary>Returns the files of these tables in a folder. Those in subfolders come first.</summary>
    public static IEnumerable<string> GetRecursiveFiles(string strFolder, IReadOnlyCollection<string> listTable) =>
    [
        .. Directory.EnumerateDirectories(strFolder).Order(StringComparer.Ordinal)
            .SelectMany(folder => GetRecursiveFiles(folder, listTable)),
        .. Directory.EnumerateFiles(strFolder, "*" + META_DATA_EXTENSION).Order(StringComparer.Ordinal)
            .Where(file => listTable.Contains(SplitName(file).Table)),
    ];

    /// <summary>Splits a file name of the form "source@table.bytes".</summary>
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
