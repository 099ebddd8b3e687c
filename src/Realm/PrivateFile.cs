using System.Text;

namespace Ardo.Realm;

/// <summary>Writes files that only their owner may read. A file is replaced as a whole, so that a crash never leaves half a file.</summary>
static class PrivateFile
{
    /// <exception cref="StoreException">The file can't be written, as on a full disk; the message tells the player so.</exception>
    public static void Write(string path, string text)
    {
        string beside = path + ".new";
        try
        {
            File.Delete(beside); // a crash may have left a file that other users can read
            using (FileStream stream = Open(beside))
            {
                stream.Write(Encoding.UTF8.GetBytes(text));
                stream.Flush(true);
            }
            File.Move(beside, path, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw StoreException.Unwritable(Path.GetDirectoryName(path)!, e);
        }
    }

    /// <summary>Creates an empty file that only its owner may read.</summary>
    public static void Create(string path) => Open(path).Dispose();

    static FileStream Open(string path)
    {
        FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }
}
