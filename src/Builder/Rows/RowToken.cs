namespace Ardo.Builder.Rows;

/// <summary>A token of a table row: a word, a quoted text, a symbol or a formula.</summary>
public readonly record struct RowToken(string Value, RowTokenKind Kind)
{
    public bool Is(char sign) => Kind == RowTokenKind.Sign && Value[0] == sign;
}
