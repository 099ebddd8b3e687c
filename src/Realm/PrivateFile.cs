using System.Text;

namespace Ardo.Realm;

/// <summary>Files that only their owner may read, and that are either old or new, never half written.</summary>
internal static class PrivateFile
{
    public static void Write(string path, string text)
    {
        FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        string beside = path + ".new";
        using (FileStream stream = new(beside, options))
        {
            stream.Write(Encoding.UTF8.GetBytes(text));
            stream.Flush(true);
        }
        File.Move(beside, path, true);
    }
}
