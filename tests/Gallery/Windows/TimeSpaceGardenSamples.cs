/*
 * Lists named samples for the garden windows and feeds them by raising messages locally through
 * MessageSender. A sample first opens a window or sets the room, and then sends the data that
 * belongs to it. The current room is shared through RoomManager: Open clears it, while Wait and
 * the sample for the outside set it, so none of them inherits a room from the sample before. List,
 * Record and Room build the data, and take their zones from the dungeon tables through Zone.
 */
using ardo_define;
using ardo_msg_define;
using Ardo.Content;
using Ardo.Data;
using character_meta;
using dungeon_meta;
using dungeon_step_meta;

namespace Ardo.Gallery;

/// <summary>The windows of the time-space garden: the choice of a dungeon, the list of rooms, and a room in which players wait.</summary>
static class TimeSpaceGardenSamples
{
    /// <summary>
    /// Room takes names by index, so it can hold six people at most.
    /// </summary>
    static readonly string[] s_names = ["Isa", "Oona", "Hazel", "Bram", "Jorun", "Saffron"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Garden", (ui, _) => Open(ui, DungeonType_e.Darknest)),
        ("Garden.Rooms", (ui, _) =>
        {
            // The bounds of the enum serve as tabs here: _BEGIN for the list of all rooms, _END
            // for the records.
            Open(ui, DungeonType_e._BEGIN);
            MessageSender.Instance.TimeSpaceRoomListAll([List(371, 0, 3), List(372, 0, 1), List(381, 1, 2), List(382, 0, 4)]);
        }),
        ("Garden.Records", (ui, _) =>
        {
            Open(ui, DungeonType_e._END);
            // The last record is the edge case: one try, no win and no points.
            MessageSender.Instance.TimeSpaceRecord([Record(371, 0, 640, 12, 9), Record(371, 1, 212, 3, 1), Record(381, 0, 0, 1, 0)]);
        }),
        ("Garden.Step", (ui, _) =>
        {
            Step(ui, 371);
            MessageSender.Instance.TimeSpaceRoomList([List(371, 0, 3), List(371, 0, 1), List(371, 0, 4)]);
        }),
        ("Garden.Hours", (ui, _) =>
        {
            Step(ui, 373);
            // The zone opens in 12 minutes and closes in 42, so it is still shut and will stay
            // open for 30.
            MessageSender.Instance.TimeSpaceActiveInfo(new()
            {
                Event_zone_meta_id = 373, Open_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(12).Ticks,
                Close_time = TimeManager.ServerTicks + TimeSpan.FromMinutes(42).Ticks,
            });
        }),
        ("Garden.Room", (ui, _) => Wait(ui, 4)),
        ("Garden.Room.Alone", (ui, _) => Wait(ui, 1)),
        ("Garden.Outside", (ui, _) =>
        {
            // No window is opened here. The room is set and hidden first, and then the notice
            // arrives for the player, who is its first member.
            RoomManager.Instance.roomInfo = Room(3);
            RoomManager.Instance.SetHide(true);
            MessageSender.Instance.TimeSpaceEntranceNoitice(Own, 10_000);
        }),
    ];

    /// <summary>
    /// Read anew on each use, because the list above can be built before there is a player.
    /// </summary>
    static long Own => DataManager.Instance.Player!.PcDbId;

    static void Open(UIManager ui, DungeonType_e tab)
    {
        RoomManager.Instance.roomInfo = null;
        ui.Open<TimeSpaceGardenUI, TimeSpaceGardenUI.Param>(eUI_TYPE.TimeSpaceGarden, new(dungeonType: tab));
    }

    /// <summary>
    /// The selection is a message too, so the window must be open before it is sent. The dungeon
    /// has to exist in the table.
    /// </summary>
    static void Step(UIManager ui, int dungeon)
    {
        Open(ui, DungeonType_e.Darknest);
        MessageSender.Instance.TimeSpaceSelectDungeon(MetaTable.Instance.Get<dungeon_data>(dungeon)!);
    }

    static void Wait(UIManager ui, int people)
    {
        room_info room = Room(people);
        RoomManager.Instance.roomInfo = room;
        // The last member speaks: id 103 in a room of four, but the player in a room of one. The
        // room is set before the chat line and the window, which both refer to it.
        RoomManager.Instance.RegistChat(room.Members[^1].Pc_db_id, "Soup first?");
        ui.Open<TimeSpaceGardenUI, TimeSpaceGardenUI.Param>(eUI_TYPE.TimeSpaceGarden, new(room));
    }

    /// <summary>
    /// Goes from the dungeon to its list of steps and from that step's row to the zone. The step
    /// counts from 0 and must lie within the dungeon's list.
    /// </summary>
    static int Zone(int dungeon, int step) =>
        MetaTable.Instance.Get<dungeon_step_data>(MetaTable.Instance.Get<dungeon_data>(dungeon)!.Step_meta_ids![step])!.Zone_meta_id;

    /// <summary>
    /// The room id is built from the arguments: dungeon 381, step 1 and 2 people give 23811. Rooms
    /// with the same three values would share an id. Halving rounds down, so 3 people make 1 dealer
    /// and 2 tankers.
    /// </summary>
    static roomlist_info List(int dungeon, int step, int people) => new()
    {
        Room_id = (dungeon * 10) + step + (people * 10_000), Zone_meta_id = Zone(dungeon, step), Difficulty = (sbyte)step, Avg_cp = 2000 + (people * 91),
        Member_count = people, Max_member_count = 4,
        Role_dealer_count = (sbyte)(people / 2), Role_tanker_count = (sbyte)(people - (people / 2)),
    };

    static timespace_record_info Record(int dungeon, int step, int points, int tries, int wins) =>
        new() { Zone_meta_id = Zone(dungeon, step), Point = points, Challenge_count = tries, Success_count = wins };

    static room_info Room(int people)
    {
        // At least one character must be open, since its count is the divisor below. Steps of
        // three spread the members over the table.
        character_data[] kinds = [.. MetaTable.Instance.All<character_data>().Where(kind => kind.Open)];
        // The position decides the state: the first member is the player and master, the second is
        // ready, the third is hidden. A room of three therefore shows each state once.
        return new()
        {
            Room_id = 1, Zone_meta_id = Zone(371, 0), Avg_cp = 2293, Make_time = TimeManager.ServerTicks - TimeSpan.FromSeconds(134).Ticks,
            Max_member_count = 4, Is_public = true,
            Members =
            [
                .. Enumerable.Range(0, people).Select(i => new room_member_info
                {
                    Pc_db_id = i == 0 ? Own : 100 + i, Pc_level = (short)(26 - i), Character_meta_id = kinds[i * 3 % kinds.Length].Meta_id,
                    Pc_name = s_names[i], Cp = 2293 - (i * 91), Rating = i,
                    Role = i % 2 == 0 ? Role_e.Dealer : Role_e.Tanker, Is_master = i == 0, Is_ready = i == 1, Is_hide = i == 2,
                }),
            ],
        };
    }
}
