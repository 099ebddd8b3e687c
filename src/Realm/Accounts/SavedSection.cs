using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Ardo.Realm.Accounts;

/// <summary>A saved object of an entity. It is written when it differs from its last saved state, so changes needn't be reported.</summary>
sealed class SavedSection : ITracked
{
    static readonly ConcurrentDictionary<string, Type> s_names = [];

    readonly SavedEntity m_savedEntity;
    readonly Type m_type;
    readonly string m_name;
    object? m_value;

    /// <summary>Saved data that can't be read completely. It is copied to a section with another name before it is overwritten.</summary>
    byte[]? m_unread;
    byte[]? m_saved, m_next;

    /// <summary>Creates a feature's section; with null as saved data, it contains a new object.</summary>
    public SavedSection(SavedEntity savedEntity, Type type, byte[]? saved)
    {
        (m_savedEntity, m_type, m_name) = (savedEntity, type, NameOf(type));
        m_saved = saved ?? SavedJson.Write(Activator.CreateInstance(type)!).ToArray();
    }

    /// <summary>Creates the section for the entity's own properties; null as saved data means a new entity.</summary>
    public SavedSection(SavedEntity savedEntity, byte[]? saved, bool isWhole = true)
    {
        (m_savedEntity, m_type, m_name) = (savedEntity, savedEntity.GetType(), NameOf(savedEntity.GetType()));
        (m_value, m_saved) = (savedEntity, saved);
        if (!isWhole)
            (m_unread, m_saved) = (saved, SavedJson.Write(savedEntity).ToArray());
    }

    public bool IsTracked { get; set; }

    public object Value => m_value ??= Read();

    /// <summary>
    /// Returns the name under which a section type is stored: its class name without namespace, or that of its <see cref="StoredAsAttribute"/>.
    /// </summary>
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

    /// <summary>Returns the value and what is saved if they differ; null if they don't.</summary>
    public string? FindUnsaved() => m_value is null || m_saved is null || SavedJson.Write(m_value).SequenceEqual(m_saved) ? null
        : $"{m_name} of {m_savedEntity.Id}: {Encoding.UTF8.GetString(SavedJson.Write(m_value))}, but saved is {Encoding.UTF8.GetString(m_saved)}";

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
