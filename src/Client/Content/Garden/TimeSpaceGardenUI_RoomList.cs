/*
 * Requests the room list each time the page is shown and fills the grid from the answer, leaving
 * out rooms whose dungeon step the player can't enter and repeated room ids.
 */
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Content;

/// <summary>All rooms into which the player could go.</summary>
public sealed class TimeSpaceGardenUI_RoomList : Page
{
    public RowPool<roomlist_info> m_grid = null!;

    protected override void OnShow()
    {
        // Registered before the request goes out, so that the answer finds its handler.
        On<Message.TimeSpaceRoomListAll>(message => m_grid.Fill(message.roomList
            .Where(room => GardenDungeon.Of(room.Zone_meta_id, room.Difficulty) is { } dungeon && DungeonManager.CanEnterDungeon(dungeon.Dungeon, dungeon.Step))
            .DistinctBy(room => room.Room_id).OrderBy(room => room.Zone_meta_id)));
        OnClickRefresh();
    }

    [Bound]
    void OnClickRefresh() => NetworkManager.Instance?.cq_room_list_all();
}
