namespace Ardo.Engine;

/// <summary>What decides the places of a text's glyphs.</summary>
readonly record struct TextStyle(FontFace Face, float Size, bool Markup = true, float LetterSpacing = 0, float LineSpacing = 0, float LineHeight = 1.3f)
{
    /// <summary>From one line's top to the next one's.</summary>
    public float LineStep => (Size * LineHeight) + LineSpacing;
}
