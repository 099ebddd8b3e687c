namespace Ardo.Engine;

/// <summary>A shader, chosen by name, with its property values. Uses no graphics memory until something is drawn with it.</summary>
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

    /// <summary>The shader's name. Changing the shader keeps the values.</summary>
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

    /// <summary>Render queue: materials with a lower number are drawn first. −1 uses the shader's own queue.</summary>
    public int Queue
    {
        get => m_queue < 0 ? m_info.Queue : m_queue;
        set => m_queue = value;
    }

    internal ShaderInfo Info => m_info;

    /// <summary>Sorts materials so that those with the same shader program are drawn one after the other.</summary>
    internal ushort ShaderOrder => (ushort)(m_info.Order + m_switches.Count);

    /// <summary>Increased by each change of a value.</summary>
    internal int Changes { get; private set; }

    /// <summary>Increased by each change of the shader or its switches, since these need another program.</summary>
    internal int Version { get; private set; }
    internal IReadOnlyCollection<string> Switches => m_switches;

    /// <summary>Sets a value for all materials that don't set this property themselves.</summary>
    public static void SetGlobal<T>(string property, T value) => App.System<GlobalShaderValues>().Set(property, ShaderValue.From(value));

    public static bool HasShader(string name) => ShaderTable.Known(name) != null;

    public bool Has(string property) => m_info.Properties.ContainsKey(property);

    public T Get<T>(string property) => Value(property).As<T>();

    /// <summary>Sets a property. Does nothing if the shader doesn't have it.</summary>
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

    /// <summary>Returns the material's own value, otherwise the global one, otherwise the shader's default.</summary>
    internal ShaderValue Value(string property) =>
        m_values.TryGetValue(property, out var value) || App.System<GlobalShaderValues>().Values.TryGetValue(property, out value)
            ? value
            : m_info.Properties.GetValueOrDefault(property);

    internal float Number(string property, float fallback) =>
        m_values.TryGetValue(property, out var value) ? value.Numbers.X : fallback;
}
