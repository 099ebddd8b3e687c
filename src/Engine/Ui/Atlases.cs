namespace Ardo.Engine;

/// <summary>All atlases. Sprites are found by atlas and name, or by name alone.</summary>
public sealed class Atlases : EngineSystem
{
    /// <summary>Atlases that come with the program. Only some of them exist on the first start, until the rest of the content has been generated.</summary>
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

    /// <summary>Adds an atlas. Its sprites take precedence over those of the same name in atlases that were added earlier.</summary>
    public void Add(Atlas atlas)
    {
        m_all.Insert(0, atlas);
        m_missing.Clear();
    }

    /// <summary>Returns the atlas that contains the sprite, or null with a warning. An empty atlas name searches all atlases.</summary>
    public Atlas? Find(string atlas, string sprite, out AtlasSprite? found)
    {
        if (TryFind(atlas, sprite, out found) is { } hit)
            return hit;
        // If there are no atlases at all, the content isn't built and a warning would be pointless.
        if (m_all.Count > 0 && sprite.Length > 0 && m_missing.Add($"{atlas}/{sprite}"))
            Log.Warning($"No sprite \"{sprite}\"{(atlas.Length == 0 ? "" : $" in atlas \"{atlas}\"")}");
        return null;
    }

    /// <summary>Whether the sprite exists. Logs no warning if it doesn't.</summary>
    public bool Has(string atlas, string sprite) => TryFind(atlas, sprite, out _) != null;

    /// <summary>Returns a sprite's size in canvas units without its overhang; zero if it doesn't exist.</summary>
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
