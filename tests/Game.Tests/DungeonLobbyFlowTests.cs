/*
 * Covers what surrounds a dungeon and not the fight in it: the dark lair's reward boxes with its
 * season ranking, and a private garden room shared with a second client. Grow prepares the
 * character with three cleared floors, unopened rewards and a place in the season, and the first
 * test relies on those numbers. The second test follows a room from its making through an
 * invitation, hiding and a chat until its maker leaves it to the other. The static properties look
 * up the windows anew at each use.
 */
using Ardo.Content;
using Ardo.People;
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_party;
using ardo_msg_timespace;
using dungeon_meta;

namespace Ardo;

/// <summary>
/// What happens before a dungeon is entered: the reward boxes of the dark lair, and a room of the time-space garden that another player joins.
/// </summary>
public sealed class DungeonLobbyFlowTests : FighterPlayer
{
    /// <summary>
    /// THIRD is the key under which Grow stores the rewards, and PIN and GLASS are the items given
    /// for the two buttons at the boxes. BY_DAYLIGHT is compared with a door's Meta_id.
    /// </summary>
    const int THIRD = 21303206, PIN = 30000653, GLASS = 30000654, BY_DAYLIGHT = 6;

    static DungeonUI_DarkLairList Stair => Shown<DungeonUI>(eUI_TYPE.DungeonUI)!.m_darklairList;

    static DungeonUI_DarklairRewardPopup? Boxes => Shown<DungeonUI_DarklairRewardPopup>(eUI_TYPE.DarklairRewardPopup);

    static SeasonDarklairRankingUI? Season => Shown<SeasonDarklairRankingUI>(eUI_TYPE.DarklairRank);

    static TimeSpaceGardenUI? Garden => Shown<TimeSpaceGardenUI>(eUI_TYPE.TimeSpaceGarden);

    /// <summary>
    /// Has to be read while the garden window is open; the rows are cast one by one as they are
    /// walked through.
    /// </summary>
    static IEnumerable<TimeSpaceGardenUI_RoomMemberItem> Places => Garden!.m_uiRoom.m_gridMemebers.Rows.Cast<TimeSpaceGardenUI_RoomMemberItem>();

