namespace Ardo.Data;

/// <summary>
/// Stores a record for each character under a preference key of its own, so that two instances of the game with different characters don't overwrite each
/// other's data.
/// </summary>
public sealed class CharacterPreferences<T>(string key)
    where T : class, new()
{
    readonly Dictionary<long, PreferenceRecord<T>> m_records = [];

    public PreferenceRecord<T> this[long character]
    {
        get
        {
            if (m_records.TryGetValue(character, out PreferenceRecord<T>? known)) return known;
            string own = $"{key} {character}";
            // Copies the record that older versions stored for all characters together.
            if (!Preferences.Has(own) && Preferences.GetString(key) is { Length: > 0 } shared) Preferences.Set(own, shared);
            return m_records[character] = new(own);
        }
    }
}
