namespace Ardo.Builder.Look;

/// <summary>How to draw one sprite: size and borders in canvas units, then layers from back to front.</summary>
public record SpriteRecipe(string Name, float Width, float Height, float BorderY, float BorderX, float Overhang, IReadOnlyList<Layer> Layers, string File,
    int Line)
{
    public ContentError Error(string message) => new(File, Line, $"{Name}: {message}");
}

/// <summary>One layer: its kind, and what follows it.</summary>
public sealed record Layer(string Kind, IReadOnlyList<string> Arguments, IReadOnlyDictionary<string, Gradient> Paints);
