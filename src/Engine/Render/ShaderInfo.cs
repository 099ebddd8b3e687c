namespace Ardo.Engine;

/// <summary>Describes a shader that assets refer to by name: its source file, preprocessor defines and draw settings.</summary>
sealed record ShaderInfo(string Name, string Source, string[] Switches)
{
    public Blend Blend { get; init; }

    /// <summary>Render queue: lower numbers are drawn first. From 2920 on objects are sorted by distance, the farthest first.</summary>
    public int Queue { get; init; } = 2000;
    public bool TwoSided { get; init; }

    /// <summary>
    /// Sort number that keeps objects with the same shader together. Shaders are 16 apart to leave room for <see cref="Material.ShaderOrder"/>.
    /// </summary>
    public int Order { get; init; }

    /// <summary>The properties that materials can set, with their default values.</summary>
    public required IReadOnlyDictionary<string, ShaderValue> Properties { get; init; }
}
