using Ardo.Content;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_guild;

namespace Ardo.Guilds;

/// <summary>Handles the server's messages about guild raids.</summary>
sealed class GuildRaidsReceiver : FeatureReceiver
{
    void sa_guild_raid_list(sa_guild_raid_list answer)
    {
        GuildManager.Instance.SetRaidRoomInfos(answer.Raid_room_infos, answer.Raid_clear_infos);
        MessageSender.Instance.GuildRaidUpdateRoomList(answer.Raid_clear_infos ?? []);
    }

    /// <summary>The server has already assigned the player to the raid's zone, so the client only has to enter it.</summary>
    void sa_guild_raid_enter(sa_guild_raid_enter answer) => RunEntry.Follow();

    void sa_guild_raid_enter_refused(ArdoPacket packet) => UIManager.Instance?.Close(eUI_TYPE.GuildRaidEnterPopup);

    void sn_guild_raid_update(sn_guild_raid_update notice)
    {
        GuildManager.Instance.UpdateRaidRoomInfo(notice.Raid_room_info);
        MessageSender.Instance.GuildPageRefresh();
    }
}
