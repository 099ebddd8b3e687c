namespace Ardo.Engine;

/// <summary>The node for which lines are being read, and the values that the lines inherit.</summary>
sealed class TemplateContext(Node node, TemplateScope? scope)
{
    public Node Node => node;
    public TemplateScope? Scope { get; set; } = scope;

    /// <summary>Style for texts, from the surrounding widget.</summary>
    public string? Caption { get; init; }

    /// <summary>The number that replaces "{i}".</summary>
    public int Index { get; init; }

    /// <summary>
    /// The component type that the field for this node requires, or null. The component is added early if a setting of the line belongs to it.
    /// </summary>
    public Type? Wanted { get; init; }

    /// <summary>The 3D model on this node, or null. A template line with the name of one of the model's nodes adds to that node.</summary>
    public Node? Model { get; set; }
}
