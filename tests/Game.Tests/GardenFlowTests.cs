/*
 * Plays the garden's windows on the real client against a local server and checks both what she
 * sees and what the server answers. In the first test a second player, Bert, has no screen: a
 * TestClient sends his packets directly, so each side can be made to react to the other in a
 * shared room. The second test has one player and sets the server's clock to a time when one hard
 * dungeon is closed and the other open. Its steps form a chain in which a press needs the page
 * that the step before it has opened.
 */
using Ardo.Content;
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_msg_area;
using ardo_msg_timespace;
using dungeon_meta;
using dungeon_step_meta;

namespace Ardo;

/// <summary>The rooms of the time-space garden: how players find each other there, and the hardcore dungeons.</summary>
public sealed class GardenFlowTests : FighterPlayer
{
    /// <summary>
    /// These are ids of dungeons. Rooms and records are keyed by zone instead, so ZoneOf has to
    /// translate an id before it goes into a packet or into Steps.
    /// </summary>
    const int BY_DAYLIGHT = 372, DARKNEST = 371, WYRMHOLD = 381, WYRMHOLD_HARD = 383;

    /// <summary>
    /// Looked up at each use, so a condition that is polled sees the window of that frame and not
    /// one that has closed since.
    /// </summary>
    static TimeSpaceGardenUI? Garden => Shown<TimeSpaceGardenUI>(eUI_TYPE.TimeSpaceGarden);

    static RoomManager Rooms => RoomManager.Instance;

    static IEnumerable<TimeSpaceGardenUI_RoomMemberItem> Places => Garden!.m_uiRoom.m_gridMemebers.Rows.Cast<TimeSpaceGardenUI_RoomMemberItem>();

    [Fact]
    public void Rooms_are_joined_from_lists_and_by_name_and_guests_can_be_sent_away()
    {
        Begin();
        using TestClient bert = Visit();
        // Bert makes his room before she opens the garden, and as its maker he is the one who can
        // send guests away later.
        bert.Ask<sa_room_info>(new cq_make_room { Zone_meta_id = ZoneOf(BY_DAYLIGHT) });
        PressMenu("the garden", DisplayUIType_e.TimeSpaceGarden);
        Press("all rooms", () => Garden?.m_uiSelect.m_tgMenu.m_listToggle[0]);
        Press("Bert's room", () => Garden!.m_uiSelect.m_roomList.m_grid.Rows.Cast<TimeSpaceGardenUI_RoomItem>().FirstOrDefault()?.m_btnEnter);
        Await("both are there", () => Rooms.roomInfo?.Members?.Count == 2);
        // The old role has to be read before the press, since both the choice of a button and the
        // wait after it compare with it.
        Role_e first = Rooms.OwnMember!.Role;
        Press("another role", () => Garden!.m_uiRoom.m_gridRole.Rows.Cast<TimeSpaceGardenUI_RoleButton>().FirstOrDefault(role => role.Data != first)
            ?.m_btnSelectRole);
        Await("it is chosen", () => Rooms.OwnMember!.Role != first && Garden!.m_uiRoom.m_gridRole.ChosenData == Rooms.OwnMember.Role);
        // No packet yet, or an update with another role, only means one more frame of waiting.
        Await("he sees it", () => bert.ExpectAny<sn_update_room_member>()?.Member_info!.Role == Rooms.OwnMember.Role);
        bert.Tell(new cq_kick_room { Kick_pc_db_id = Rooms.OwnMember.Pc_db_id });
        AwaitText("The room’s leader has sent you out.");

        Write("whose room", () => Garden!.m_uiStep.m_inputSearch, "Bert");
        Press("the search", () => Garden!.m_uiStep.m_btnSearch);
        Await("she is back", () => Rooms.roomInfo?.Members?.Count == 2);
        // Hiding closes the view but keeps her in the room, unlike Escape further down, after
        // which bexistRoom is false.
        Press("outside", () => Garden!.m_uiRoom.m_btnHide);
        Press("the way back in",
            () => Shown<GardenUI_Matching>(eUI_TYPE.Matching_Garden)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "back"));
        Await("the room again", () => Garden?.m_uiRoom.Node.ActiveInTree == true);
        Press("Escape");
        TimeSpaceGardenUI_RoomItem? Listed() => Garden!.m_uiStep.m_resueGridRooms.Rows.Cast<TimeSpaceGardenUI_RoomItem>().FirstOrDefault();
        // The row has to be on her screen before Bert leaves. Otherwise there would be no outdated
        // entry to press.
        Await("the list", () => !Rooms.bexistRoom && Listed() is not null);
        bert.Ask<sa_leave_room>(new cq_leave_room());
        Press("a room that is gone", () => Listed()?.m_btnEnter);
        AwaitText("The room is gone.");
        Await("it is no longer listed", () => Listed() is null);
        Confirm();

