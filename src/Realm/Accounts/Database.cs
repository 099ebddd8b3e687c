using System.Globalization;
using System.Reflection;
using Microsoft.Data.Sqlite;

namespace Ardo.Realm.Accounts;

/// <summary>Access to the database file. The first change begins a database transaction, which <see cref="Commit"/> or <see cref="Rollback"/> ends.</summary>
sealed class Database : IDisposable
{
    /// <summary>
    /// Version of the saved data's format. It grows with each new format, so that an older program can refuse a newer store. Set by the build.
    /// </summary>
    internal static int Version { get; } = int.Parse(typeof(Database).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(data => data.Key == "SavedForms").Value!, CultureInfo.InvariantCulture);

    // The write-ahead log is merged into the database after this many written rows.
    const int CheckpointRows = 500;

    const string Schema = """
        CREATE TABLE account (id INTEGER PRIMARY KEY, name TEXT NOT NULL UNIQUE);
        CREATE TABLE character (id INTEGER PRIMARY KEY, account INTEGER NOT NULL, name TEXT NOT NULL UNIQUE);
        CREATE INDEX character_account ON character (account);
        CREATE TABLE section (owner INTEGER NOT NULL, name TEXT NOT NULL, content BLOB NOT NULL, PRIMARY KEY (owner, name)) WITHOUT ROWID;
        CREATE INDEX section_name ON section (name);
        CREATE TABLE item (id INTEGER PRIMARY KEY, owner INTEGER NOT NULL, content BLOB NOT NULL);
        CREATE INDEX item_owner ON item (owner);
        """;

    readonly string m_file;
    readonly SqliteConnection m_connection;
    readonly Dictionary<string, SqliteCommand> m_commands = [];
    bool m_isChanging;
    int m_checkpointed;
    Task m_checkpoint = Task.CompletedTask;

    public Database(string file, bool readOnly = false)
    {
        m_file = file;
        m_connection = Connect(file, readOnly);
        if (readOnly)
            return;
        try
        {
            // Checked before any change to the file, so that a newer store stays untouched.
            if (FileVersion > Version)
                throw new StoreException($"The characters in {file} were kept by a newer version of the game. Please update this one.");
            // In this mode nothing is lost if the process is killed. A power failure can cost the last changes but doesn't damage the file.
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = NORMAL");
            // Checkpoints take long and run on another thread. The automatic one is only a fallback if those fail.
            Run("PRAGMA wal_autocheckpoint = 20000");
            if (FileVersion == 0)
                Run($"BEGIN; {Schema} PRAGMA user_version = {Version}; COMMIT");
            else if (FileVersion < Version)
                Run($"PRAGMA user_version = {Version}");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>The number of rows written since the store was opened.</summary>
    public int Written { get; private set; }

    public static SqliteConnection Connect(string file, bool readOnly = false)
    {
        SqliteConnection connection = new(new SqliteConnectionStringBuilder
        {
            DataSource = file, Pooling = false, DefaultTimeout = 5, Mode = readOnly ? SqliteOpenMode.ReadOnly : SqliteOpenMode.ReadWrite,
        }.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>The format version of the file; 0 for an empty one.</summary>
    public long FileVersion => Query("PRAGMA user_version", row => row.GetInt64(0))[0];

    /// <summary>Returns "ok" or a description of the damage.</summary>
    public string Check() => Query("PRAGMA quick_check(1)", row => row.GetString(0))[0];

    public byte[]? Read(long owner, string name) =>
        Query("SELECT content FROM section WHERE owner = $0 AND name = $1", row => (byte[])row[0], owner, name).FirstOrDefault();

    public void Write(long owner, string name, byte[] content) =>
        Change("INSERT INTO section VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET content = excluded.content", owner, name, content);

    public List<long> Owners(string name) => Query("SELECT owner FROM section WHERE name = $0", row => row.GetInt64(0), name);

    public List<byte[]> ReadItems(long owner) => Query("SELECT content FROM item WHERE owner = $0 ORDER BY id", row => (byte[])row[0], owner);

    public void WriteItem(long owner, long id, byte[] content) =>
        Change("INSERT INTO item VALUES ($0, $1, $2) ON CONFLICT DO UPDATE SET owner = excluded.owner, content = excluded.content", id, owner, content);

    // The owner is part of the condition, because another character may have the item by now.
    public void DeleteItem(long owner, long id) => Change("DELETE FROM item WHERE id = $0 AND owner = $1", id, owner);

    /// <summary>Runs a statement with parameters $0, $1 and so on in the current transaction.</summary>
    public void Change(string sql, params object[] values)
    {
        if (!m_isChanging)
            Command("BEGIN IMMEDIATE").ExecuteNonQuery();
        m_isChanging = true;
        Written += Command(sql, values).ExecuteNonQuery();
    }

    public List<T> Query<T>(string sql, Func<SqliteDataReader, T> read, params object[] values)
    {
        List<T> rows = [];
        using SqliteDataReader reader = Command(sql, values).ExecuteReader();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public void Commit()
    {
        if (!m_isChanging)
            return;
        Command("COMMIT").ExecuteNonQuery();
        m_isChanging = false;
        if (Written - m_checkpointed < CheckpointRows || !m_checkpoint.IsCompleted)
            return;
        m_checkpointed = Written;
        m_checkpoint = Task.Run(Checkpoint);
    }

    public void Rollback()
    {
        if (!m_isChanging)
            return;
        m_isChanging = false;
        // Some errors have rolled the transaction back already.
        if (SQLitePCL.raw.sqlite3_get_autocommit(m_connection.Handle) == 0)
            Command("ROLLBACK").ExecuteNonQuery();
    }

    public void Dispose()
    {
        m_checkpoint.Wait();
        foreach (SqliteCommand command in m_commands.Values)
            command.Dispose();
        m_connection.Dispose();
    }

    void Checkpoint()
    {
        try
        {
            using SqliteConnection connection = Connect(m_file);
            using SqliteCommand command = new("PRAGMA wal_checkpoint(PASSIVE)", connection);
            command.ExecuteNonQuery();
        }
        catch (SqliteException)
        {
            // A failed checkpoint loses nothing: the log keeps the changes until the next one.
        }
    }

    void Run(string sql)
    {
        using SqliteCommand command = new(sql, m_connection);
        command.ExecuteNonQuery();
    }

    // Prepared statements are cached, because preparing one costs more than running it.
    SqliteCommand Command(string sql, params object[] values)
    {
        if (!m_commands.TryGetValue(sql, out SqliteCommand? command))
        {
            m_commands[sql] = command = new(sql, m_connection);
            for (int i = 0; i < values.Length; i++)
                command.Parameters.Add(new() { ParameterName = "$" + i });
        }
        for (int i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }
}
