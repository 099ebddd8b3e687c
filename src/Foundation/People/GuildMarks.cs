using Ardo.Data;
using guild_meta;

namespace Ardo.People;

/// <summary>The emblems of guilds and alliances.</summary>
public static class GuildMarks
{
    /// <summary>Returns the emblem with this index; an index out of range gives the nearest one.</summary>
    public static GuildEmblemInfo? GetMetaEmblemInfo(int nEmblem) => EmblemOf(GuildLookups.GuildMetaData, nEmblem);

    public static bool HasEmblem(int nEmblem) => nEmblem >= 0 && nEmblem < GuildLookups.GuildMetaData?.Emblem_infos?.Count;

    public static void SetGuildMark(Sprite sprMark, int emblem) => sprMark.SpriteName = GetMetaEmblemInfo(emblem)?.Path ?? "";

    public static void SetAllianceMark(Sprite sprMark, int emblem) => sprMark.SpriteName = EmblemOf(GuildLookups.AllianceMetaData, emblem)?.Path ?? "";

    /// <summary>
    /// Shows the emblem and name of a guild or of its alliance. The alliance is shown only if the player's own guild is in an alliance, too, and the player has
    /// chosen to see alliance names.
    /// </summary>
    public static void ShowHouse(Sprite mark, Label name, (string Name, int Emblem) guild, (string Name, int Emblem) alliance)
    {
        bool isAlliance = alliance.Name.Length > 0 && DataManager.Instance.Access<Guild>().Info is { Alliance_db_id: not 0 }
            && DataManager.Instance.Access<SystemOption>().GuildDisplayType != 0;
        name.Text = Label.Escape(isAlliance ? alliance.Name : guild.Name);
        if (isAlliance) SetAllianceMark(mark, alliance.Emblem);
        else SetGuildMark(mark, guild.Emblem);
    }

    /// <summary>Returns a guild emblem as a separate texture for objects in the world; null if there is none.</summary>
    public static Texture? GetEmblem(int nIndex)
    {
        if (GetMetaEmblemInfo(nIndex)?.Path is not { } path)
        {
            Debug.LogWarningFormat("{0} guild emblem index is nothing!!", nIndex);
            return null;
        }
        if (App.System<Atlases>().Find("", path, out AtlasSprite? sprite) is not { } atlas)
        {
            Debug.LogWarningFormat("{0} guild emblem sprite is nothing!!", path);
            return null;
        }
        Texture emblem = atlas.Texture.Cut(sprite!.X, sprite.Y, sprite.Width, sprite.Height);
        (emblem.Name, emblem.Mipmaps) = (path, true);
        return emblem;
    }

    static GuildEmblemInfo? EmblemOf(guild_data? row, int nEmblem) =>
        row?.Emblem_infos is { Count: > 0 } signs ? signs[Math.Clamp(nEmblem, 0, signs.Count - 1)] : null;
}
