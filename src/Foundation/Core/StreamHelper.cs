using System.Text;

namespace Ardo.Core;

/// <summary>Lists files and tells their sizes.</summary>
public static class StreamHelper
{
    /// <summary>Every file of a folder, with "/" between names, then those of its folders.</summary>
    public static void AllFilesAction(string pathFolderAbsolute, bool recursively, Action<string> actionFile)
    {
        foreach (string file in Directory.EnumerateFiles(pathFolderAbsolute)) actionFile(file.Replace('\\', '/'));
        if (!recursively) return;
        foreach (string folder in Directory.EnumerateDirectories(pathFolderAbsolute)) AllFilesAction(folder, recursively, actionFile);
    }

    public static void GetAllFilesPath(string pathFolderAbsolute, bool recursively, List<string> pathAbsoluteFiles) =>
        AllFilesAction(pathFolderAbsolute, recursively, pathAbsoluteFiles.Add);

    /// <summary>All but those with one of these extensions, written with or without their dot.</summary>
    public static string[] GetAllFilesPathWithExcept(string pathFolderAbsolute, bool recursively, IEnumerable<string>? exceptExts)
    {
        List<string> files = [];
        GetAllFilesPath(pathFolderAbsolute, recursively, files);
        HashSet<string> skipped = new(GetCuttingExts(exceptExts) ?? [], StringComparer.OrdinalIgnoreCase);
        return [.. files.Where(file => !skipped.Contains(Path.GetExtension(file)))];
    }

    /// <summary>Those with one extension; nothing when there are no files at all.</summary>
    public static string[]? GetAllFilesPathWithCondition(
        string pathFolder, bool recursively, string? conditionExt, IEnumerable<string>? exceptExts)
    {
        if (string.IsNullOrEmpty(conditionExt)) return null;
        string[] files = GetAllFilesPathWithExcept(pathFolder, recursively, exceptExts);
        return files.Length == 0
            ? null
            : [.. files.Where(file => Path.GetExtension(file).Equals(GetCuttingExt(conditionExt), StringComparison.OrdinalIgnoreCase))];
    }

    public static int GetCountAllFiles(string pathFolderAbsolute, bool recursively, IEnumerable<string>? exceptExt) =>
        GetAllFilesPathWithExcept(pathFolderAbsolute, recursively, exceptExt).Length;

    /// <summary>An extension with its dot.</summary>
    public static string GetCuttingExt(string? ext) => string.IsNullOrEmpty(ext) || ext[0] == '.' ? ext ?? "" : "." + ext;

    public static List<string>? GetCuttingExts(IEnumerable<string>? extTable) =>
        extTable?.Select(GetCuttingExt).Where(ext => ext != "").ToList() is { Count: > 0 } exts ? exts : null;

    public static byte[]? GetBytesFromFile(string pathFile)
    {
        if (File.Exists(pathFile)) return File.ReadAllBytes(pathFile);
        Log.Error("GetBytesFromFile (false == existFile) pathFile : " + pathFile);
        return null;
    }

    /// <summary>What the object holds, as JSON.</summary>
    public static byte[]? GetBytesFromObject(object? obj) => obj is null ? null : Encoding.UTF8.GetBytes(Json.Write(obj));

    /// <summary>-1 for a file that does not exist.</summary>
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
