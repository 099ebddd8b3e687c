namespace Ardo.Engine;

/// <summary>The object that lines are being read for, and what they inherit.</summary>
sealed class TemplateContext(Node node, TemplateScope? scope)
{
    public Node Node => node;
    public TemplateScope? Scope { get; set; } = scope;

    /// <summary>Style of texts on the widget around.</summary>
    public string? Caption { get; init; }

    /// <summary>What "{i}" stands for.</summary>
    public int Index { get; init; }

    /// <summary>The component that the object's field asks for; it may come with a line's settings.</summary>
    public Type? Wanted { get; init; }

    /// <summary>A model that hangs here: lines that name one of its nodes add to that node.</summary>
    public Node? Model { get; set; }
}
