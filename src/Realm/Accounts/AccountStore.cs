namespace Ardo.Realm.Accounts;

/// <summary>
/// All that the realm keeps. What is asked for here may be changed freely: at the end of the step, all of it that differs is saved at once,
/// and if the step fails, none of it, in memory neither.
/// </summary>
public sealed class AccountStore : IDisposable
{
    const int FirstSweep = 1000;

    // Whoever is in use is there only once, and whoever isn't costs nothing.
    readonly Dictionary<long, WeakReference<SavedEntity>> m_known = [];

    /// <summary>Of these the realm remembers what isn't saved, such as how long a skill still rests.</summary>
    readonly HashSet<Character> m_held = [];
    readonly StoreFiles m_files;
    readonly Action<string> m_tell;
    int m_nextSweep = FirstSweep;
    int m_copied;
    Task m_copy = Task.CompletedTask;

    /// <exception cref="StoreException">The store can't be used; the message says why, and what to do.</exception>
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

    /// <summary>Holds the sections that belong to nobody in particular.</summary>
    public SavedEntity Realm { get; }

    /// <summary>Called for a character that is about to be deleted, while others can still be told.</summary>
    public event Action<Character>? Removing;

    /// <summary>The realm's time; null before the realm has started.</summary>
    internal MonotonicClock? Clock { get; set; }

    internal Database Database { get; }

    internal UnitOfWork Changes { get; }

    /// <summary>Keeps a character in memory as long as the realm runs, whether it plays or sleeps.</summary>
    internal void KeepInMemory(Character character) => m_held.Add(character);

    public Account? Find(string userId) =>
        Database.Query("SELECT id FROM account WHERE name = $0", row => row.GetInt64(0), userId) is [long id] ? Find(id) : null;

    public Account? Find(long id)
    {
        if (Known(id) is { } known)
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

    /// <summary>A character by its number, whether it plays or sleeps.</summary>
    public Character? FindCharacter(long id) => Known(id) as Character ?? FindCharacter("id", id);

    /// <summary>A character by its name, however that is written, whether it plays or sleeps.</summary>
    public Character? FindCharacter(string name) => FindCharacter("name", KeyOf(name));

    /// <summary>Something else that has a number of its own from <see cref="NextId"/>, such as a guild; all of it stands in its sections.</summary>
    public SavedEntity Entity(long id)
    {
        if (Known(id) is { } known)
            return known;
        SavedEntity savedEntity = new() { Id = id };
        savedEntity.Attach(this, []);
        Know(savedEntity);
        return savedEntity;
    }

    /// <summary>The numbers of all who had such a section when this step began.</summary>
    public IReadOnlyList<long> OwnersOf<T>() where T : class, new() => Database.Owners(SavedSection.NameOf(typeof(T)));

    /// <summary>All such sections as they were when this step began, to be read only.</summary>
    internal IEnumerable<(long Id, T Value)> All<T>() where T : class, new() =>
        Database.Query("SELECT owner, content FROM section WHERE name = $0",
            row => (row.GetInt64(0), (T)SavedJson.Read((byte[])row[1], typeof(T), Clock, out _)), SavedSection.NameOf(typeof(T)));

    /// <summary>The things that lie in a bag. One that can't be read stays in the store as it is, for a game that can.</summary>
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

    /// <summary>Says what of somebody's can't be read any more.</summary>
    internal void ReportUnreadable(string what, long owner, string why) =>
        m_tell($"error: What is saved of {owner} as {what} can't be read whole, so it is kept as it is and goes on without: {why}");

    public Account Add(string userId, Password password)
    {
        Account account = new() { Id = NextId(), UserId = userId, Password = password };
        Enter(account);
        return account;
    }

    /// <summary>Takes a whole account in, with the number that it has.</summary>
    internal void Enter(Account account)
    {
        Database.Change("INSERT INTO account VALUES ($0, $1)", account.Id, account.UserId);
        EnterHolder(account);
    }

    public bool IsNameTaken(string name) => Database.Query("SELECT 1 FROM character WHERE name = $0", _ => true, KeyOf(name)).Count > 0;

    /// <summary>The numbers of those whose names hold a text, however it is written; the nearest to it come first.</summary>
    public IReadOnlyList<long> FindNames(string text, int most) =>
        Database.Query("SELECT id FROM character WHERE instr(name, $0) > 0 ORDER BY length(name), name LIMIT $1", row => row.GetInt64(0), KeyOf(text), most);

    /// <summary>The numbers of the characters that were made last.</summary>
    public IReadOnlyList<long> Newest(int most) => Database.Query("SELECT id FROM character ORDER BY id DESC LIMIT $0", row => row.GetInt64(0), most);

    /// <summary>Gives a character another name, which nobody else may have.</summary>
    public void Rename(Character character, string name)
    {
        Database.Change("UPDATE character SET name = $0 WHERE id = $1", KeyOf(name), character.Id);
        character.Name = name;
    }

    /// <summary>A number that no account, character or item has had.</summary>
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
            Know(character);
            KeepInMemory(character);
        });
        Database.Change("DELETE FROM character WHERE id = $0", character.Id);
        Database.Change("DELETE FROM section WHERE owner = $0", character.Id);
        Database.Change("DELETE FROM item WHERE owner = $0", character.Id);
    }

    /// <summary>Ends something that had a number of its own, such as a guild, with all of its sections.</summary>
    internal void Remove(SavedEntity savedEntity)
    {
        savedEntity.IsGone = true;
        m_known.Remove(savedEntity.Id);
        Changes.OnUndo(() =>
        {
            savedEntity.IsGone = false;
            Know(savedEntity);
        });
        Database.Change("DELETE FROM section WHERE owner = $0", savedEntity.Id);
    }

    /// <summary>Keeps a good copy of everything, beside the realm's work, if something was saved since the last one.</summary>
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

    internal bool IsEmpty => Database.Query("SELECT 1 FROM account LIMIT 1", _ => true).Count == 0;

    /// <summary>Gives out only numbers above this one.</summary>
    internal void StartFrom(long lastId) => Realm.Get<IdCounter>().Last = lastId;

    // Names that differ in capitals only are the same.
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
        // Under another number it would be somebody else.
        holder.Id = id;
        holder.Attach(this, saved, unread is null);
        if (unread is not null)
            ReportUnreadable(SavedSection.NameOf(typeof(T)), id, unread);
        Know(holder);
        return holder;
    }

    void EnterHolder(SavedEntity savedEntity)
    {
        savedEntity.Attach(this, null);
        Know(savedEntity);
        Changes.OnUndo(() => m_known.Remove(savedEntity.Id));
    }

    SavedEntity? Known(long id) => m_known.TryGetValue(id, out WeakReference<SavedEntity>? reference) && reference.TryGetTarget(out SavedEntity? savedEntity)
        ? savedEntity : null;

    void Know(SavedEntity savedEntity)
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
