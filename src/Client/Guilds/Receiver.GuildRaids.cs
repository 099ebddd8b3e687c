using Ardo.Content;
using ardo_msg_guild;

namespace Ardo.Net;

// What the server says about the cellar of a guild.
public sealed partial class Receiver
{
    void sa_guild_raid_list(sa_guild_raid_list answer)
    {
        Guilds.SetRaidRoomInfos(answer.Raid_room_infos, answer.Raid_clear_infos);
        MessageSender.Instance.GuildRaidUpdateRoomList(answer.Raid_clear_infos ?? []);
    }

    /// <summary>The server knows where the player goes now.</summary>
    void sa_guild_raid_enter(sa_guild_raid_enter answer) => RunEntry.Follow();

    void sn_guild_raid_update(sn_guild_raid_update notice)
    {
        Guilds.UpdateRaidRoomInfo(notice.Raid_room_info);
        MessageSender.Instance.GuildPageRefresh();
    }
}
