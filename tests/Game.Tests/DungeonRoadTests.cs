/*
 * Follows three kinds of dungeon from the menu to the result and back to town: the abyss, a
 * guild's cellar and a room in the garden shared with a second client. The tests press through the
 * real windows, while Win strikes the foes on the server until the result opens. Each step waits
 * for IsIn or a visible button, because the client learns of changes on the server later.
 * StartAnew and BreakLine interrupt the abyss run in two different ways, once before the win and
 * once after it.
 */
using Ardo.Content;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Guilds.Pages;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Net;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_lobby;
using ardo_msg_timespace;
using dungeon_meta;
using Guild = Ardo.Realm.Guilds.Guild;

namespace Ardo;

/// <summary>Down the stairs and up again: from the menu through the hall into a dungeon, to its result and home.</summary>
public sealed class DungeonRoadTests : FighterPlayer
{
    /// <summary>
    /// Needs the dungeon window to be open, since a missing one throws as soon as a member is read.
    /// </summary>
    static DungeonUI Hall => Shown<DungeonUI>(eUI_TYPE.DungeonUI)!;

    /// <summary>
    /// The run is interrupted twice: by a new login while it is being played, and by a broken line
    /// while its result is shown. Neither may cost the player the dungeon or the result.
    /// </summary>
    [Fact]
    public void The_abyss_is_found_won_and_left()
    {
        Begin();
        Open(DungeonType_e.Abyss);
        AwaitText("A stair round a well");
        Look("card");
        Press("the way in", () => Hall.m_uiList.m_dungeonInfo.m_btnAbyssEnter);
        Await("the abyss", () => IsIn(AreaType_e.Dungeon));
        AwaitText("Abyss");
        Look("board");
        StartAnew();
        AwaitText("Abyss");
        Look("board_again");
        Win();
        // Win stops as soon as the window opens, which may be before its exit can be seen. This
        // waits for the button itself.
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("result");
        BreakLine();
        // After the return the result must still cover the screen, without the ordinary display,
        // and the client must still count itself in a dungeon.
        Assert.True(Ui.IsOpenUI(eUI_TYPE.DungeonResult) && !Ui.IsOpenUI(eUI_TYPE.InGameInfo) && DataManager.Instance.Access<Data.World>().IsDungeon);
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    /// <summary>
    /// Checks the keys of the guild and the order of the steps: winning the first closes it and
    /// unlocks the second, but not the third.
    /// </summary>
    [Fact]
    public void The_guilds_cellar_is_opened_swept_and_left()
    {
        Character fighter = Begin();
        Found(fighter);
        GuildRaidUI_Info cellar = GoToCellar();
        // The text shows the five keys held against the two that an entry costs. The second step
        // has to be locked here, or its unlocking later would prove nothing.
        Await("the first step",
            () => cellar.m_btnEnterSummon.Node.ActiveInTree && cellar.m_lbEnterSummonCount.Text == "5/2" && cellar.m_reuseGrid.Data[1].IsLocked);
        Look("cellar");
        Press("open it", () => cellar.m_btnEnterSummon);
        Press("yes", () => Shown<GuildRaidUI_EnterPopup>(eUI_TYPE.GuildRaidEnterPopup)?.m_btnOK);
        Await("the cellar", () => IsIn(AreaType_e.Dungeon));
        // Five keys less the price of two leaves three, read from the guild on the server and not
        // from the page.
        Assert.Equal(3, Realm.Game!.Get<GuildBook>().Of(fighter)!.Keys);
        AwaitText("The guild’s cellar");
        Look("cellar_board");
        Win();
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("cellar_result");
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
        // The page is opened and fetched again, since the one from before the trip belongs to a
        // window that has been left.
        cellar = GoToCellar();
        // Matches from the start of the list: the first step is cleared and closed, the second
        // free, the third locked. The list needs at least three entries, and later ones don't
        // matter.
        Await("the second step", () => cellar.m_reuseGrid.Data is [{ IsCleared: true, IsOpen: false }, { IsLocked: false }, { IsLocked: true }, ..]);
        Look("cellar_swept");
    }

    /// <summary>
    /// The player uses the windows, while Bert is a bare client whose messages are written out
    /// here. Both must be ready before the start is announced.
    /// </summary>
    [Fact]
    public void Two_meet_in_the_garden_and_go_in_together()
    {
        Begin();
        using TestClient bert = new(Realm);
        bert.Login("bert");
        // The answer carries the new character's id, which is needed to enter the zone.
        long id = bert.Ask<sa_lobby_add_character>(
            new cq_lobby_add_character { AddCharacterInfo = new() { Name = "Bert", Meta_id = 101, JobType = JobType_e.Warrior } }).AddLobbyCharacterInfo.Db_id;
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter("Bert")!));
        // Bert is in the zone before the room exists, so he can join as soon as its id is known.
        Enter(bert, id);

