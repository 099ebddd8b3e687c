namespace Ardo.Engine;

/// <summary>The values that all materials share.</summary>
sealed class GlobalValues : EngineSystem
{
    readonly Dictionary<string, ShaderValue> _values = [];

    public IReadOnlyDictionary<string, ShaderValue> Values => _values;

    /// <summary>Raised by each change.</summary>
    public int Changes { get; private set; }

    public void Set(string property, ShaderValue value)
    {
        _values[property] = value;
        Changes++;
    }
}
