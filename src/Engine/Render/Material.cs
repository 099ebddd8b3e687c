namespace Ardo.Engine;

/// <summary>A shader by name with its own values; plain data until something drawn with it is first seen.</summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, ShaderValue> m_values = [];
    readonly SortedSet<string> m_switches = [];
    ShaderInfo m_info;
    int m_queue = -1;

    public Material(string shader)
    {
        m_info = ShaderTable.Find(shader);
        Name = Shader = shader;
    }

    public Material(Material copy)
    {
        (Name, Shader, m_info, m_queue) = (copy.Name, copy.Shader, copy.m_info, copy.m_queue);
        m_values = new(copy.m_values);
        m_switches = [.. copy.m_switches];
    }

    public string Name { get; set; }

    /// <summary>Exchanging the shader keeps the values.</summary>
    public string Shader
    {
        get;
        set
        {
            field = value;
            m_info = ShaderTable.Find(value);
            Version++;
        }
    }

    /// <summary>Lower ones are drawn first; -1 takes the shader's own place.</summary>
    public int Queue
    {
        get => m_queue < 0 ? m_info.Queue : m_queue;
        set => m_queue = value;
    }

    internal ShaderInfo Info => m_info;

    /// <summary>The same number for materials that one program draws.</summary>
    internal ushort ShaderOrder => (ushort)(m_info.Order + m_switches.Count);

    /// <summary>Raised by each change of a value.</summary>
    internal int Changes { get; private set; }

    /// <summary>Raised by each change of shader or switches, which need another program.</summary>
    internal int Version { get; private set; }
    internal IReadOnlyCollection<string> Switches => m_switches;

    /// <summary>What every material reads that doesn't set it itself.</summary>
    public static void SetGlobal<T>(string property, T value) => App.System<GlobalShaderValues>().Set(property, ShaderValue.From(value));

    public static bool HasShader(string name) => ShaderTable.Known(name) != null;

    public bool Has(string property) => m_info.Properties.ContainsKey(property);

    public T Get<T>(string property) => Value(property).As<T>();

    /// <summary>A property that the shader doesn't know is left alone.</summary>
    public void Set<T>(string property, T value)
    {
        if (!Has(property))
            return;
        m_values[property] = ShaderValue.From(value);
        Changes++;
    }

    public void Switch(string keyword, bool on)
    {
        if (on ? m_switches.Add(keyword) : m_switches.Remove(keyword))
            Version++;
    }

    /// <summary>The own value, else the one that all share, else the shader's first one.</summary>
    internal ShaderValue Value(string property) =>
        m_values.TryGetValue(property, out var value) || App.System<GlobalShaderValues>().Values.TryGetValue(property, out value)
            ? value
            : m_info.Properties.GetValueOrDefault(property);

    internal float Number(string property, float fallback) =>
        m_values.TryGetValue(property, out var value) ? value.Numbers.X : fallback;
}
