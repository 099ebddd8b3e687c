using System.Security.Cryptography;
using System.Text;

namespace Ardo.Builder;

/// <summary>A short text that changes whenever one of some files does.</summary>
public static class Stamp
{
    public static string Of(IEnumerable<string> paths)
    {
        var text = new StringBuilder();
        foreach (string path in paths)
        {
            if (File.Exists(path)) Append(text, new FileInfo(path));
            else if (Directory.Exists(path))
                foreach (FileInfo file in new DirectoryInfo(path).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
                    Append(text, file);
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }

    /// <summary>The code of a step: the folder of its namespace, so that work on one step makes no other one run again.</summary>
    public static string OfCode(Type step)
    {
        string folder = Path.Combine(ProjectFolder.Find("src"), "Builder", step.Namespace!.Split('.')[^1]);
        return Directory.Exists(folder) ? Of([folder]) : step.Module.ModuleVersionId.ToString();
    }

    public static string OfText(IEnumerable<string> lines) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines))));

    private static void Append(StringBuilder text, FileInfo file) =>
        text.Append('\n').Append(file.FullName).Append(' ').Append(file.Length).Append(' ').Append(file.LastWriteTimeUtc.Ticks);
}
