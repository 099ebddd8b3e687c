namespace Ardo.Engine;

/// <summary>What a line of a template describes.</summary>
enum TemplateLineKind { Object, Component, Tween, Record, Style }

/// <summary>A line of a template with the deeper lines that follow it.</summary>
sealed class TemplateLine(int number, int indent, TemplateLineKind kind, string name)
{
    public int Number => number;
    public int Indent => indent;
    public TemplateLineKind Kind => kind;

    /// <summary>Of the object, component class, tween kind, list field or style.</summary>
    public string Name => name;

    /// <summary>"KEY" of "name[KEY]".</summary>
    public string? MapKey { get; init; }
    public int Count { get; init; } = 1;

    /// <summary>"sprite", "label" …; empty leaves it to the field that the object fills.</summary>
    public string ObjectKind { get; set; } = "";

    /// <summary>The file that is put in here.</summary>
    public string? Include { get; set; }
    public List<TemplateSetting> Settings { get; } = [];
    public List<TemplateLine> Lines { get; } = [];
}
