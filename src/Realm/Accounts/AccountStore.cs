namespace Ardo.Realm.Accounts;

/// <summary>
/// All persistent data of the realm. Handling a packet or a timer is one transaction: objects from this store can be changed freely, and at its end all
/// differences are saved together. If the transaction fails, all changes are undone, also in memory.
/// </summary>
public sealed class AccountStore : IDisposable
{
    const int FirstSweep = 1000;

    // An entity must have only one instance while it is in use. The references are weak, so that unused entities can be collected.
    readonly Dictionary<long, WeakReference<SavedEntity>> m_known = [];

    /// <summary>Characters with data that is never saved, such as cool-downs. They are kept in memory for the realm's lifetime.</summary>
    readonly HashSet<Character> m_held = [];
    readonly StoreFiles m_files;
    readonly Action<string> m_tell;
    int m_nextSweep = FirstSweep;
    int m_copied;
    Task m_copy = Task.CompletedTask;

    /// <exception cref="StoreException">The store can't be opened; the message tells the player the reason and what to do.</exception>
    public AccountStore(string folder, Action<string> tell)
    {
        m_tell = tell;
        m_files = new(folder);
        Database = m_files.Open(tell);
        Changes = new(Database);
        Realm = Entity(0);
        try
        {
            LegacyAccounts.TakeOver(folder, this, tell);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Contains the sections that belong to no account, character or guild.</summary>
    public SavedEntity Realm { get; }

    /// <summary>Raised before a character is deleted, while its data is still complete.</summary>
    public event Action<Character>? Removing;

    /// <summary>The realm's clock; null before the realm has started.</summary>
    internal MonotonicClock? Clock { get; set; }

    internal Database Database { get; }

    internal UnitOfWork Changes { get; }

    /// <summary>Keeps a character in memory for the realm's lifetime, also while it is offline.</summary>
    internal void KeepInMemory(Character character) => m_held.Add(character);

    /// <summary>
    /// Returns a user's account; null if there is none. The name's case doesn't matter, unless an older version has saved names that differ only in case.
    /// </summary>
    public Account? Find(string userId)
    {
        if (Database.Query("SELECT id FROM account WHERE name = $0", row => row.GetInt64(0), userId) is [long exact])
            return Find(exact);
        // The names are compared here, because the database ignores case only for English letters.
        string key = KeyOf(userId);
        long alike = Database.Query("SELECT id, name FROM account ORDER BY id", row => KeyOf(row.GetString(1)) == key ? row.GetInt64(0) : 0).Find(id => id > 0);
        return alike > 0 ? Find(alike) : null;
    }

    public Account? Find(long id)
    {
        if (FindInCache(id) is { } known)
            return known as Account;
        if (Load<Account>(id) is not { } account)
            return null;
        foreach (long each in Database.Query("SELECT id FROM character WHERE account = $0 ORDER BY id", row => row.GetInt64(0), id))
        {
            Character character = Load<Character>(each)!;
            character.Account = account;
            account.Characters.Add(character);
        }
        return account;
    }

    /// <summary>Returns a character by its id, online or offline; null if there is none.</summary>
    public Character? FindCharacter(long id) => FindInCache(id) as Character ?? FindCharacter("id", id);

    /// <summary>Returns a character by its name, ignoring case, online or offline; null if there is none.</summary>
    public Character? FindCharacter(string name) => FindCharacter("name", KeyOf(name));

    /// <summary>Returns an entity that consists only of sections, such as a guild. Its id comes from <see cref="NextId"/>.</summary>
    public SavedEntity Entity(long id)
    {
        if (FindInCache(id) is { } known)
            return known;
        SavedEntity savedEntity = new() { Id = id };
        savedEntity.Attach(this, []);
        AddToCache(savedEntity);
        return savedEntity;
    }

    /// <summary>Returns the ids of all entities that have a section of this type. Changes of the current transaction aren't included.</summary>
    public IReadOnlyList<long> OwnersOf<T>() where T : class, new() => Database.Owners(SavedSection.NameOf(typeof(T)));

    /// <summary>Returns all sections of a type for reading. Changes of the current transaction aren't included.</summary>
    internal IEnumerable<(long Id, T Value)> All<T>() where T : class, new() =>
        Database.Query("SELECT owner, content FROM section WHERE name = $0",
            row => (row.GetInt64(0), (T)SavedJson.Read((byte[])row[1], typeof(T), Clock, out _)), SavedSection.NameOf(typeof(T)));

    /// <summary>
    /// Loads the items of a character. An unreadable item is skipped but stays in the store, in case another version of the program can read it.
    /// </summary>
    internal IEnumerable<Item> ItemsOf(long owner)
    {
        foreach (byte[] saved in Database.ReadItems(owner))
        {
            Item item = (Item)SavedJson.Read(saved, typeof(Item), null, out string? unread);
            if (unread is null)
                yield return item;
            else
                ReportUnreadable($"{nameof(Item)} {item.Id}", owner, unread);
        }
    }

    /// <summary>Logs that a part of an entity's data can't be read.</summary>
    internal void ReportUnreadable(string what, long owner, string why) =>
        m_tell($"error: What is saved of {owner} as {what} can't be read whole, so it is kept as it is and goes on without: {why}");

    public Account Add(string userId, Password password)
    {
        Account account = new() { Id = NextId(), UserId = userId, Password = password };
        Enter(account);
        return account;
    }

    /// <summary>Adds an account that has an id already.</summary>
    internal void Enter(Account account)
    {
        Database.Change("INSERT INTO account VALUES ($0, $1)", account.Id, account.UserId);
        EnterHolder(account);
    }

    public bool IsNameTaken(string name) => Database.Query("SELECT 1 FROM character WHERE name = $0", _ => true, KeyOf(name)).Count > 0;

    /// <summary>Returns the ids of characters whose names contain a text, ignoring case. The shortest names come first.</summary>
    public IReadOnlyList<long> FindNames(string text, int most) =>
        Database.Query("SELECT id FROM character WHERE instr(name, $0) > 0 ORDER BY length(name), name LIMIT $1", row => row.GetInt64(0), KeyOf(text), most);

    /// <summary>Returns the ids of the newest characters.</summary>
    public IReadOnlyList<long> Newest(int most) => Database.Query("SELECT id FROM character ORDER BY id DESC LIMIT $0", row => row.GetInt64(0), most);

    /// <summary>Changes a character's name. The name must not be taken.</summary>
    public void Rename(Character character, string name)
    {
        Database.Change("UPDATE character SET name = $0 WHERE id = $1", KeyOf(name), character.Id);
        character.Name = name;
    }

    /// <summary>Returns a new id, unique among all accounts, characters, items and other entities.</summary>
    public long NextId() => ++Realm.Get<IdCounter>().Last;

    public void Add(Account account, Character character)
    {
        character.Id = NextId();
        Enter(account, character);
    }

    internal void Enter(Account account, Character character)
    {
        character.Account = account;
        Database.Change("INSERT INTO character VALUES ($0, $1, $2)", character.Id, account.Id, KeyOf(character.Name));
        account.Characters.Add(character);
        Changes.OnUndo(() => account.Characters.Remove(character));
        EnterHolder(character);
    }

    public void Remove(Account account, Character character)
    {
        Removing?.Invoke(character);
        int place = account.Characters.IndexOf(character);
        account.Characters.RemoveAt(place);
        character.IsGone = true;
        m_known.Remove(character.Id);
        m_held.Remove(character);
        Changes.OnUndo(() =>
        {
            account.Characters.Insert(place, character);
            character.IsGone = false;
            AddToCache(character);
            KeepInMemory(character);
        });
        Database.Change("DELETE FROM character WHERE id = $0", character.Id);
        Database.Change("DELETE FROM section WHERE owner = $0", character.Id);
        Database.Change("DELETE FROM item WHERE owner = $0", character.Id);
    }

    /// <summary>Deletes an entity that consists only of sections, such as a guild.</summary>
    internal void Remove(SavedEntity savedEntity)
    {
        savedEntity.IsGone = true;
        m_known.Remove(savedEntity.Id);
        Changes.OnUndo(() =>
        {
            savedEntity.IsGone = false;
            AddToCache(savedEntity);
        });
        Database.Change("DELETE FROM section WHERE owner = $0", savedEntity.Id);
    }

    /// <summary>Copies the database on another thread if anything was saved since the last copy.</summary>
    public void BackUp(Action<string> tell)
    {
        if (m_copied == Database.Written || !m_copy.IsCompleted)
            return;
        m_copied = Database.Written;
        m_copy = Task.Run(() =>
        {
            try
            {
                m_files.BackUp();
            }
            catch (Exception e) when (e is Microsoft.Data.Sqlite.SqliteException or IOException or UnauthorizedAccessException)
            {
                tell($"No copy of the characters could be made: {e.Message}");
            }
        });
    }

    public void Dispose()
    {
        m_copy.Wait();
        Database.Dispose();
    }

    /// <summary>
    /// Describes everything in memory that differs from what is saved. Between two transactions there should be nothing, so call this at the beginning of one.
    /// </summary>
    internal IEnumerable<string> FindUnsaved() =>
        m_known.Values.SelectMany(known => known.TryGetTarget(out SavedEntity? savedEntity) ? savedEntity.FindUnsaved() : []);

    internal bool IsEmpty => Database.Query("SELECT 1 FROM account LIMIT 1", _ => true).Count == 0;

    /// <summary>Sets the last id, so that only higher ones are assigned.</summary>
    internal void StartFrom(long lastId) => Realm.Get<IdCounter>().Last = lastId;

    // Names are unique regardless of case.
    static string KeyOf(string name) => name.ToUpperInvariant();

    Character? FindCharacter(string column, object value) =>
        Database.Query($"SELECT account, id FROM character WHERE {column} = $0", row => (Account: row.GetInt64(0), Id: row.GetInt64(1)), value) is [var found]
            ? Find(found.Account)?.Characters.Find(c => c.Id == found.Id)
            : null;

    T? Load<T>(long id) where T : SavedEntity
    {
        if (Database.Read(id, SavedSection.NameOf(typeof(T))) is not { } saved)
            return null;
        T holder = (T)SavedJson.Read(saved, typeof(T), Clock, out string? unread);
        // The id in the database counts, not the one in the saved data: with another id it would be a different entity.
        holder.Id = id;
        holder.Attach(this, saved, unread is null);
        if (unread is not null)
            ReportUnreadable(SavedSection.NameOf(typeof(T)), id, unread);
        AddToCache(holder);
        return holder;
    }

    void EnterHolder(SavedEntity savedEntity)
    {
        savedEntity.Attach(this, null);
        AddToCache(savedEntity);
        Changes.OnUndo(() => m_known.Remove(savedEntity.Id));
    }

    SavedEntity? FindInCache(long id) => m_known.TryGetValue(id, out WeakReference<SavedEntity>? reference)
        && reference.TryGetTarget(out SavedEntity? savedEntity)
        ? savedEntity : null;

    void AddToCache(SavedEntity savedEntity)
    {
        m_known[savedEntity.Id] = new(savedEntity);
        if (m_known.Count < m_nextSweep)
            return;
        foreach (long id in m_known.Where(k => !k.Value.TryGetTarget(out _)).Select(k => k.Key).ToList())
            m_known.Remove(id);
        m_nextSweep = Math.Max(FirstSweep, 2 * m_known.Count);
    }

    [StoredAs("Numbers")]
    sealed class IdCounter
    {
        public long Last { get; set; }
    }
}
