using Ardo.Data;
using guild_meta;

namespace Ardo.Guilds;

// The signs by which guilds and alliances are known.
public sealed partial class GuildManager
{
    public const int ALLIANCE_META_ID = 52000002;

    /// <summary>0 while the player's guild stands alone.</summary>
    public long PCAllianceDbId => GuildInfo?.Alliance_db_id ?? 0;

    public static void SetGuildMark(Sprite sprMark, int emblem) => sprMark.SpriteName = GetMetaEmblemInfo(emblem)?.Path ?? "";

    public static void SetAllianceMark(Sprite sprMark, int emblem) =>
        sprMark.SpriteName = MetaTable.Instance.Get<guild_data>(ALLIANCE_META_ID)?.Emblem_infos?.ElementAtOrDefault(emblem)?.Path ?? "";
}
