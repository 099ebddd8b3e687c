using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Content;

/// <summary>A small window that is open while the player has hidden the window of his room. Shows the room's members, and a button to return.</summary>
public sealed class GardenUI_Matching : UIBase2D
{
    const int CALLED = 900985623, LEADERS_ONLY = 2805;

    public Button m_btnRecruit = null!;
    public Label m_lblTitle = null!, m_lblCP = null!;

    /// <summary>The number of members of each role, in the order of the roles.</summary>
    public List<Label> m_lblPositions = [];

    /// <summary>Lit when the other members call the player back.</summary>
    public Node m_objAlarm = null!;

    static RoomManager Rooms => RoomManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Matching_Garden;

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public override void Initialize()
    {
        m_objAlarm.Active = false;
        On<Message.TimeSpaceRoomMember>(SetRoomInfo);
        On<Message.TimeSpaceRoomLeave>(SetRoomInfo);
        On<Message.TimeSpaceHideRoom>(message => OnHideRoom(message.isHIde, message.isMe));
        On<Message.TimeSpaceEntranceNotice>(message => OnEntranceNotice(message.dbId));
        SetRoomInfo();
    }

    /// <summary>Closes the window at once if the player has no room, or if the room's own window isn't hidden.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        if (!Rooms.bexistRoom || !Rooms.bHideUI) SelfClose();
    }

    void SetRoomInfo()
    {
        if (Rooms.roomInfo is not { } room) return;
        if (TimeSpaceDungeon.Of(room.Zone_meta_id, room.Difficulty) is { } place) m_lblTitle.Text = place.Dungeon.Title ?? "";
        m_lblCP.Text = UiFormat.Number(room.Avg_cp);
        for (int i = 0; i < m_lblPositions.Count; i++) m_lblPositions[i].Text = $"{room.Members?.Count(member => member.Role == (Role_e)(i + 1)) ?? 0:00}";
        m_btnRecruit.DisabledReason = Rooms.IsMaster ? "" : LocalizeText.Translation(LEADERS_ONLY);
    }

    [Bound]
    void OnClick_GoRoom() => NetworkManager.Instance?.cq_hide_room(false);

    [Bound]
    void OnClick_Recruit() => TimeSpaceGardenUI_RoomMemberItem.Recruit();

    void OnHideRoom(bool isHide, bool isMe)
    {
        if (isHide || !isMe || Rooms.roomInfo is not { } room) return;
        SelfClose();
        Rooms.SetHide(false);
        UIManager.Instance?.Open<IWindow, TimeSpaceGardenUI.Param>(eUI_TYPE.TimeSpaceGarden, new(room));
    }

    void OnEntranceNotice(long dbId)
    {
        if (dbId != DataManager.Instance.Player?.PcDbId) return;
        m_objAlarm.Active = true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CALLED));
    }
}
