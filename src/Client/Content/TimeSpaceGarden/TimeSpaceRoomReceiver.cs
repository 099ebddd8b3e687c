using activate_meta;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_dungeon;
using ardo_msg_timespace;

namespace Ardo.Content;

/// <summary>Handles the server's messages about rooms in the time-space garden.</summary>
sealed class TimeSpaceRoomReceiver : FeatureReceiver
{
    static RoomManager Rooms => RoomManager.Instance;

    /// <summary>Opens the window of the time-space garden when the player steps onto the garden's entrance.</summary>
    void sn_enter_trigger(sn_enter_trigger notice)
    {
        if (notice.Type == ActiveType_e.TimeSpace) MenuManager.OpenByKey(DisplayUIType_e.TimeSpaceGarden);
    }

    void sa_room_list(sa_room_list answer) => MessageSender.Instance.TimeSpaceRoomList(answer.Rooms ?? []);

    void sa_room_list_all(sa_room_list_all answer) => MessageSender.Instance.TimeSpaceRoomListAll(answer.Rooms ?? []);

    void sa_room_info(sa_room_info answer)
    {
        if (answer.Room_info is { } room) Rooms.SetRoom(room);
    }

    /// <summary>Updates the list of rooms, since the room that the player wanted to enter may be gone.</summary>
    void sa_room_info_refused(ArdoPacket packet) => UIManager.Instance?.Refresh(eUI_TYPE.TimeSpaceGarden);

    void sn_update_room_member(sn_update_room_member notice)
    {
        if (notice.Member_info is not { } member) return;
        Rooms.SetMember(member);
        if (DataManager.Instance.Player is not { } player) return;
        if (member.Pc_db_id != player.PcDbId)
        {
            MessageSender.Instance.TimeSpaceHideRoom(member.Is_hide, isMe: false);
            return;
        }
        if (member.Is_hide != Rooms.bHideUI) MessageSender.Instance.TimeSpaceHideRoom(member.Is_hide, isMe: true);
        if (member.Is_ready && (int)member.Role != player[SyncVar.PC_ROLE]) MessageSender.Instance.MenuChangeCharacterRole();
    }

    void sa_setting_room(sa_setting_room answer) => Rooms.SetSetting(answer.Is_public, answer.Is_quick);

    void sa_leave_room(sa_leave_room answer) => Rooms.RemoveMember(answer.Is_kick, answer.Pc_db_id);

    /// <summary>Stores what a member says, also while the room's window is hidden. Runs before ChatReceiver, which then updates an open window.</summary>
    void sn_chatting(sn_chatting notice)
    {
        if (notice.ChattingType == ChattingType_e.LobbyRoom && Rooms.roomInfo?.Members?.Find(member => member.Pc_name == notice.Author) is { } member)
            Rooms.RegistChat(member.Pc_db_id, notice.Contents ?? "");
    }

    void sn_notify_entrance(sn_notify_entrance notice) => MessageSender.Instance.TimeSpaceEntranceNoitice(notice.Db_id, notice.Cooltime);

    void sn_timespace_start(sn_timespace_start notice) => Rooms.Begin(notice.Zone_meta_id, notice.Zonechannel_id);

    void sa_list_timespace_record(sa_list_timespace_record answer) => MessageSender.Instance.TimeSpaceRecord(answer.Infos ?? []);

    void sa_dungeon_time_info(sa_dungeon_time_info answer) => MessageSender.Instance.TimeSpaceActiveInfo(answer.Info ?? new());
}
