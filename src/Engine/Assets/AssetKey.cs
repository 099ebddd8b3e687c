namespace Ardo.Engine;

/// <summary>Normalises asset keys: case, the direction of slashes and white space at the ends don't matter.</summary>
static class AssetKey
{
    const string Folder = "assets/";

    /// <summary>Returns the name of the archive entry for a key.</summary>
    public static string EntryOf(string key)
    {
        string plain = key.Trim().Replace('\\', '/').ToLowerInvariant();
        return plain.StartsWith(Folder, StringComparison.Ordinal) ? plain : Folder + plain;
    }

    /// <summary>Returns the file name without folder and extension.</summary>
    public static string NameOf(string path) => Path.GetFileNameWithoutExtension(path.Trim().Replace('\\', '/'));
}
