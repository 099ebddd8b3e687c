namespace Ardo.Engine;

/// <summary>How assets are named: case, the direction of slashes and blanks at the ends do not matter.</summary>
static class AssetKey
{
    const string Folder = "assets/";

    /// <summary>The name under which archives list a key.</summary>
    public static string EntryOf(string key)
    {
        string plain = key.Trim().Replace('\\', '/').ToLowerInvariant();
        return plain.StartsWith(Folder, StringComparison.Ordinal) ? plain : Folder + plain;
    }

    /// <summary>The name without folder and ending.</summary>
    public static string NameOf(string path) => Path.GetFileNameWithoutExtension(path.Trim().Replace('\\', '/'));
}
