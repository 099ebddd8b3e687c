/*
 * Turns files or texts into one SHA-256 value by first building a text of names and content
 * hashes, and then hashing that text. Names are relative, so the same content in another folder
 * gives the same result.
 */
using System.Security.Cryptography;
using System.Text;

namespace Ardo.Builder;

/// <summary>Computes hashes of files and texts, by which the build detects changes.</summary>
public static class ContentHash
{
    public static string Of(IEnumerable<string> paths)
    {
        var text = new StringBuilder();
        // A path that doesn't exist adds nothing, so creating or deleting a file changes the hash
        // instead of failing. Files of a folder are sorted, because the file system guarantees no
        // order.
        foreach (string path in paths.SelectMany(StepFiles.Expand))
        {
            if (File.Exists(path)) Append(text, path, Path.GetFileName(path));
            else if (Directory.Exists(path))
                foreach (string file in Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                    Append(text, file, Path.GetRelativePath(path, file));
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }

    /// <summary>Returns the hash of files in memory, given by name.</summary>
    public static string Of(IReadOnlyDictionary<string, byte[]> files) =>
        OfText(files.OrderBy(f => f.Key, StringComparer.Ordinal).Select(f => $"{f.Key} {Convert.ToHexString(SHA256.HashData(f.Value))}"));

    /// <summary>
    /// The order of the lines counts, so callers must pass them in a stable one.
    /// </summary>
    public static string OfText(IEnumerable<string> lines) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', lines))));

    static void Append(StringBuilder text, string file, string name) =>
        text.Append('\n').Append(name).Append(' ').Append(Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(file))));
}
