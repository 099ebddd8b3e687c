namespace Ardo.Builder.Rows;

/// <summary>A word, a quoted text, a sign or a formula.</summary>
public readonly record struct RowToken(string Value, RowTokenKind Kind)
{
    public bool Is(char sign) => Kind == RowTokenKind.Sign && Value[0] == sign;
}
