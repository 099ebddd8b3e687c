namespace Ardo.Realm;

/// <summary>A game that needs the realm of a folder: a file that it holds as long as it runs, however it ends.</summary>
sealed class Guest : IDisposable
{
    readonly FileStream m_file;

    Guest(FileStream file) => m_file = file;

    /// <exception cref="StoreException">Nothing can be written there.</exception>
    public static Guest Enter(string folder)
    {
        for (int attempt = 0; ; attempt++)
        {
            try
            {
                string guests = Directory.CreateDirectory(Path.Combine(folder, "guests")).FullName;
                return new(new(Path.Combine(guests, Guid.NewGuid().ToString("N")), FileMode.CreateNew, FileAccess.Write, FileShare.None, 1,
                    FileOptions.DeleteOnClose));
            }
            catch (IOException) when (attempt < 10)
            {
                // Looked at in the very moment between its making and its locking.
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                throw new StoreException($"The characters are kept in {folder}, but nothing can be written there: {e.Message}", e);
            }
        }
    }

    /// <summary>Whether any game still runs there.</summary>
    public static bool IsAnyIn(string folder)
    {
        string guests = Path.Combine(folder, "guests");
        if (!Directory.Exists(guests))
            return false;
        foreach (string file in Directory.EnumerateFiles(guests))
        {
            try
            {
                new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose).Dispose();
            }
            catch (FileNotFoundException)
            {
                // It has just left.
            }
            catch (IOException)
            {
                return true;
            }
        }
        return false;
    }

    public void Dispose() => m_file.Dispose();
}
