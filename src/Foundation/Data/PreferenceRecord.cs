using System.Text;
using System.Text.Json;

namespace Ardo.Data;

/// <summary>A small record that the device keeps under a preference key; one that can't be read is replaced by a new one.</summary>
public sealed class PreferenceRecord<T>(string key)
    where T : class, new()
{
    T? m_pRecord;

    /// <summary>The record, or null as long as nobody needed it.</summary>
    public T? Held => m_pRecord;

    public T Value => m_pRecord ??= Load();

    /// <summary>Takes up what is stored; false when nothing readable is.</summary>
    public bool TryLoad() => (m_pRecord = Read()) is not null;

    /// <summary>Begins anew with this record.</summary>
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
