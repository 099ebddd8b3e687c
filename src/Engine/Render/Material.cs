namespace Ardo.Engine;

/// <summary>A shader by name with its own values; plain data until something drawn with it is first seen.</summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, ShaderValue> _values = [];
    readonly SortedSet<string> _switches = [];
    ShaderInfo _info;
    int _queue = -1;

    public Material(string shader)
    {
        _info = ShaderTable.Find(shader);
        Name = Shader = shader;
    }

    public Material(Material copy)
    {
        (Name, Shader, _info, _queue) = (copy.Name, copy.Shader, copy._info, copy._queue);
        _values = new(copy._values);
        _switches = [.. copy._switches];
    }

    public string Name { get; set; }

    /// <summary>Exchanging the shader keeps the values.</summary>
    public string Shader
    {
        get;
        set
        {
            field = value;
            _info = ShaderTable.Find(value);
            Version++;
        }
    }

    /// <summary>Lower ones are drawn first; -1 takes the shader's own place.</summary>
    public int Queue
    {
        get => _queue < 0 ? _info.Queue : _queue;
        set => _queue = value;
    }

    internal ShaderInfo Info => _info;

    /// <summary>The same number for materials that one program draws.</summary>
    internal ushort ShaderOrder => (ushort)(_info.Order + _switches.Count);

    /// <summary>Raised by each change of a value.</summary>
    internal int Changes { get; private set; }

    /// <summary>Raised by each change of shader or switches, which need another program.</summary>
    internal int Version { get; private set; }
    internal IReadOnlyCollection<string> Switches => _switches;

    /// <summary>What every material reads that doesn't set it itself.</summary>
    public static void SetGlobal<T>(string property, T value) => App.System<GlobalValues>().Set(property, ShaderValue.From(value));

    public static bool HasShader(string name) => ShaderTable.Known(name) != null;

    public bool Has(string property) => _info.Properties.ContainsKey(property);

    public T Get<T>(string property) => Value(property).As<T>();

    /// <summary>A property that the shader doesn't know is left alone.</summary>
    public void Set<T>(string property, T value)
    {
        if (!Has(property))
            return;
        _values[property] = ShaderValue.From(value);
        Changes++;
    }

    public void Switch(string keyword, bool on)
    {
        if (on ? _switches.Add(keyword) : _switches.Remove(keyword))
            Version++;
    }

    /// <summary>The own value, else the one that all share, else the shader's first one.</summary>
    internal ShaderValue Value(string property) =>
        _values.TryGetValue(property, out var value) || App.System<GlobalValues>().Values.TryGetValue(property, out value)
            ? value
            : _info.Properties.GetValueOrDefault(property);

    internal float Number(string property, float fallback) =>
        _values.TryGetValue(property, out var value) ? value.Numbers.X : fallback;
}
