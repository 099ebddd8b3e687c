using System.Text;

namespace Ardo.Core;

/// <summary>Functions for listing files and reading their sizes.</summary>
public static class StreamHelper
{
    /// <summary>Calls an action for each file in a folder, and optionally in its subfolders. Paths have "/" as separator.</summary>
    public static void AllFilesAction(string pathFolderAbsolute, bool recursively, Action<string> actionFile)
    {
        foreach (string file in Directory.EnumerateFiles(pathFolderAbsolute)) actionFile(file.Replace('\\', '/'));
        if (!recursively) return;
        foreach (string folder in Directory.EnumerateDirectories(pathFolderAbsolute)) AllFilesAction(folder, recursively, actionFile);
    }

    public static void GetAllFilesPath(string pathFolderAbsolute, bool recursively, List<string> pathAbsoluteFiles) =>
        AllFilesAction(pathFolderAbsolute, recursively, pathAbsoluteFiles.Add);

    /// <summary>Returns the paths of all files except those with certain extensions, which may be given with or without dot.</summary>
    public static string[] GetAllFilesPathWithExcept(string pathFolderAbsolute, bool recursively, IEnumerable<string>? exceptExts)
    {
        List<string> files = [];
        GetAllFilesPath(pathFolderAbsolute, recursively, files);
        HashSet<string> skipped = new(GetCuttingExts(exceptExts) ?? [], StringComparer.OrdinalIgnoreCase);
        return [.. files.Where(file => !skipped.Contains(Path.GetExtension(file)))];
    }

    /// <summary>Returns the paths of the files with the extension conditionExt; null if conditionExt is empty or the folder contains no files.</summary>
    public static string[]? GetAllFilesPathWithCondition(
        string pathFolder, bool recursively, string? conditionExt, IEnumerable<string>? exceptExts)
    {
        if (string.IsNullOrEmpty(conditionExt)) return null;
        string[] files = GetAllFilesPathWithExcept(pathFolder, recursively, exceptExts);
        return files.Length == 0
            ? null
            : [.. files.Where(file => Path.GetExtension(file).Equals(GetCuttingExt(conditionExt), StringComparison.OrdinalIgnoreCase))];
    }

    /// <summary>Counts the files. The skipped extensions are given without a dot.</summary>
    public static int GetCountAllFiles(string pathFolderAbsolute, bool recursively, IEnumerable<string>? exceptExt)
    {
        List<string> files = [];
        GetAllFilesPath(pathFolderAbsolute, recursively, files);
        return files.Count(file => Path.GetExtension(file) is not ['.', .. var ext] || exceptExt?.Contains(ext, StringComparer.OrdinalIgnoreCase) != true);
    }

    /// <summary>Returns the extension with a leading dot.</summary>
    public static string GetCuttingExt(string? ext) => string.IsNullOrEmpty(ext) || ext[0] == '.' ? ext ?? "" : "." + ext;

    public static List<string>? GetCuttingExts(IEnumerable<string>? extTable) =>
        extTable?.Select(GetCuttingExt).Where(ext => ext != "").ToList() is { Count: > 0 } exts ? exts : null;

    public static byte[]? GetBytesFromFile(string pathFile)
    {
        if (File.Exists(pathFile)) return File.ReadAllBytes(pathFile);
        Log.Error("GetBytesFromFile (false == existFile) pathFile : " + pathFile);
        return null;
    }

    /// <summary>Returns the object as JSON in UTF-8.</summary>
    public static byte[]? GetBytesFromObject(object? obj) => obj is null ? null : Encoding.UTF8.GetBytes(Json.Write(obj));

    /// <summary>Returns a file's size in bytes; −1 if it doesn't exist.</summary>
    public static long GetFileSizeByte(string pathFile)
    {
        if (File.Exists(pathFile)) return new FileInfo(pathFile).Length;
        Log.Error("StreamHelper.GetFileSizeByte Path not found : " + pathFile);
        return -1;
    }

    public static long GetFileSizeKilloByte(string pathFile) => (long)ByteToKillo(GetFileSizeByte(pathFile));

    public static long GetFileSizeMegaByte(string pathFile) => (long)ByteToMega(GetFileSizeByte(pathFile));

    public static double ByteToKillo(long numByte) => numByte / 1024.0;

    public static double ByteToMega(long numByte) => numByte / 1_048_576.0;
}