    [Fact]
    public void Boxes_wait_on_the_stair_and_the_season_is_listed_beside_it()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            foreach (int thing in (int[])[PIN, GLASS]) Realm.Game.Inventory.Give(fighter, thing, 1);
        });
        PressMenu("the dungeons", DisplayUIType_e.Dungeon);
        Press("the dark lair",
            () => Shown<DungeonUI>(eUI_TYPE.DungeonUI)?.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>()
                .FirstOrDefault(door => door.Data.Group.Type == DungeonType_e.DarkLair)?.m_btnSelect);
        // Grow leaves three floors cleared, so the fourth is the next one, and it has to be within
        // reach before it can be dragged.
        Await("the next floor", () => Floor(4) is { } next && IsInReach(next));
        Drag(Floor(4)!, new(0, -160));
        // After the drag the list must settle with the chosen floor exactly in the middle, not
        // merely scrolled past floor 4.
        Await("a higher one, in the middle", () => Stair.m_reuseScroll.ChosenData is { Number: > 4 } chosen
            && chosen == Stair.m_reuseScroll.Data[Stair.m_reuseScroll.MiddleIndex]);
        // Floor 3 is the one whose rewards were left unopened. Its row is found by number, because
        // the list has just been scrolled.
        Press("the floor's box",
            () => Stair.m_reuseScroll.Rows.Cast<DungeonUI_DarkLairFloorItem>().FirstOrDefault(row => row.Data.Number == 3)?.m_btnReward.Get<Button>());
        Press("the glass", () => Boxes?.m_btnShow);
        // The player may take any of the rewards that have been revealed.
        Pick(2);
        Look("boxes");
        Press("the pin", () => Boxes?.m_btnAgain);
        Pick(4);
        // A box that is opened while its lid still moves lights up, too.
        DarklairRewardBoxController quick = (DarklairRewardBoxController)Boxes!.m_grpRewardBox.Rows.First();
        quick.PlayAnimation("preview");
        // Steps frame by frame for about 0.4 seconds, so that the opening cuts into the preview
        // while it is still running.
        for (float passed = 0; passed < 0.4f; passed += Frame) Step();
        quick.PlayAnimation("open");
        Await("light comes out of that, too", () => quick.m_effectDummyTr.Children.Count > 0, atMost: 5);
        Press("enough", () => Boxes?.m_btnClose);
        Press("the season", () => Stair.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "ranks"));
        // Her 3 points are the three floors that Grow entered for the season.
        Await("her own place", () => Season?.m_rankingInfo.m_mine is { Node.ActiveInTree: true, Data.Rank_point_64: 3 });
        Look("season");
        Press("archers",
            () => Season?.m_grpTabs.Rows.FirstOrDefault(row => row.Data.SecondType == rank_meta.rank_second_type_e.JOB_ARCHER)?.Node.Get<Toggle>());
        // The notice for those who aren't listed has to appear, because the tab is for a class
        // other than her own.
        Await("another class", () => Season!.m_rankingInfo.m_objNotTarget.ActiveInTree);
        Leave(eUI_TYPE.DarklairRank);
        Await("the stair again", () => Stair.Node.ActiveInTree);
    }

    [Fact]
    public void A_hidden_room_is_filled_by_invitation_and_outlives_who_made_it()
    {
        Begin();
        using TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter("Bert")!));
        bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());

        PressMenu("the garden", DisplayUIType_e.TimeSpaceGarden);
        Press("the dark nests", () => Garden?.m_uiSelect.m_tgMenu.m_listToggle[1]);
        Press("a door",
            () => Garden!.m_uiSelect.m_darkNest.m_grid.Rows.Cast<TimeSpaceGardenUI_DungeonItem>()
                .FirstOrDefault(door => door.Data.Meta_id == BY_DAYLIGHT)?.m_btnSelect);
        Press("a room", () => Garden!.m_uiStep.m_btnCreate);
        Press("only who is asked", () => Garden!.m_uiRoom.m_btnPrivate);
        Await("it is hidden", () => RoomManager.Instance.roomInfo is { Is_public: false });
        // The first place without a member is used, as the invite button belongs to an empty
        // place.
        Press("invite", () => Places.FirstOrDefault(place => place.Data.Member is null)?.m_objInvite.GetAll<Button>(below: true)[0]);
        Press("ask Bert",
            () => Shown<PartyInviteUI>(eUI_TYPE.PartyInvite)?.m_currentLayer.m_Grid.Rows.Cast<PersonRow>()
                .FirstOrDefault(row => row.Data.Name == "Bert")?.m_btnDeed[0]);
        sn_party_invited asked = bert.Expect<sn_party_invited>();
        // The answer repeats the master's and the room's ids from the invitation, so the
        // invitation has to be received first.
        bert.Ask<sa_room_info>(new cq_party_invite_response { Accept = true, Master_pc_db_id = asked.Master_pc_db_id, Room_id = asked.Room_id });
        Await("he is there", () => RoomManager.Instance.roomInfo!.Members!.Count == 2);
        Leave(eUI_TYPE.PartyInvite);

        // The other player hides the room's window, and the master calls all members.
        bert.Tell(new cq_hide_room { Is_hide = true });
        // Bert hid his window first, so the bell has someone to call; the message expected next is
        // how he hears it.
        Press("the bell", () => Places.FirstOrDefault(place => place.m_btnAlarm.Node.ActiveInTree)?.m_btnAlarm);
        bert.Expect<sn_notify_entrance>();
        Press("outside", () => Garden!.m_uiRoom.m_btnHide);
        Await("the small sign", () => Ui.IsOpenUI(eUI_TYPE.Matching_Garden) && !Ui.IsOpenUI(eUI_TYPE.TimeSpaceGarden));
        Look("outside");
        // Sent while her window is closed, so the line must have been kept for her to read on
        // coming back.
        bert.Tell(new cq_chatting { ChattingType = ChattingType_e.LobbyRoom, Contents = "Soup first?" });
        PressMenu("the garden again", DisplayUIType_e.TimeSpaceGarden);
        Await("the room again", () => Garden?.m_uiRoom.Node.ActiveInTree == true);
        AwaitText("Soup first?");

        // Clears the member updates received while the room was being filled, so that the next one
        // must come from her leaving.
        bert.Forget();
        Press("Escape");
        // The room lives on without its maker, and Bert is its master now.
        Assert.True(bert.Expect<sn_update_room_member>().Member_info.Is_master);
        Await("she is out of it", () => !RoomManager.Instance.bexistRoom && Garden!.m_uiStep.Node.ActiveInTree);
    }

    /// <summary>A character who has cleared three floors of the dark lair and not opened the last reward boxes.</summary>
    protected override void Grow(Character character)
    {
        // The common growth comes first, and the lair's state is added on top of it. Bert is grown
        // the same way in the second test.
        base.Grow(character);
        character.Get<DungeonLog>().Floor = 3;
        // There are five rewards, so the boxes picked in the test, 2 and 4, lie within the range 0
        // to 4.
        character.Get<DarkLairRewardState>().Floors[THIRD] = new() { Rewards = [96116, 96011, 96012, 96013, 96014] };
        // The season's number is worked out from the realm's present time, so that the record
        // belongs to the season being listed.
        DarkLairSeason season = character.Get<DarkLairSeason>();
        (season.Number, season.Floor, season.Since) = (Ardo.Realm.Rankings.Season.At(Realm.Game!.Now).Number, 3, Realm.Game.Now);
    }

    /// <summary>
    /// Gives null while no row shows that floor, which a waiting caller can take as not yet.
    /// </summary>
    static Widget? Floor(int number) => Stair.m_reuseScroll.Rows.FirstOrDefault(row => row.Data.Number == number)?.Node.Get<Widget>();

    /// <summary>
    /// Opens one box, counted from 0, and waits first for its state and then for the light, which
    /// may come later. The box is looked up again each time, so that a row rebuilt in between does
    /// no harm.
    /// </summary>
    void Pick(int box)
    {
        DarklairRewardBoxController? Chest() => (DarklairRewardBoxController?)Boxes?.m_grpRewardBox.Rows.ElementAtOrDefault(box);
        Press("a box", () => Chest()?.m_objPick.Get<Button>());
        Await("it is open", () => Boxes!.m_grpRewardBox.Data[box].State == DarklairRewardBoxController.eBox.Open);
        Await("light comes out of it", () => Chest()!.m_effectDummyTr.Children.Count > 0);
    }
}
