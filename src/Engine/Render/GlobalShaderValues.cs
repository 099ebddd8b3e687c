namespace Ardo.Engine;

/// <summary>The values that all materials share.</summary>
sealed class GlobalShaderValues : EngineSystem
{
    readonly Dictionary<string, ShaderValue> m_values = [];

    public IReadOnlyDictionary<string, ShaderValue> Values => m_values;

    /// <summary>Raised by each change.</summary>
    public int Changes { get; private set; }

    public void Set(string property, ShaderValue value)
    {
        m_values[property] = value;
        Changes++;
    }
}