        Press("her own room", () => Garden!.m_uiStep.m_btnCreate);
        Press("a call", () => Garden!.m_uiRoom.Node.GetAll<Button>(below: true).Find(button => button.Node is { Name: "recruit", ActiveInTree: true }));
        AwaitText("The call for company is in the chat.");
        // The parts are swapped now: she leads the room and Bert is the guest.
        bert.Ask<sa_room_info>(new cq_join_room { Room_id = Rooms.roomInfo!.Room_id });
        bert.Forget();
        Press("the door", () => Places.FirstOrDefault(place => place.m_btnKick.Node.ActiveInTree)?.m_btnKick);
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.ActiveInTree && button.SpriteName.StartsWith("yes", StringComparison.Ordinal)));
        // Bert has already received one sa_leave_room for leaving by himself. Is_kick tells that
        // this one comes from her.
        Assert.True(bert.Expect<sa_leave_room>().Is_kick);
        Await("she is alone", () => Rooms.roomInfo!.Members!.Count == 1);
    }

    /// <summary>The hardcore Wyrmhold is open in the second half of each hour, the hardcore Darknest in the first half.</summary>
    [Fact]
    public void The_hard_way_is_chosen_and_has_its_hours_and_records()
    {
        // 13:31 lies in the second half of the hour, so Wyrmhold is open and Darknest closed, with
        // 29 minutes left before they change.
        RealmClock.Is(DateTime.UtcNow.Date.AddHours(13).AddMinutes(31));
        Character fighter = Begin();
        // Written in the server's turn and before the garden opens. The records page at the end
        // has to show these 77 points and this one win.
        Realm.Game!.Do(() => fighter.Get<TimeSpaceState>().Steps[ZoneOf(WYRMHOLD_HARD)] = new() { Points = 77, Tries = 4, Wins = 1 });
        PressMenu("the garden", DisplayUIType_e.TimeSpaceGarden);
        Press("the dark nests", () => Garden?.m_uiSelect.m_tgMenu.m_listToggle[1]);
        Open(DARKNEST, garden => garden.m_uiSelect.m_darkNest);
        Press("the hard way", () => Garden!.m_uiStep.m_btnLightmode);
        AwaitText("Opens in");
        Press("a room", () => Garden!.m_uiStep.m_btnCreate);
        AwaitText("The hard way is open at its hours only.");
        Confirm();
        Press("Escape");
        Press("the wyrms", () => Garden!.m_uiSelect.m_tgMenu.m_listToggle[2]);
        Open(WYRMHOLD, garden => garden.m_uiSelect.m_wyrmhold);
        Press("the hard way", () => Garden!.m_uiStep.m_btnLightmode);
        AwaitText("Closes in");
        Press("a room", () => Garden!.m_uiStep.m_btnCreate);
        // The room knows only its zone and difficulty, so the dungeon is looked up from both. This
        // proves that the hard variant was made and not the plain WYRMHOLD whose door she took.
        Await("the room", () => TimeSpaceDungeon.Of(Rooms.roomInfo?.Zone_meta_id ?? 0, Rooms.roomInfo?.Difficulty ?? 0)?.Dungeon.Meta_id == WYRMHOLD_HARD);
        Press("Escape");
        Await("the steps", () => !Rooms.bexistRoom && Garden!.m_uiStep.Node.ActiveInTree);
        // The switch has to stay on after a visit to the room.
        Assert.True(Garden!.m_uiStep.m_btnLightmode.Value);
        Press("Escape");
        Press("the records", () => Garden!.m_uiSelect.m_tgMenu.m_listToggle[3]);
        Press("those of the hard way", () => Garden!.m_uiSelect.m_ranking.m_btnHardcore);
        Await("her points", () => Garden!.m_uiSelect.m_ranking is { m_lbWyrmholdPoint.Text: "77", m_listWyrmhold.Data: [{ Success_count: 1 }] });
    }

    /// <summary>
    /// One door can stand for several dungeons, so this looks for the id among all ids of the door.
    /// A page without such a door yields null, and Press keeps waiting.
    /// </summary>
    void Open(int dungeon, Func<TimeSpaceGardenUI, TimeSpaceGardenUI_DungeonList> page) =>
        Press("a door", () => page(Garden!).m_grid.Rows.Cast<TimeSpaceGardenUI_DungeonItem>()
            .FirstOrDefault(door => door.Data.Dugeon_meta_ids!.Contains(dungeon))?.m_btnSelect);

    /// <summary>
    /// Goes from the dungeon to its first step and from there to the step's zone; later steps are
    /// ignored. An unknown id or a dungeon without steps throws.
    /// </summary>
    int ZoneOf(int dungeon) => Realm.Game!.Data.Find<dungeon_step_data>(Realm.Game.Data.Find<dungeon_data>(dungeon)!.Step_meta_ids![0])!.Zone_meta_id;

    protected override void Grow(Character character)
    {
        // The base goes first, so that the level set here is the one that stays.
        base.Grow(character);
        character.Level = 30;
    }

    /// <summary>
    /// Brings Bert into the world without a screen. He has to grow before he enters the zone, and
    /// the loading has to be reported before he counts as arrived. The caller disposes the client.
    /// </summary>
    TestClient Visit()
    {
        TestClient client = new(Realm);
        client.Login("bert");
        long id = client.MakeWarrior("Bert", 101);
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter(id)!));
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        return client;
    }
}
