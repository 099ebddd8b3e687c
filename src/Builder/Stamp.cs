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
            if (File.Exists(path)) Append(text, path, Path.GetFileName(path));
            else if (Directory.Exists(path))
                foreach (string file in Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                    Append(text, file, Path.GetRelativePath(path, file));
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

    private static void Append(StringBuilder text, string file, string name) =>
        text.Append('\n').Append(name).Append(' ').Append(Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))));
}
