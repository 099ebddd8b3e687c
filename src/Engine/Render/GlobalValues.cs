namespace Ardo.Engine;

/// <summary>The values that all materials share.</summary>
sealed class GlobalValues : EngineSystem
{
    public Dictionary<string, ShaderValue> Values { get; } = [];
}
