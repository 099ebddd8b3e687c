using System.Text.Json;

namespace Ardo.Engine;

/// <summary>Stores <see cref="Preferences"/> in a file, in the background after each frame with a change that can't wait.</summary>
sealed class PreferenceStore : EngineSystem
{
    static readonly JsonSerializerOptions s_readable = new() { WriteIndented = true, IncludeFields = true, RespectNullableAnnotations = true };

    readonly Content m_content = Read(File) ?? new();

    /// <summary>
    /// Keys that changed since the last successful save. Only these are written, since another instance of the game may have changed others in the same file.
    /// Locked while keys or values change, since they are written in the background.
    /// </summary>
    readonly HashSet<string> m_changed = [];

    /// <summary>Whether any of the changes has to be saved at the end of this frame.</summary>
    bool m_isDue;

    static string File => Path.Combine(Device.DataFolder, "preferences.json");

    public override void Run(Phase phase)
    {
        if (phase == Phase.End && m_isDue)
            Save();
    }

    public override void End() => Save();

    /// <summary>Returns the value, or the fallback if there is none of this type.</summary>
    public T Get<T>(string key, T fallback) => Map<T>().TryGetValue(key, out T? value) ? value : fallback;

    public void Set<T>(string key, T value, bool canWait = false)
    {
        Dictionary<string, T> map = Map<T>();
        if (map.TryGetValue(key, out T? old) && EqualityComparer<T>.Default.Equals(old, value))
            return;
        lock (m_changed)
        {
            m_content.Delete(key);
            map[key] = value;
            Note(key, canWait);
        }
    }

    /// <summary>Marks a value to be written although it hasn't changed here, since another instance of the game may have overwritten it.</summary>
    public void Renew(string key)
    {
        lock (m_changed)
            Note(key);
    }

    public bool Has(string key) => m_content.Numbers.ContainsKey(key) || m_content.Fractions.ContainsKey(key) || m_content.Texts.ContainsKey(key);

    public void Delete(string key)
    {
        lock (m_changed)
        {
            if (m_content.Delete(key))
                Note(key);
        }
    }

    public void Save()
    {
        m_isDue = false;
        string file = File;
        DiskQueue.Post(() => Write(file));
    }

    void Write(string file)
    {
        lock (m_changed)
        {
            if (m_changed.Count == 0)
                return;
        }
        Content now = Read(file) ?? m_content;
        string[] written;
        byte[] bytes;
        lock (m_changed)
        {
            written = [.. m_changed];
            if (now != m_content)
                foreach (string key in written)
                    now.Take(key, m_content);
            m_changed.Clear();
            bytes = JsonSerializer.SerializeToUtf8Bytes(now, s_readable);
        }
        if (AtomicFile.Write(file, bytes))
            return;
        // The file couldn't be written, for example because the disk is full. These keys are written with the next change, or at the end of the run.
        lock (m_changed)
            m_changed.UnionWith(written);
    }

    void Note(string key, bool canWait = false)
    {
        m_changed.Add(key);
        m_isDue |= !canWait;
    }

    static Content? Read(string file)
    {
        if (AtomicFile.Read(file) is not { } bytes)
            return null;
        try
        {
            return JsonSerializer.Deserialize<Content>(bytes, s_readable);
        }
        catch (JsonException e)
        {
            Log.Warning($"The preferences are damaged and start anew: {e.Message}");
            System.IO.File.Move(file, file + ".damaged", overwrite: true);
            return null;
        }
    }

    Dictionary<string, T> Map<T>() =>
        (Dictionary<string, T>)(typeof(T) == typeof(int) ? m_content.Numbers : typeof(T) == typeof(float) ? (object)m_content.Fractions : m_content.Texts);

    sealed class Content
    {
        public Dictionary<string, int> Numbers = [];
        public Dictionary<string, float> Fractions = [];
        public Dictionary<string, string> Texts = [];

        public bool Delete(string key) => Numbers.Remove(key) | Fractions.Remove(key) | Texts.Remove(key);

        /// <summary>Takes over the other object's value for this key. If the other object has no value, the value is removed here, too.</summary>
        public void Take(string key, Content other)
        {
            Delete(key);
            if (other.Numbers.TryGetValue(key, out int number))
                Numbers[key] = number;
            else if (other.Fractions.TryGetValue(key, out float fraction))
                Fractions[key] = fraction;
            else if (other.Texts.TryGetValue(key, out string? text))
                Texts[key] = text;
        }
    }
}
