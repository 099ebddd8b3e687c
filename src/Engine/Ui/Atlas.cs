using System.Globalization;

namespace Ardo.Engine;

/// <summary>A texture that contains many sprites, which are found by name.</summary>
public sealed class Atlas : EngineObject
{
    readonly Dictionary<string, AtlasSprite> m_byName = [];

    /// <summary>Parses "pixels N" and then one line per sprite: name x y width height left right top bottom overhang.</summary>
    public Atlas(string name, string text, Texture texture)
    {
        (Name, Texture) = (name, texture);
        texture.Stays = true;
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is ["pixels", { } pixels] && float.TryParse(pixels, CultureInfo.InvariantCulture, out float value) && value > 0)
                Pixels = value;
            else if (Sprite(words) is { } sprite)
                m_byName[sprite.Name] = sprite;
            else
                Log.Warning($"Atlas {name}: no sprite in \"{line}\"");
        }
        Sprites = [.. m_byName.Values];
    }

    public string Name { get; }

    public Texture Texture { get; }

    /// <summary>Material for drawing the atlas's sprites outside of panels.</summary>
    public Material SpriteMaterial => field ??= MakeMaterial();

    /// <summary>Texture pixels per canvas unit.</summary>
    public float Pixels { get; } = 1;

    public IReadOnlyList<AtlasSprite> Sprites { get; }

    public AtlasSprite? Find(string sprite) => m_byName.GetValueOrDefault(sprite);

    /// <summary>Adds the quads for a sprite that fills a rectangle.</summary>
    public void Fill(AtlasSprite sprite, Rect area, SpriteType type, Flip flip, Color color, List<Vector3> verts, List<Vector2> uvs, List<Color> cols) =>
        new SpriteQuads(verts, uvs, cols, area, color, flip).Add(this, sprite, type, FillDirection.Horizontal, 1, false);

    Material MakeMaterial()
    {
        Material material = new("Unlit/Transparent Colored") { Name = Name };
        material.Set("_MainTex", Texture);
        return material;
    }

    static AtlasSprite? Sprite(string[] words)
    {
        if (words.Length != 10)
            return null;
        Span<int> n = stackalloc int[9];
        for (int i = 0; i < 9; i++)
            if (!int.TryParse(words[i + 1], CultureInfo.InvariantCulture, out n[i]))
                return null;
        return new(words[0], n[0], n[1], n[2], n[3], n[4], n[5], n[6], n[7], n[8]);
    }
}
