using System.Security.Cryptography;
using System.Text;

namespace Ardo.Builder;

/// <summary>A short text that changes whenever one of some files does, or the builder itself.</summary>
public static class Stamp
{
    public static string Of(string root, IEnumerable<string> paths)
    {
        var text = new StringBuilder(typeof(Stamp).Module.ModuleVersionId.ToString());
        foreach (string path in paths)
        {
            string full = Path.Combine(root, path);
            if (File.Exists(full)) Append(text, new FileInfo(full), root);
            else if (Directory.Exists(full))
                foreach (FileInfo file in new DirectoryInfo(full).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
                    Append(text, file, root);
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }

    public static string OfText(IEnumerable<string> lines) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines))));

    private static void Append(StringBuilder text, FileInfo file, string root) =>
        text.Append('\n').Append(Path.GetRelativePath(root, file.FullName)).Append(' ').Append(file.Length).Append(' ').Append(file.LastWriteTimeUtc.Ticks);
}
