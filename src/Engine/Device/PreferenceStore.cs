using System.Text.Json;

namespace Ardo.Engine;

/// <summary>The file behind <see cref="Preferences"/>, written in the frame after a change.</summary>
sealed class PreferenceStore : EngineSystem
{
    static readonly JsonSerializerOptions s_readable = new() { WriteIndented = true, IncludeFields = true, RespectNullableAnnotations = true };

    readonly Content m_content;
    bool m_changed;

    public PreferenceStore()
    {
        m_content = new();
        if (SafeFile.Read(File) is not { } bytes)
            return;
        try
        {
            m_content = JsonSerializer.Deserialize<Content>(bytes, s_readable) ?? new();
        }
        catch (JsonException e)
        {
            Log.Warning($"The preferences are damaged and start anew: {e.Message}");
            System.IO.File.Move(File, File + ".damaged", overwrite: true);
        }
    }

    static string File => Path.Combine(Device.DataFolder, "preferences.json");

    public override void Run(Phase phase)
    {
        if (phase == Phase.End)
            Save();
    }

    public override void End() => Save();

    /// <summary>A value of another kind under this key counts as none.</summary>
    public T Get<T>(string key, T fallback) => Map<T>().TryGetValue(key, out T? value) ? value : fallback;

    public void Set<T>(string key, T value)
    {
        Dictionary<string, T> map = Map<T>();
        if (map.TryGetValue(key, out T? old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        Delete(key);
        map[key] = value;
        m_changed = true;
    }

    public bool Has(string key) => m_content.Numbers.ContainsKey(key) || m_content.Fractions.ContainsKey(key) || m_content.Texts.ContainsKey(key);

    public void Delete(string key) => m_changed |= m_content.Numbers.Remove(key) | m_content.Fractions.Remove(key) | m_content.Texts.Remove(key);

    public void Save()
    {
        if (!m_changed)
            return;
        m_changed = false;
        SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(m_content, s_readable));
    }

    Dictionary<string, T> Map<T>() =>
        (Dictionary<string, T>)(typeof(T) == typeof(int) ? m_content.Numbers : typeof(T) == typeof(float) ? (object)m_content.Fractions : m_content.Texts);

    sealed class Content
    {
        public Dictionary<string, int> Numbers = [];
        public Dictionary<string, float> Fractions = [];
        public Dictionary<string, string> Texts = [];
    }
}
