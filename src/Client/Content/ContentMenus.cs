/*
 * Registers what the menus for dungeons and for the time-space garden do. The garden needs an
 * action of its own, because OpenGarden chooses by the state of the player's room.
 */
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using dungeon_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Content;

sealed class ContentMenus : FeatureMenus
{
    /// <summary>Up to this milestone, the time-space garden contains only dark nests.</summary>
    const int DARKNEST_MILESTONE = 43;

    public ContentMenus()
    {
        Opens(Menu.Dungeon, static _ => new DungeonParam());
        RunsAction(Menu.TimeSpaceGarden, OpenGarden);
    }

    static void OpenGarden()
    {
        RoomManager rooms = RoomManager.Instance;
        // A hidden room is only asked back from the server; no window is opened here.
        if (rooms.bHideUI) NetworkManager.Instance?.cq_hide_room(false);
        else if (rooms.bexistRoom) Open(Menu.TimeSpaceGarden, new TimeSpaceGardenUI.Param(rooms.roomInfo));
        else
        {
            // Milestone 43 still gives dark nests only, 44 gives all; without a Main instance the
            // comparison with null is false.
            bool all = (int?)Main.Instance?.p_Milestone > DARKNEST_MILESTONE;
            Open(Menu.TimeSpaceGarden, new TimeSpaceGardenUI.Param(dungeonType: all ? DungeonType_e._BEGIN : DungeonType_e.Darknest));
        }
    }
}
