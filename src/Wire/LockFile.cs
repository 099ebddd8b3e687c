namespace Ardo.Wire;

/// <summary>
/// A file that a process locks until it releases the lock or ends, even by a crash. Only the file's owner can read it, since any user who can read the file
/// could also lock it.
/// </summary>
public sealed class LockFile : IDisposable
{
    const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const int Attempts = 100;

    readonly FileStream m_file;

    LockFile(FileStream file) => m_file = file;

    /// <summary>Locks a file that only one process can lock at a time. Returns null if another process has locked the file.</summary>
    /// <exception cref="IOException">The file can't be written.</exception>
    /// <exception cref="UnauthorizedAccessException">The user has no permission to write the file.</exception>
    public static LockFile? TryTake(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        try
        {
            FileStream file = Open(path, FileMode.OpenOrCreate);
            Shut(file);
            return new(file);
        }
        catch (IOException e) when (IsHeld(e))
        {
            return null;
        }
    }

    /// <summary>Locks the file, and waits if another process has locked it. In that case <paramref name="waiting"/> is called once.</summary>
    public static LockFile Take(string path, Action? waiting = null)
    {
        while (true)
        {
            if (TryTake(path) is { } file)
                return file;
            waiting?.Invoke();
            waiting = null;
            Thread.Sleep(100);
        }
    }

    /// <summary>
    /// Creates a new file in a folder and locks it. Other processes can lock further files in the same folder. The file is deleted when the lock ends.
    /// </summary>
    /// <exception cref="IOException">The file can't be written.</exception>
    /// <exception cref="UnauthorizedAccessException">The user has no permission to write the file.</exception>
    public static LockFile Join(string folder)
    {
        Directory.CreateDirectory(folder);
        for (int attempt = 0; ; attempt++)
        {
            // Before the new file is locked, another process that checks the folder may lock or delete it. Then another file is tried.
            try
            {
                string path = Path.Combine(folder, Guid.NewGuid().ToString("N"));
                FileStream file = Open(path, FileMode.CreateNew, FileOptions.DeleteOnClose);
                if (File.Exists(path) || attempt == Attempts)
                    return new(file);
                file.Dispose();
            }
            catch (IOException e) when (IsHeld(e) && attempt < Attempts)
            {
            }
        }
    }

    /// <summary>Whether any process has locked a file in the folder. Files of crashed processes are deleted.</summary>
    public static bool IsAnyIn(string folder)
    {
        if (!Directory.Exists(folder))
            return false;
        foreach (string file in Directory.EnumerateFiles(folder))
        {
            try
            {
                Open(file, FileMode.Open, FileOptions.DeleteOnClose).Dispose();
            }
            catch (IOException e) when (IsHeld(e))
            {
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The file was deleted just now.
            }
        }
        return false;
    }

    public void Dispose() => m_file.Dispose();

    static FileStream Open(string path, FileMode mode, FileOptions options = FileOptions.None)
    {
        FileStreamOptions how = new() { Mode = mode, Access = FileAccess.Write, Share = FileShare.None, BufferSize = 0, Options = options };
        if (!OperatingSystem.IsWindows() && mode != FileMode.Open)
            how.UnixCreateMode = Own;
        return new(path, how);
    }

    /// <summary>Makes the file private, since an older version may have created it readable for everybody.</summary>
    static void Shut(FileStream file)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            File.SetUnixFileMode(file.SafeFileHandle, Own);
        }
        catch (UnauthorizedAccessException)
        {
            // The file belongs to another user, who allows others to write to it.
        }
    }

    /// <summary>
    /// Whether the error means that another process has locked the file. Each system has its own code for that; a full or read-only disk has other codes.
    /// </summary>
    static bool IsHeld(IOException e) => e.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsMacOS() ? 35 : 11);
}