        PressMenu("the garden", DisplayUIType_e.TimeSpaceGarden);
        TimeSpaceGardenUI Garden() => Shown<TimeSpaceGardenUI>(eUI_TYPE.TimeSpaceGarden)!;
        // The window may not be there at the first look, so its null is passed on in spite of the
        // exclamation mark in Garden.
        Press("the dark nests", () => Garden()?.m_uiSelect.m_tgMenu.m_listToggle[1]);
        Press("a door",
            () => Garden().m_uiSelect.m_darkNest.m_grid.Rows.Cast<TimeSpaceGardenUI_DungeonItem>().FirstOrDefault(door => door.Data.Meta_id == 6)?.m_btnSelect);
        AwaitText("The dark, with the door open.");
        Press("a room", () => Garden().m_uiStep.m_btnCreate);
        Await("the room", () => RoomManager.Instance.bexistRoom);
        // Read only after the client has a room, because roomInfo supplies the id that Bert joins
        // with.
        long room = RoomManager.Instance.roomInfo!.Room_id;
        bert.Ask<sa_room_info>(new cq_join_room { Room_id = room });
        bert.Tell(new cq_chatting { ChattingType = ChattingType_e.LobbyRoom, Contents = "Soup first?" });
        AwaitText("Soup first?");
        Look("room");
        // Bert is ready first, so the player's own press is the last one that the start waits for.
        bert.Tell(new cq_ready_room { Is_ready = true });
        // Each place in the room has a ready button, and the first visible one is taken. Null
        // means that none is shown yet.
        Press("ready",
            () => Garden().m_uiRoom.m_gridMemebers.Rows.Cast<TimeSpaceGardenUI_RoomMemberItem>().Select(place => place.m_btnReady)
                .FirstOrDefault(button => button.Node.ActiveInTree));
        // Bert enters only after the start has been announced to him. Until he reports his loading
        // as complete, he hasn't finished arriving.
        bert.Expect<sn_timespace_start>();
        Enter(bert, 0);
        Await("the dark", () => IsIn(AreaType_e.Dungeon));
        // Two people came in through the room, so four or more player units show that the party
        // has been filled up with others.
        Await("four people", () => UnitManager.Instance!.Units.Count(unit => unit.p_UnitData.UnitMetaData.UnitType == unit_meta.UnitType_e.Pc) >= 4);
        Look("garden_board");
        Win();
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("garden_result");
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    /// <summary>
    /// Does for a bare client what the game does on a change of zone. Each Ask takes its answer
    /// before the next message goes out, which keeps entry and loading in order.
    /// </summary>
    static void Enter(TestClient client, long character)
    {
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
    }

    /// <summary>A guild that is old enough for a cellar, and has some keys.</summary>
    void Found(Character master)
    {
        // The guild gets level 2 and five keys before anybody joins. The grade is then set on the
        // first member, which relies on the master being the first to join.
        Realm.Game!.Do(() =>
        {
            Guild guild = Realm.Game.Get<GuildBook>().Add("Latelamps");
            (guild.Level, guild.Keys) = (2, 5);
            Realm.Game.Get<GuildDoor>().Join(guild, master);
            guild.Members[0].Grade = GuildMemberGrade_e.Master;
        });
        // The guild was made on the server, and the menu can't lead to it until the client knows
        // its name.
        Await("she has heard of it", () => GuildManager.Instance.GuildInfo?.Name == "Latelamps");
    }

