namespace Ardo.Engine;

/// <summary>What a shader name of the content stands for: a source with switches, and when and how it is drawn.</summary>
sealed record ShaderInfo(string Name, string Source, string[] Switches)
{
    public Blend Blend { get; init; }

    /// <summary>Lower ones are drawn first; from 2920 on by distance, farthest first.</summary>
    public int Queue { get; init; } = 2000;
    public bool TwoSided { get; init; }

    /// <summary>Its place in the table; things of one shader are drawn one after the other.</summary>
    public int Order { get; init; }

    /// <summary>Properties that materials of this shader offer, with their first values.</summary>
    public required IReadOnlyDictionary<string, ShaderValue> Properties { get; init; }
}
