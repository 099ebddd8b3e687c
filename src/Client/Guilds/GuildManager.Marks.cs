using Ardo.Data;
using guild_meta;

namespace Ardo.Guilds;

// The signs by which guilds and alliances are known.
public sealed partial class GuildManager
{
    public const int ALLIANCE_META_ID = 52000002;

    /// <summary>What holds for all alliances.</summary>
    public static guild_data? AllianceMetaData => MetaTable.Instance.Get<guild_data>(ALLIANCE_META_ID);

    public static void SetGuildMark(Sprite sprMark, int emblem) => sprMark.SpriteName = GetMetaEmblemInfo(emblem)?.Path ?? "";

    /// <summary>A guild's sign as a picture of its own, for things that stand in the world.</summary>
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

    /// <summary>
    /// Whose people somebody belongs to: his guild, or for a player who has an alliance and prefers to see those, the alliance as far as there is one.
    /// </summary>
    public static void ShowHouse(Sprite mark, Label name, (string Name, int Emblem) guild, (string Name, int Emblem) alliance)
    {
        bool isAlliance = alliance.Name.Length > 0 && Instance.PCAllianceDbId != 0 && DataManager.Instance.Access<SystemOption>().GuildDisplayType != 0;
        name.Text = Label.Escape(isAlliance ? alliance.Name : guild.Name);
        if (isAlliance) SetAllianceMark(mark, alliance.Emblem);
        else SetGuildMark(mark, guild.Emblem);
    }

    public static void SetAllianceMark(Sprite sprMark, int emblem) => sprMark.SpriteName = SignOf(AllianceMetaData, emblem)?.Path ?? "";
}
