using Ardo.Data;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Content;

/// <summary>The player's room in the time-space garden, where he waits for other players, and its last chat messages.</summary>
public sealed class RoomManager : Singleton<RoomManager>
{
    const int SENT_AWAY = 86206;

    readonly Dictionary<long, string> m_roomChat = [];

    double m_alarmEnd;

    public room_info? roomInfo { get; set; }

    /// <summary>Whether the player has hidden the room window to continue playing while he waits.</summary>
    public bool bHideUI { get; set; }

    public bool bexistRoom => roomInfo is not null;

    /// <summary>Seconds until the player can again call back a member who has hidden the room window.</summary>
    public int getAlarmCooltime => (int)Math.Ceiling(Math.Max(0, m_alarmEnd - Clock.WallTime));

    /// <summary>The player's own entry in the list of members; null outside of rooms.</summary>
    public room_member_info? OwnMember => roomInfo?.Members?.Find(member => member.Pc_db_id == DataManager.Instance.Player?.PcDbId);

    public bool IsMaster => OwnMember is { } own && roomInfo?.Members?.Find(member => member.Is_master) == own;

    public bool Has(long dbId) => roomInfo?.Members?.Exists(member => member.Pc_db_id == dbId) == true;

    public void Initialize() => ClearRoom();

    public void Release() => ClearRoom();

    public void ClearRoom()
    {
        if (bHideUI) UIManager.Instance?.Close(eUI_TYPE.Matching_Garden);
        (roomInfo, bHideUI, m_alarmEnd) = (null, false, 0);
        m_roomChat.Clear();
    }

    /// <summary>Called when all members are ready: enters the dungeon.</summary>
    public void Begin(int zoneMetaId, long zoneChannelId)
    {
        ClearRoom();
        if (DataManager.Instance.Access<SystemOption>().TimeSpaceVibration) NativeManager.PlayVibration();
        RunEntry.Enter(zoneMetaId, zoneChannelId);
    }

    public void SetRoom(room_info room)
    {
        roomInfo = room;
        SetCooltime(room.Entrance_cooltime);
        m_roomChat.Clear();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.TimeSpaceGarden) == true) MessageSender.Instance.TimeSpaceRoomInfo(room);
        else UIManager.Instance?.Open<IWindow, TimeSpaceGardenUI.Param>(eUI_TYPE.TimeSpaceGarden, new(room));
    }

    public void SetMember(room_member_info member)
    {
        if (roomInfo is not { } room) return;
        List<room_member_info> members = room.Members ??= [];
        bool isKnown = false;
        for (int i = 0; i < members.Count; i++)
            if (members[i].Pc_db_id == member.Pc_db_id) (members[i], isKnown) = (member, true);
        if (!isKnown) members.Add(member);
        CountPower(room);
        MessageSender.Instance.TimeSpaceRoomMember(member);
        UIManager.Instance?.Refresh(eUI_TYPE.PartyInvite);
    }

    /// <summary>Removes a member. If the player himself was kicked, he gets a message.</summary>
    public void RemoveMember(bool isKick, long dbId)
    {
        if (roomInfo is not { } room) return;
        room.Members?.RemoveAll(member => member.Pc_db_id == dbId);
        CountPower(room);
        m_roomChat.Remove(dbId);
        UIManager.Instance?.Refresh(eUI_TYPE.PartyInvite);
        if (dbId == DataManager.Instance.Player?.PcDbId)
        {
            ClearRoom();
            if (isKick) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SENT_AWAY));
        }
        MessageSender.Instance.TimeSpaceRoomLeave(isKick, dbId);
    }

    /// <summary>Recalculates the average combat power. The server sends it only once, not after each change of members.</summary>
    static void CountPower(room_info room) => room.Avg_cp = room.Members is { Count: > 0 } members ? (int)members.Average(member => member.Cp) : 0;

    public void SetSetting(bool isPublic, bool isQuick)
    {
        if (roomInfo is not { } room) return;
        room.Is_public = isPublic;
        MessageSender.Instance.TimeSpaceRoomSetting(isPublic, isQuick);
    }

    /// <summary>Stores whether the room window is hidden. If so, closes the window and opens a small one in its place.</summary>
    public void SetHide(bool isHide)
    {
        bHideUI = isHide;
        if (!isHide) return;
        UIManager.Instance?.Close(eUI_TYPE.TimeSpaceGarden);
        UIManager.Instance?.Open<IWindow, UIEmptyParam>(eUI_TYPE.Matching_Garden, default);
    }

    public void RegistChat(long playerId, string msg)
    {
        if (bexistRoom) m_roomChat[playerId] = msg;
    }

    public string GetChatMsg(long playerId) => m_roomChat.GetValueOrDefault(playerId, "");

    public void SetCooltime(int milliseconds) => m_alarmEnd = Clock.WallTime + (milliseconds * 0.001);
}
