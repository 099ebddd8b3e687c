namespace Ardo.Engine;

/// <summary>Something in a template that can't be as it stands.</summary>
public readonly record struct TemplateProblem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}
