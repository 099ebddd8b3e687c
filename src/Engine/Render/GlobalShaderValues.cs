namespace Ardo.Engine;

/// <summary>Shader values that apply to all materials that don't set them themselves.</summary>
sealed class GlobalShaderValues : EngineSystem
{
    readonly Dictionary<string, ShaderValue> m_values = [];

    public IReadOnlyDictionary<string, ShaderValue> Values => m_values;

    /// <summary>Increased by each change.</summary>
    public int Changes { get; private set; }

    public void Set(string property, ShaderValue value)
    {
        m_values[property] = value;
        Changes++;
    }
}
