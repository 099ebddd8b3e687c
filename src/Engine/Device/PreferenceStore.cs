using System.Text.Json;

namespace Ardo.Engine;

/// <summary>The file behind <see cref="Preferences"/>, written in the frame after a change.</summary>
sealed class PreferenceStore : EngineSystem
{
    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, IncludeFields = true, RespectNullableAnnotations = true };

    readonly Content _content;
    bool _changed;

    public PreferenceStore()
    {
        _content = new();
        if (SafeFile.Read(File) is not { } bytes)
            return;
        try
        {
            _content = JsonSerializer.Deserialize<Content>(bytes, Readable) ?? new();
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
        _changed = true;
    }

    public bool Has(string key) => _content.Numbers.ContainsKey(key) || _content.Fractions.ContainsKey(key) || _content.Texts.ContainsKey(key);

    public void Delete(string key) => _changed |= _content.Numbers.Remove(key) | _content.Fractions.Remove(key) | _content.Texts.Remove(key);

    public void Save()
    {
        if (!_changed)
            return;
        _changed = false;
        SafeFile.Write(File, JsonSerializer.SerializeToUtf8Bytes(_content, Readable));
    }

    Dictionary<string, T> Map<T>() => (Dictionary<string, T>)(typeof(T) == typeof(int) ? _content.Numbers : typeof(T) == typeof(float) ? (object)_content.Fractions : _content.Texts);

    sealed class Content
    {
        public Dictionary<string, int> Numbers = [];
        public Dictionary<string, float> Fractions = [];
        public Dictionary<string, string> Texts = [];
    }
}
