/*
 * Shows the room held by RoomManager together with the dungeon given to SetDungeon, which has to
 * be set before the page can draw anything. UpdateInfos draws what depends on the dungeon and then
 * calls UpdateMembers, which redraws slots, door toggles and roles from the current room. Messages
 * about the room lead back to UpdateMembers, so the public and hide buttons just send requests.
 * The chosen half of a large room is local to this page.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;

namespace Ardo.Content;

/// <summary>The player's room, where he waits for other members. The dungeon starts automatically when all are ready.</summary>
public sealed class TimeSpaceGardenUI_Room : Page
{
    const int STEP = 51356, IS_READY = 86207, CALLED = 86212, LEADERS_ONLY = 2805, MAX_PAGING_CNT = 8;

    public TextureWidget m_sprGarden = null!;
    public Sprite m_sprType = null!;
    public Label m_lbTitle = null!, m_lbStep = null!, m_lbWaitTime = null!, m_lbEnergy = null!;
    public RowPool<TimeSpaceGardenUI_RoomMemberItem.Guest> m_gridMemebers = null!;
    public RowPool<Role_e> m_gridRole = null!;
    public Toggle m_btnPublic = null!, m_btnPrivate = null!;
    public Button m_btnHide = null!;

    /// <summary>The buttons to switch between the two halves of a room for more than eight members.</summary>
    public Node m_objTeamRoot = null!;

    public Button m_btnSelectTeam1 = null!, m_btnSelectTeam2 = null!;

    /// <summary>
    /// 0 stands for the first half of the slots, any other value for the second.
    /// </summary>
    int m_selectTeamIndex;

    public TimeSpaceDungeon? Shown { get; private set; }

    static RoomManager Rooms => RoomManager.Instance;

    /// <summary>
    /// While the page is hidden the dungeon is merely stored, and OnShow draws it later.
    /// </summary>
    public void SetDungeon(TimeSpaceDungeon dungeon)
    {
        Shown = dungeon;
        if (IsShown) UpdateInfos();
    }

    protected override void OnShow()
    {
        m_selectTeamIndex = 0;
        On<Message.TimeSpaceRoomMember>(UpdateMembers);
        On<Message.TimeSpaceRoomSetting>(UpdateMembers);
        On<Message.TimeSpaceRoomLeave>(UpdateMembers);
        On<Message.CommunityLobbyRoom>(UpdateMembers);
        On<Message.TimeSpaceHideRoom>(message =>
        {
            // The player's own hiding is passed on to RoomManager; another member's changes the
            // look of a slot here.
            if (message.isMe) Rooms.SetHide(message.isHIde);
            else UpdateMembers();
        });
        On<Message.TimeSpaceEntranceNotice>(message =>
        {
            // Stored before the redraw, because UpdateMembers hands Rooms.getAlarmCooltime to the
            // slots.
            Rooms.SetCooltime(message.cooltime);
            UpdateMembers();
        });
        // Subscribed directly on the event, so OnHide has to remove it. Otherwise ConfirmCall
        // would be added again at the next showing and its notice would appear more than once.
        DataManager.Instance.Access<Chat>().OnAdd += ConfirmCall;
        UpdateInfos();
        Repeat(1, ShowTime);
    }

    protected override void OnHide() => DataManager.Instance.Access<Chat>().OnAdd -= ConfirmCall;

    /// <summary>Tells the player that the recruitment message has been posted, since the window covers the chat.</summary>
    void ConfirmCall(Chat.Cache line)
    {
        // Room id 0 is excluded, so a line without a room can't match.
        if (line.RoomId != 0 && line.RoomId == Rooms.roomInfo?.Room_id) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CALLED));
    }

    void UpdateInfos()
    {
        if (Shown is not { } dungeon) return;
        m_sprGarden.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_DUNGEON_PATH + dungeon.Dungeon.Dungeon_image);
        m_sprType.SpriteName = GameDataFunc.GetGardenSpriteName(dungeon.Dungeon.Type);
        (m_lbTitle.Text, m_lbStep.Text) = (dungeon.Dungeon.Title ?? "", LocalizeText.Translation(STEP, dungeon.Index + 1));
        m_lbEnergy.Text = UiFormat.Number(dungeon.Step.NeedEnergyPoint);
        m_objTeamRoot.Active = dungeon.Step.Max_player_count > MAX_PAGING_CNT;
        UpdateMembers();
    }

    /// <summary>Shows how long the room has existed.</summary>
    void ShowTime()
    {
        if (Rooms.roomInfo is not { } room) return;
        // Max keeps the clock at zero if the server time lies before the room's creation time.
        m_lbWaitTime.Text = UiFormat.Clock(TimeSpan.FromTicks(Math.Max(0, TimeManager.ServerTicks - room.Make_time)));
        // The slot of a hidden member shows a countdown, so the slots are redrawn along with the
        // clock as long as someone is hidden.
        if (room.Members?.Exists(member => member.Is_hide) == true) UpdateMembers();
    }

    /// <summary>
    /// Rebuilds everything that depends on the room's members or settings. Without a room or a
    /// dungeon it leaves the page as it is.
    /// </summary>
    void UpdateMembers()
    {
        if (Rooms.roomInfo is not { } room || Shown is not { } dungeon) return;
        // Up to 8 places fit on one page. With 15 places, half is 7: the first page shows indexes
        // 0 to 6, the second 7 to 14, so an odd place goes to the second half.
        int most = dungeon.Step.Max_player_count, half = most / 2;
        (int first, int count) = most <= MAX_PAGING_CNT ? (0, most) : m_selectTeamIndex == 0 ? (0, half) : (half, most - half);
        // Indexes beyond the member list give null, which the slot shows as free.
        m_gridMemebers.Fill(Enumerable.Range(first, count).Select(i => room.Members?.ElementAtOrDefault(i))
            .Select(member => new TimeSpaceGardenUI_RoomMemberItem.Guest(member, Rooms.IsMaster, Rooms.GetChatMsg(member?.Pc_db_id ?? 0),
                Rooms.getAlarmCooltime)));
        (m_btnSelectTeam1.isEnabled, m_btnSelectTeam2.isEnabled) = (m_selectTeamIndex != 0, m_selectTeamIndex == 0);
        ShowDoor(room.Is_public);
        m_btnHide.DisabledReason = Rooms.OwnMember is { Is_ready: true } ? LocalizeText.Translation(IS_READY) : "";
        m_gridRole.Fill(RolesOfClass());
        // Before the player is found among the members, the role from his own data is marked. The
        // last fallback, 0, marks nothing, because RolesOfClass leaves out 0.
        m_gridRole.Choose(role => role == (Rooms.OwnMember?.Role ?? (Role_e)(DataManager.Instance.Player?[SyncVar.PC_ROLE] ?? 0)));
    }

    /// <summary>
    /// The roles of the player's class: unset ones are dropped, and a class with the same role
    /// twice gets one button. Without meta data there are none.
    /// </summary>
    static IEnumerable<Role_e> RolesOfClass() =>
        MetaTable.Instance.Get<character_meta.character_data>(DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0) is { } row
            ? new[] { row.Role1, row.Role2 }.Where(role => role != 0).Distinct().Order() : [];

    [Bound]
    void OnClickPublic() => OpenDoor(m_btnPublic.Value, isPublic: true);

    [Bound]
    void OnClickPrivate() => OpenDoor(m_btnPrivate.Value, isPublic: false);

    /// <summary>Asks the server to make the room public or private. The buttons show the old state until the server answers.</summary>
    void OpenDoor(bool isWanted, bool isPublic)
    {
        if (Rooms.roomInfo is not { } room) return;
        // Pressing the toggle that is already on passes false for isWanted, so nothing is sent and
        // ShowDoor turns it on again.
        if (isWanted && Rooms.IsMaster && room.Is_public != isPublic) NetworkManager.Instance?.cq_setting_room(isPublic, is_quick: isPublic);
        ShowDoor(room.Is_public);
    }

    void ShowDoor(bool isPublic)
    {
        // Set without notification, since this mirrors the room's state and isn't a choice of the
        // player.
        m_btnPublic.Set(isPublic, notify: false);
        m_btnPrivate.Set(!isPublic, notify: false);
        // Only the toggle that is off is disabled, because a disabled toggle loses its "on" picture.
        string why = Rooms.IsMaster ? "" : LocalizeText.Translation(LEADERS_ONLY);
        (m_btnPublic.DisabledReason, m_btnPrivate.DisabledReason) = isPublic ? ("", why) : (why, "");
    }

    [Bound]
    void OnClickHide()
    {
        if (!Rooms.bHideUI) NetworkManager.Instance?.cq_hide_room(true);
    }

    [Bound]
    void OnClick_SelectTeam(int team)
    {
        // Changes just the visible half, so a redraw is enough and no request is sent.
        m_selectTeamIndex = team;
        UpdateMembers();
    }
}
