namespace Ardo.Engine;

/// <summary>Writes small files atomically: after a crash either the old or the new content is there.</summary>
public static class AtomicFile
{
    /// <summary>
    /// Writes the file and returns when it is on the disk, which may take a second: during play, call this in the <see cref="DiskQueue"/>. Returns false if it
    /// fails.
    /// </summary>
    public static bool Write(string path, byte[] bytes, bool ownerOnly = false)
    {
        // Includes the process id, since another instance of the game may write the same file at the same time.
        string draft = $"{path}.{Environment.ProcessId}.new";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write };
            if (ownerOnly && !OperatingSystem.IsWindows())
            {
                File.Delete(draft);
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            }
            using (FileStream file = new(draft, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} could not be written: {e.Message}");
            return false;
        }
    }

    public static byte[]? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} could not be read: {e.Message}");
            return null;
        }
    }

    public static void Delete(string path)
    {
        try
        {
            if (File.Exists(path))
                File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{Path.GetFileName(path)} could not be deleted: {e.Message}");
        }
    }
}
