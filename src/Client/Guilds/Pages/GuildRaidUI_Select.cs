/*
 * Fills the list from the raids that GuildManager holds and fills it again when the server reports
 * the raid rooms, which Open requests once, after it has subscribed to the message.
 */
using Ardo.Net;
using ardo_define;
using dungeon_meta;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guild raids.</summary>
public sealed class GuildRaidUI_Select : GuildBase
{
    const int RAID = 57109;

    public Ui.RowPool<dungeon_data> m_listItems = null!;

    public override int Title => RAID;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildRaid;

    public override void Refresh() => m_listItems.Fill(GuildManager.ListRaidDungeonMeta);

    protected override void Open()
    {
        On<Message.GuildRaidUpdateRoomList>(Refresh);
        NetworkManager.Instance?.cq_guild_raid_list();
    }
}