    /// <summary>
    /// Returns the page only once it is visible, so callers can read its fields at once. It can be
    /// called again after a trip to fetch the page anew.
    /// </summary>
    GuildRaidUI_Info GoToCellar()
    {
        PressMenu("the guild", DisplayUIType_e.Guild);
        GuildUI House() => Shown<GuildUI>(eUI_TYPE.GuildInfo)!;
        Press("the stairs", () => House().m_listMenuBtns.Find(entry => entry.m_ePage == GuildUI.ePAGE.RaidMain)?.Node.Get<Toggle>());
        Await("the page", () => House().m_menus[GuildUI.ePAGE.RaidMain].Node.ActiveInTree);
        return (GuildRaidUI_Info)House().m_menus[GuildUI.ePAGE.RaidMain];
    }

    void Open(DungeonType_e kind)
    {
        PressMenu("the dungeons", DisplayUIType_e.Dungeon);
        // Picks the door by its kind and not by its place in the list. A kind without a row gives
        // null.
        Press("a door", () => Hall.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().FirstOrDefault(door => door.Data.Group.Type == kind)?.m_btnSelect);
    }

    /// <summary>Everybody falls as soon as he comes.</summary>
    void Win() => Await("the end", () =>
    {
        // Runs at each poll, so foes that arrive later are struck too, until the client opens the
        // result.
        Realm.Game!.Do(() =>
        {
            // The living foes are copied into an array before the blows, which may change the
            // zone's creatures during the loop. The first avatar in the zone is named as the one
            // who strikes.
            foreach (Run run in Realm.Game.Get<Runs>().All)
                foreach (Creature foe in run.Zone.Creatures.Where(foe => !foe.IsDead).ToArray()) Blows.Harm(run.Zone, foe, run.Zone.Avatars.First(), 1_000_000);
        });
        return Ui.IsOpenUI(eUI_TYPE.DungeonResult);
    });

    /// <summary>The game dies without a word, and a new one finds the character where it was.</summary>
    void StartAnew()
    {
        // Reconnecting is switched off, or the client could return by itself and the way through
        // the login would not be tested.
        NetworkManager.Instance!.Disconnect(needReConnect: false);
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Selection.Node.ActiveInTree);
        Press("the start", () => Selection.m_BtnStart);
        // No dungeon is chosen after the login. Arriving in one shows that the server has put the
        // character back into its run.
        Await("the abyss again", () => IsIn(AreaType_e.Dungeon) && IsPlaying());
    }

    /// <summary>The line breaks, and the game finds the way back by itself.</summary>
    void BreakLine()
    {
        Player? before = null;
        // The server closes the connection, so the client is taken by surprise. The old player is
        // remembered to tell him from his successor, and Single demands that just one real player
        // has an avatar.
        Realm.Game!.Do(() => (before = Realm.Game.Players.Single(player => player.Avatar is { Player.IsNobody: false })).Close());
        Await("the line", () =>
        {
            bool isBack = false;
            // The way back is complete when a different player object has a ready avatar, the
            // client counts no more attempts and no error box is open. Looking for any ready
            // avatar would accept the old one.
            Realm.Game.Do(() => isBack = Realm.Game.Players.Any(player => player != before && player.Avatar is { IsReady: true }));
            return isBack && NetworkManager.Instance is { p_ReConnect: 0 } && !Ui.IsOpenUI(eUI_TYPE.MsgBoxNetworkError);
        });
    }

    /// <summary>
    /// Besides the zone, the character's parts must be there, loading finished and input free.
    /// Without these a press right after arrival could go nowhere.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE
        && InputManager.Instance is { bInputBlock: false };
}
