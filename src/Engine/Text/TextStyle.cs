namespace Ardo.Engine;

/// <summary>The settings that determine a text's layout.</summary>
readonly record struct TextStyle(FontFace Face, float Size, bool Markup = true, float LetterSpacing = 0, float LineSpacing = 0, float LineHeight = 1.3f)
{
    /// <summary>Distance from the top of a line to that of the next one.</summary>
    public float LineStep => (Size * LineHeight) + LineSpacing;
}
