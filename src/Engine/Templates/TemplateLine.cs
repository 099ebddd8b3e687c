namespace Ardo.Engine;

/// <summary>What a line of a template describes.</summary>
enum TemplateLineKind { Object, Component, Tween, Record, Style }

/// <summary>A line of a template, with the indented lines below it.</summary>
sealed class TemplateLine(int number, int indent, TemplateLineKind kind, string name)
{
    public int Number => number;
    public int Indent => indent;
    public TemplateLineKind Kind => kind;

    /// <summary>The name of the node, component class, tween, list field or style.</summary>
    public string Name => name;

    /// <summary>"KEY" in "name[KEY]": the key in a dictionary field.</summary>
    public string? MapKey { get; init; }
    public int Count { get; init; } = 1;

    /// <summary>The kind, such as "sprite" or "label". If it is empty, the field that the node fills determines it.</summary>
    public string ObjectKind { get; set; } = "";

    /// <summary>Name of the template file that is included here, or null.</summary>
    public string? Include { get; set; }
    public List<TemplateSetting> Settings { get; } = [];
    public List<TemplateLine> Lines { get; } = [];
}
