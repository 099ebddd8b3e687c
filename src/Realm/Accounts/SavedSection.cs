using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Ardo.Realm.Accounts;

/// <summary>One saved value of a holder. It is written when it differs from what was saved last, so nobody has to tell of changes.</summary>
sealed class SavedSection : ITracked
{
    static readonly ConcurrentDictionary<string, Type> s_names = [];

    readonly SavedEntity m_savedEntity;
    readonly Type m_type;
    readonly string m_name;
    object? m_value;

    /// <summary>What was saved and can't be read whole any more; it is put aside before something else takes its place.</summary>
    byte[]? m_unread;
    byte[]? m_saved, m_next;

    /// <summary>A feature's section; nothing saved stands for a new value.</summary>
    public SavedSection(SavedEntity savedEntity, Type type, byte[]? saved)
    {
        (m_savedEntity, m_type, m_name) = (savedEntity, type, NameOf(type));
        m_saved = saved ?? SavedJson.Write(Activator.CreateInstance(type)!).ToArray();
    }

    /// <summary>What the holder consists of itself; nothing saved stands for a new holder.</summary>
    public SavedSection(SavedEntity savedEntity, byte[]? saved, bool isWhole = true)
    {
        (m_savedEntity, m_type, m_name) = (savedEntity, savedEntity.GetType(), NameOf(savedEntity.GetType()));
        (m_value, m_saved) = (savedEntity, saved);
        if (!isWhole)
            (m_unread, m_saved) = (saved, SavedJson.Write(savedEntity).ToArray());
    }

    public bool IsTracked { get; set; }

    public object Value => m_value ??= Read();

    /// <summary>Sections are known by the names of their classes, wherever these stand, or by the older ones that they are stored as.</summary>
    public static string NameOf(Type type)
    {
        string name = type.GetCustomAttribute<StoredAsAttribute>()?.Name ?? type.Name;
        return s_names.GetOrAdd(name, type) == type
            ? name
            : throw new InvalidOperationException($"Two saved sections are called {name}: {type} and {s_names[name]}.");
    }

    public void Save(Database database)
    {
        if (m_value is null || m_savedEntity.IsGone)
            return;
        ReadOnlySpan<byte> now = SavedJson.Write(m_value);
        if (m_saved is not null && now.SequenceEqual(m_saved))
            return;
        m_next = now.ToArray();
        if (m_unread is not null)
            database.Write(m_savedEntity.Id, string.Create(CultureInfo.InvariantCulture, $"{m_name} of {DateTime.UtcNow:yyyy-MM-dd HH:mm:ss}"), m_unread);
        database.Write(m_savedEntity.Id, m_name, m_next);
    }

    public void AcceptChanges()
    {
        if (m_next is null)
            return;
        (m_saved, m_next, m_unread) = (m_next, null, null);
    }

    object Read()
    {
        object value = SavedJson.Read(m_saved!, m_type, m_savedEntity.Store?.Clock, out string? unread);
        if (unread is null)
            return value;
        m_savedEntity.Store?.ReportUnreadable(m_name, m_savedEntity.Id, unread);
        (m_unread, m_saved) = (m_saved, SavedJson.Write(value).ToArray());
        return value;
    }

    public void Undo()
    {
        m_next = null;
        if (m_value != m_savedEntity)
            m_value = null;
        else if (m_saved is not null)
            SavedJson.Copy(SavedJson.Read(m_saved, m_type, m_savedEntity.Store?.Clock), m_savedEntity);
    }
}
