namespace Ardo.Engine;

/// <summary>Colour and style that markup sets for a part of a text.</summary>
readonly record struct TextFormat(Color? Color = null, TextLook Look = TextLook.None);

[Flags]
enum TextLook : byte { None = 0, Bold = 1, Italic = 2, Underline = 4, Strike = 8 }
