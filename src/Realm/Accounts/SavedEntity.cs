using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>Something with an id and saved sections: an account, a character, a guild or the realm itself.</summary>
public class SavedEntity
{
    readonly Dictionary<Type, SavedSection> m_sections = [];
    SavedSection? m_own;

    public long Id { get; set; }

    /// <summary>The store that saves the entity; null until it is added to one.</summary>
    [JsonIgnore]
    internal AccountStore? Store { get; private set; }

    /// <summary>Whether the entity was deleted, so that it isn't saved any more.</summary>
    [JsonIgnore]
    internal bool IsGone { get; set; }

    /// <summary>
    /// Returns a feature's section of the entity: an object of a plain class, created on first use. It can be changed freely and is saved at the end of the
    /// transaction if it differs. Don't keep the reference; call this again in the next transaction.
    /// </summary>
    public T Get<T>() where T : class, new()
    {
        if (!m_sections.TryGetValue(typeof(T), out SavedSection? section))
            m_sections[typeof(T)] = section = new(this, typeof(T), Store?.Database.Read(Id, SavedSection.NameOf(typeof(T))));
        Store?.Changes.Track(section);
        return (T)section.Value;
    }

    /// <summary>Describes the entity's data that differs from what is saved.</summary>
    internal virtual IEnumerable<string> FindUnsaved() =>
        m_sections.Values.Append(m_own).Select(section => section?.FindUnsaved()).OfType<string>();

    /// <summary>Adds the entity to the store: as a new one if nothing was saved, or else with its saved data.</summary>
    internal virtual void Attach(AccountStore store, byte[]? saved, bool isWhole = true)
    {
        Store = store;
        // An instance of the base class has no data except for its sections.
        if (GetType() != typeof(SavedEntity))
            m_own = new(this, saved, isWhole);
        if (saved is not null)
            return;
        TrackProperties();
        foreach (SavedSection section in m_sections.Values)
            store.Changes.Track(section);
    }

    /// <summary>Compares the entity's own properties at the end of the transaction and saves them if they differ.</summary>
    private protected void TrackProperties()
    {
        if (m_own is not null)
            Store!.Changes.Track(m_own);
    }

    /// <summary>Returns the collection and marks the entity for saving, since the caller may change the collection.</summary>
    private protected T Lend<T>(T value)
    {
        TrackProperties();
        return value;
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        TrackProperties();
        field = value;
    }
}
