using System.Text.Json.Serialization;

namespace Ardo.Realm.Accounts;

/// <summary>Whatever has a number of its own and saved sections under it: an account, a character, a guild, the realm itself.</summary>
public class SavedEntity
{
    readonly Dictionary<Type, SavedSection> m_sections = [];
    SavedSection? m_own;

    public long Id { get; set; }

    /// <summary>What it is saved with; null until it is added to the store.</summary>
    [JsonIgnore]
    internal AccountStore? Store { get; private set; }

    /// <summary>It was deleted, and nothing of it is saved any more.</summary>
    [JsonIgnore]
    internal bool IsGone { get; set; }

    /// <summary>
    /// A feature's own saved section: a plain class that begins as a new one. Change it freely and let it go; what differs at the end of
    /// the step is saved. Ask for it again in the next step.
    /// </summary>
    public T Get<T>() where T : class, new()
    {
        if (!m_sections.TryGetValue(typeof(T), out SavedSection? section))
            m_sections[typeof(T)] = section = new(this, typeof(T), Store?.Database.Read(Id, SavedSection.NameOf(typeof(T))));
        Store?.Changes.Track(section);
        return (T)section.Value;
    }

    /// <summary>Makes it part of the store: as something new, or with what was saved of it.</summary>
    internal virtual void Attach(AccountStore store, byte[]? saved, bool isWhole = true)
    {
        Store = store;
        // A plain holder has nothing but its sections.
        if (GetType() != typeof(SavedEntity))
            m_own = new(this, saved, isWhole);
        if (saved is not null)
            return;
        Look();
        foreach (SavedSection section in m_sections.Values)
            store.Changes.Track(section);
    }

    /// <summary>Has what it consists of itself compared at the end of the step.</summary>
    private protected void Look()
    {
        if (m_own is not null)
            Store!.Changes.Track(m_own);
    }

    /// <summary>For lists and maps, which may be changed by whoever gets them.</summary>
    private protected T Lend<T>(T value)
    {
        Look();
        return value;
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        Look();
        field = value;
    }
}
