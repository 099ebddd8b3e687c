using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Ardo.Realm.Accounts;

/// <summary>The database file and its last backup, which replaces the file if it is damaged.</summary>
sealed class StoreFiles(string folder)
{
    const int Busy = 5, Locked = 6, Corrupt = 11, NoDatabase = 26;

    readonly string m_copy = Path.Combine(folder, "realm.copy.db");

    public string Main { get; } = Path.Combine(folder, "realm.db");

    /// <summary>Opens the database. If it is missing or damaged, restores its backup, or else creates a new database. Logs what was lost.</summary>
    /// <exception cref="StoreException">Another program uses the file, or the folder isn't writable.</exception>
    public Database Open(Action<string> tell)
    {
        try
        {
            if (new FileInfo(Main) is not { Exists: true, Length: > 0 } && File.Exists(m_copy))
                RestoreBackup("The realm's store is missing", tell);
            try
            {
                return OpenChecked();
            }
            catch (SqliteException e) when (e.SqliteErrorCode is Corrupt or NoDatabase)
            {
                string aside = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"realm.damaged-{DateTime.Now:yyyyMMdd-HHmmss}.db"));
                File.Move(Main, aside, true);
                File.Delete(Main + "-wal");
                File.Delete(Main + "-shm");
                RestoreBackup($"The realm's store was damaged and is now kept as {aside}", tell);
                return OpenChecked();
            }
        }
        catch (SqliteException e) when (e.SqliteErrorCode is Busy or Locked)
        {
            throw new StoreException($"Another program holds the characters in {Main}. Close it and start again.", e);
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            throw new StoreException(
                $"The characters in {Main} can't be kept: {e.Message} See that the disk has room and that you may write there, and start again.", e);
        }
    }

    /// <summary>
    /// Creates a backup while the database is in use. Can run on any thread. Copying a damaged database fails, so the backup is always valid.
    /// </summary>
    public void BackUp()
    {
        string beside = m_copy + ".new";
        PrivateFile.Create(beside);
        using (SqliteConnection connection = Database.Connect(Main))
        using (SqliteCommand command = new("VACUUM INTO $0", connection))
        {
            command.Parameters.AddWithValue("$0", beside);
            command.ExecuteNonQuery();
        }
        File.Move(beside, m_copy, true);
    }

    Database OpenChecked()
    {
        if (!File.Exists(Main))
            PrivateFile.Create(Main);
        Database database = new(Main);
        string problem = database.Check();
        if (problem == "ok")
            return database;
        database.Dispose();
        throw new SqliteException(problem, Corrupt);
    }

    void RestoreBackup(string why, Action<string> tell)
    {
        try
        {
            using (Database copy = new(m_copy, true))
            {
                if (copy.FileVersion == 0 || copy.Check() != "ok")
                    throw new SqliteException("The copy is damaged too.", Corrupt);
            }
            DateTime time = File.GetLastWriteTime(m_copy);
            PrivateFile.Create(Main);
            File.Copy(m_copy, Main, true);
            tell(string.Create(CultureInfo.InvariantCulture, $"{why}. The realm goes on as it was on {time:yyyy-MM-dd} at {time:HH:mm}."));
        }
        catch (Exception e) when (e is SqliteException or FileNotFoundException)
        {
            tell($"{why}. There is no good copy of it, so the realm begins anew.");
        }
    }
}
