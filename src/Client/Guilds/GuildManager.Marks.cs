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

    public static void SetAllianceMark(Sprite sprMark, int emblem) => sprMark.SpriteName = SignOf(AllianceMetaData, emblem)?.Path ?? "";
}
