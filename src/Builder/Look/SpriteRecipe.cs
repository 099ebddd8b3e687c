namespace Ardo.Builder.Look;

/// <summary>The recipe of a sprite: size and borders in canvas units, then its layers from back to front.</summary>
public record SpriteRecipe(string Name, float Width, float Height, float BorderY, float BorderX, float Overhang, IReadOnlyList<Layer> Layers, string File,
    int Line)
{
    public ContentError Error(string message) => new(File, Line, $"{Name}: {message}");
}

/// <summary>A layer of a sprite: its kind, the arguments of that kind, and the named gradients to which arguments can refer.</summary>
public sealed record Layer(string Kind, IReadOnlyList<string> Arguments, IReadOnlyDictionary<string, Gradient> Paints);
