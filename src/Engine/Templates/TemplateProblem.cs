namespace Ardo.Engine;

/// <summary>An error in a template file.</summary>
public readonly record struct TemplateProblem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}
