namespace Ardo.Engine;

/// <summary>The atlases that sprites find their pictures in, by atlas and name or by name alone.</summary>
public sealed class Atlases : EngineSystem
{
    /// <summary>Those that come with the program; they are there from the start, but for the very first one, which paints some of them.</summary>
    static readonly string[] s_own = ["look/common", "look/portraits"];

    readonly List<Atlas> m_all = [];
    readonly HashSet<string> m_missing = [];
    Atlas[] m_own = [];

    public Atlases() => FindOwn();

    public IReadOnlyList<Atlas> All => m_all;

    internal void FindOwn()
    {
        m_all.RemoveAll(atlas => m_own.Contains(atlas));
        m_own = [.. s_own.Select(Assets.Find<Atlas>).OfType<Atlas>()];
        m_all.AddRange(m_own);
        m_missing.Clear();
    }

    /// <summary>Sprites of later atlases win over earlier ones of the same name.</summary>
    public void Add(Atlas atlas)
    {
        m_all.Insert(0, atlas);
        m_missing.Clear();
    }

    /// <summary>The atlas that has the sprite; an empty atlas name means any.</summary>
    public Atlas? Find(string atlas, string sprite, out AtlasSprite? found)
    {
        if (TryFind(atlas, sprite, out found) is { } hit)
            return hit;
        // A program without any atlas draws nothing that could be missed.
        if (m_all.Count > 0 && sprite.Length > 0 && m_missing.Add($"{atlas}/{sprite}"))
            Log.Warning($"No sprite \"{sprite}\"{(atlas.Length == 0 ? "" : $" in atlas \"{atlas}\"")}");
        return null;
    }

    /// <summary>Whether there is such a sprite, without a word when there is none.</summary>
    public bool Has(string atlas, string sprite) => TryFind(atlas, sprite, out _) != null;

    /// <summary>Own size of a picture in canvas units, without its overhang; zero without a picture.</summary>
    public Vector2 SizeOf(string atlas, string sprite) =>
        TryFind(atlas, sprite, out AtlasSprite? found) is { } home
            ? new Vector2(found!.Width - 2 * found.Overhang, found.Height - 2 * found.Overhang) / home.Pixels
            : default;

    Atlas? TryFind(string atlas, string sprite, out AtlasSprite? found)
    {
        found = null;
        if (sprite.Length == 0)
            return null;
        foreach (Atlas candidate in m_all)
            if ((atlas.Length == 0 || candidate.Name.Equals(atlas, StringComparison.OrdinalIgnoreCase)) && (found = candidate.Find(sprite)) != null)
                return candidate;
        return null;
    }
}
