namespace Ardo.Wire;

/// <summary>
/// A file that a process holds until it lets go of it or ends, however it ends. Only its user can read it: whoever can read a file can hold it, too.
/// </summary>
public sealed class LockFile : IDisposable
{
    const UnixFileMode Own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const int Attempts = 10;

    readonly FileStream m_file;

    LockFile(FileStream file) => m_file = file;

    /// <summary>Takes a file that one can hold at a time; null while somebody else does.</summary>
    /// <exception cref="IOException">It can't be written there.</exception>
    /// <exception cref="UnauthorizedAccessException">Nor may it.</exception>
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

    /// <summary>The same, as soon as nobody else holds it.</summary>
    /// <param name="path">Which.</param>
    /// <param name="waiting">Called once when somebody does.</param>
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

    /// <summary>Holds a file of one's own in a folder where others may do so as well. It is gone with whoever holds it.</summary>
    /// <exception cref="IOException">It can't be written there.</exception>
    /// <exception cref="UnauthorizedAccessException">Nor may it.</exception>
    public static LockFile Join(string folder)
    {
        Directory.CreateDirectory(folder);
        for (int attempt = 0; ; attempt++)
        {
            // Somebody may look at it in the very moment between its making and its locking: then it is held by him, or gone.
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

    /// <summary>Whether anybody holds a file in a folder; what somebody has left there who crashed goes away.</summary>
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
                // It has just gone.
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

    /// <summary>An older one may be open to everybody.</summary>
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
            // Somebody else's, who lets one write there.
        }
    }

    /// <summary>Each system has a number of its own for "somebody else holds it"; a full or a read-only disk has others.</summary>
    static bool IsHeld(IOException e) => e.HResult == (OperatingSystem.IsWindows() ? unchecked((int)0x80070020) : OperatingSystem.IsMacOS() ? 35 : 11);
}
