namespace Ardo.Data;

/// <summary>A small record for each character. Each has a preference of its own, because two games on this device may play two of them.</summary>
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
            // All characters once shared one.
            if (!Preferences.Has(own) && Preferences.GetString(key) is { Length: > 0 } shared) Preferences.Set(own, shared);
            return m_records[character] = new(own);
        }
    }
}
