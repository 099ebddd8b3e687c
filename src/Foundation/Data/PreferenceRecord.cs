using System.Text;
using System.Text.Json;

namespace Ardo.Data;

/// <summary>A record that is stored under a preference key. If it is missing or can't be read, a new one is created.</summary>
public sealed class PreferenceRecord<T>(string key)
    where T : class, new()
{
    T? m_pRecord;

    /// <summary>The record, or null if it hasn't been loaded yet.</summary>
    public T? Held => m_pRecord;

    public T Value => m_pRecord ??= Load();

    /// <summary>Loads the stored record; returns false if there is none or it can't be read.</summary>
    public bool TryLoad() => (m_pRecord = Read()) is not null;

    /// <summary>Replaces the record and saves it.</summary>
    public void Replace(T record)
    {
        m_pRecord = record;
        Save();
    }

    public void Save()
    {
        string text = Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Write(Value)));
        Preferences.Set(key, text);
        Preferences.Save();
    }

    T Load()
    {
        if (!TryLoad()) Replace(new());
        return m_pRecord!;
    }

    T? Read()
    {
        string text = Preferences.GetString(key);
        if (text == "") return null;
        try
        {
            return Json.Read<T>(Encoding.UTF8.GetString(Convert.FromBase64String(text)));
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            Preferences.Delete(key);
            return null;
        }
    }
}
