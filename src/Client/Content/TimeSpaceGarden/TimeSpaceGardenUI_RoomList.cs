/*
 * Requests all rooms from the server, keeps those the player can enter and shows them by dungeon
 * type. The answer is stored as a lookup, so that a changed filter works on the stored rooms
 * without another request.
 */
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using dungeon_meta;

namespace Ardo.Content;

/// <summary>Lists the rooms that the player can join, filtered by dungeon type.</summary>
public sealed class TimeSpaceGardenUI_RoomList : Page
{
    /// <summary>The dungeon types, in the order of the list.</summary>
    static readonly DungeonType_e[] s_kinds =
    [
        DungeonType_e.Darknest, DungeonType_e.Darknest_Light, DungeonType_e.Darknest_Hardcore, DungeonType_e.Wyrmhold, DungeonType_e.Wyrmhold_Light,
        DungeonType_e.Wyrmhold_Hardcore,
    ];

    public RowPool<DungeonType_e> m_filters = null!;
    public RowPool<roomlist_info> m_grid = null!;

    /// <summary>
    /// Null until the first answer arrives; UpdateFilter does nothing before that.
    /// </summary>
    ILookup<DungeonType_e, roomlist_info>? m_dicRoom;

    protected override void OnShow()
    {
        m_filters.Fill(s_kinds);
        // The filter rows exist only after Fill, so their toggles are connected afterwards.
        foreach (RoomListFilter filter in m_filters.Rows.Cast<RoomListFilter>()) On(filter.m_btnCheck.Changed, UpdateFilter);
        On<Message.TimeSpaceRoomListAll>(message => OnTimeSpaceRoomListAll(message.roomList));
        OnClickRefresh();
    }

    void OnTimeSpaceRoomListAll(List<roomlist_info> rooms)
    {
        // If a room id occurs more than once, its last entry wins. Where drops rooms without a
        // known dungeon, which is why the lookup may rely on a non-null result.
        m_dicRoom = rooms.GroupBy(room => room.Room_id).Select(room => room.Last())
            .Where(room => TimeSpaceDungeon.Of(room.Zone_meta_id, room.Difficulty) is { } dungeon
            && DungeonManager.CanEnterDungeon(dungeon.Dungeon, dungeon.Step))
            .ToLookup(room => TimeSpaceDungeon.Of(room.Zone_meta_id, room.Difficulty)!.Dungeon.Type);
        UpdateFilter();
    }

    /// <summary>Applies the filters. If none is checked, all rooms are shown.</summary>
    void UpdateFilter()
    {
        if (m_dicRoom is not { } rooms) return;
        DungeonType_e[] ticked = [.. m_filters.Rows.Cast<RoomListFilter>().Where(filter => filter.IsFiltered).Select(filter => filter.Data)];
        // Rooms follow the order of the types, not that of the answer. A type without rooms gives
        // an empty sequence from the lookup, not an error.
        m_grid.Fill((ticked.Length > 0 ? ticked : s_kinds).SelectMany(kind => rooms[kind]));
    }

    /// <summary>
    /// Also called by TimeSpaceGardenUI when the window refreshes while this list is shown.
    /// </summary>
    [Bound]
    internal void OnClickRefresh() => NetworkManager.Instance?.cq_room_list_all();
}
