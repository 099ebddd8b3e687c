using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>The window of the time-space garden: a list of dungeons and rooms, then one dungeon with its rooms, then the player's own room.</summary>
public sealed class TimeSpaceGardenUI : UIBaseMenuCommon, IUIParam<TimeSpaceGardenUI.Param>
{
    public TimeSpaceGardenUI_Select m_uiSelect = null!;
    public TimeSpaceGardenUI_Step m_uiStep = null!;
    public TimeSpaceGardenUI_Room m_uiRoom = null!;

    static RoomManager Rooms => RoomManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.TimeSpaceGarden;

    public override void Initialize()
    {
        m_uiSelect.Initialize();
        Rooms.SetHide(false);
        On<Message.TimeSpaceSelectDungeon>(message => ShowStep(message.dungeonMeta));
        On<Message.TimeSpaceRoomInfo>(message => ShowRoom(message.roomInfo));
        On<Message.TimeSpaceRoomLeave>(OnTimeSpaceRoomLeave);
    }

    public override void Set() => Set(new Param());

    public void Set(Param param)
    {
        m_uiSelect.SelectMenu(param.dungeonType);
        if (param.roomInfo is not { } room || !ShowRoom(room)) Show(m_uiSelect);
    }

    /// <summary>Returns to the previous page. On the page of the player's room, this leaves the room.</summary>
    public override eBACK_TYPE Back()
    {
        if (m_uiSelect.Node.Active) return base.Back();
        if (m_uiRoom.Node.Active)
        {
            if (Rooms.bexistRoom) NetworkManager.Instance?.cq_leave_room();
            ShowStep(m_uiRoom.Shown?.Dungeon);
        }
        else Show(m_uiSelect);
        return eBACK_TYPE.FALSE;
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        if (m_uiStep.IsShown) m_uiStep.AskForRooms();
        if (m_uiSelect.m_roomList.IsShown) m_uiSelect.m_roomList.OnClickRefresh();
    }

    /// <summary>
    /// Leaves the room when the window closes, unless the player has hidden the room. When the dungeon begins, the room no longer exists, so no request is
    /// sent.
    /// </summary>
    protected override void OnClose()
    {
        if (m_uiRoom.Node.Active && Rooms.bexistRoom && !Rooms.bHideUI) NetworkManager.Instance?.cq_leave_room();
        base.OnClose();
    }

    /// <summary>Shows the player's room. The dungeon is taken from the room's data, because the window may have shown another dungeon before.</summary>
    bool ShowRoom(room_info room)
    {
        if (TimeSpaceDungeon.Of(room.Zone_meta_id, room.Difficulty) is not { } dungeon) return false;
        m_uiRoom.SetDungeon(dungeon);
        Show(m_uiRoom);
        return true;
    }

    void ShowStep(dungeon_data? dungeon)
    {
        if (dungeon is null) Show(m_uiSelect);
        else
        {
            // The page opens in normal mode, unless the player left it in hardcore mode.
            bool stays = m_uiStep.Dungeon == dungeon || !ArdoEx.isHardcore(dungeon.Type);
            m_uiStep.SetDungeon(stays ? dungeon : TimeSpaceDungeon.Of(dungeon)?.OtherDifficulty ?? dungeon);
            Show(m_uiStep);
        }
    }

    void OnTimeSpaceRoomLeave()
    {
        if (!Rooms.bexistRoom && m_uiRoom.Node.Active) ShowStep(m_uiRoom.Shown?.Dungeon);
    }

    void Show(Component page)
    {
        foreach (Component one in (Component[])[m_uiSelect, m_uiStep, m_uiRoom]) one.Node.Active = one == page;
    }

    /// <summary>What the window shows: the given room or, if the room is null, the tab of the dungeon type.</summary>
    public sealed record Param(room_info? roomInfo = null, DungeonType_e dungeonType = DungeonType_e.Darknest);
}
