/*
 * Runs dungeons from the client's windows and from the realm: the abyss, the mint, the rising
 * water, a guild raid, a party's search and a garden room. Most tests begin with a logged-in
 * fighter, reach a run through a menu or by opening it in the realm, and wait with IsIn until the
 * client can be played. Foes are then felled directly in the realm, so that the outcome doesn't
 * depend on fighting skill. Other players are test clients who speak in messages alone. Realm
 * state is changed inside Realm.Game.Do, while the windows are read between frames.
 */
using System.Globalization;
using Ardo.Content;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Guilds.Pages;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Guilds;
using Ardo.Realm.Runs;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_chatting;
using ardo_msg_dungeon;
using ardo_msg_matching;
using ardo_msg_party;
using ardo_msg_timespace;
using dungeon_meta;
using dungeon_step_meta;
using money_meta;
using unit_meta;
using Guild = Ardo.Realm.Guilds.Guild;

namespace Ardo;

/// <summary>Plays dungeons: from the menu through the selection into the dungeon, to its result and back to the town.</summary>
public sealed class DungeonFlowTests : FighterPlayer
{
    /// <summary>
    /// MINT is a key of DungeonLog.Entries, while MINT_STEP and LAMPS_OUT are what a run is opened
    /// with, so they can't be exchanged. TAP is compared with the Meta_id of a creature's row.
    /// </summary>
    const int MINT = 321, SACK = 30000652, IN_THE_DARK = 3104, LAMPS_OUT = 21303203, MINT_STEP = 21303002, TAP = 40701;

    /// <summary>How far the last boss's body had dissolved when it was removed, from 0 to 1.</summary>
    float m_dissolved;

    /// <summary>
    /// Use it after the dungeon window has opened, or inside a lookup that runs later: without the
    /// window there is nothing to return.
    /// </summary>
    static DungeonUI Hall => Shown<DungeonUI>(eUI_TYPE.DungeonUI)!;

    /// <summary>
    /// Leaves the client in three ways while one run goes on: a crash, a restart and a long hang. A
    /// broken line follows once the result is open. The order matters, since the run must still be
    /// going for the first three.
    /// </summary>
    [Fact]
    public void The_abyss_is_found_won_and_left()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            Character friend = Realm.Game.Get<BotCharacters>().All[0];
            Assert.Null(Realm.Game.Get<Friends>().Join(fighter, friend));
            // Each character holds its own side of the couple, so both are written, each with the
            // other's id as partner.
            foreach ((Character one, Character other) in new[] { (fighter, friend), (friend, fighter) })
                (one.Get<Couple>().State, one.Get<Couple>().Partner, one.Get<Couple>().Row) = (propose_state.couple, other.Id, 1);
        });
        Open(DungeonType_e.Abyss);
        AwaitText("A stair round a well");
        Look("card");
        Press("the way in", () => Hall.m_uiList.m_dungeonInfo.m_btnAbyssEnter);
        Await("the abyss", () => IsIn(AreaType_e.Dungeon));
        AwaitText("Abyss");
        // The couple's button is shown in fields and towns only.
        Assert.Equal(propose_state.couple, UnitManager.Instance!.PC!.p_UnitData.CoupleInfo?.Couple_state);
        Assert.False(IsHeartShown());
        Look("board");
        // Kept to prove by identity, after two returns, that the character came back to this very
        // run and not to a new one like it.
        Run run = Realm.Game!.Get<Ardo.Realm.Runs.RunRegistry>().All.Single();
        StartAnew();
        AwaitText("Abyss");
        Look("board_again");
        CloseAndStart();
        ComeBack();
        // The friends belong to the client's data, which has to be filled again after the new
        // login.
        Await("her friends", () => DataManager.Instance.Access<Friend>()[ardo_msg_define.social_relationship._friend].Count > 0);
        Assert.Same(run, Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single());
        // The dungeon's timer has to run on while the client hangs.
        double left = TimeLeft();
        Hang(36);
        Step();
        // If the board showed 10:00 before, it must now show 9:24 or 9:23. The spare second leaves
        // room for the frame stepped after the hang.
        Assert.InRange(left - TimeLeft(), 36, 37);
        Win();
        // Win noted this value while the boss's body was still there; near 1 means that it had
        // almost wholly dissolved before it was removed.
        Assert.InRange(m_dissolved, 0.9f, 1);
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("result");
        // The sleep mode must not cover a result, however long the player is away.
        DataManager.Instance.Access<SystemOption>().SetGameOption(new() { SleepMode = true, SleepModeTime = 2 });
        InputManager.Instance!.SetSleepModeOption();
        Pass(5);
        Assert.False(Ui.IsOpenUI(eUI_TYPE.SleepMode));
        BreakLineAtServer();
        // A lost line must leave the result open and the world still a dungeon, or the player
        // would have no button to get out by.
        Assert.True(Ui.IsOpenUI(eUI_TYPE.DungeonResult) && !Ui.IsOpenUI(eUI_TYPE.InGameInfo) && DataManager.Instance.Access<Data.World>().IsDungeon);
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
        Await("the couple's button", IsHeartShown);
    }

    /// <summary>
    /// Looks at whether the button is visible in the tree, not at whether the couple exists,
    /// because the state is kept in a dungeon while the button is hidden.
    /// </summary>
    static bool IsHeartShown() => Ui.Node.GetAll<InGameCoupleInfo>(below: true).Exists(couple => couple.m_btnCouple.Node.ActiveInTree);

    /// <summary>
    /// Turns the board's minutes and seconds into seconds: "4:30" gives 4 * 60 + 30 = 270. It fails
    /// if no dungeon board is there or the text has no colon.
    /// </summary>
    static double TimeLeft() => double.Parse(Ui.Node.GetBelow<DungeonBaseUI>()!.m_lbTime.Text.Split(':')[0], CultureInfo.InvariantCulture) * 60
        + double.Parse(Ui.Node.GetBelow<DungeonBaseUI>()!.m_lbTime.Text.Split(':')[1], CultureInfo.InvariantCulture);

    /// <summary>Buying another dungeon entry must not reset the chosen difficulty or the selected ticket.</summary>
    [Fact]
    public void The_chosen_step_and_the_sack_stay_through_a_refill()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            Realm.Game.Inventory.Give(fighter, SACK, 2);
            Realm.Game.Wallet.Earn(fighter, money_type_e.diamond, 50);
            // One entry is booked for the present day, which uses up the single one allowed, so
            // the card starts at "0/1". The diamonds are there to pay for the refill.
            DungeonLog log = fighter.Get<DungeonLog>();
            (log.Day, log.Entries[MINT]) = (Realm.Game.Now, 1);
        });
        Open(DungeonType_e.SpecialDungeon);
        DungeonUI_Info card = Hall.m_uiList.m_dungeonInfo;
        AwaitText("0/1");
        Press("an easier step", () => card.m_btnStepDown);
        Press("the sack", () => card.m_objTicket.GetAll<Button>(below: true).Find(button => button.Node.Name == "use"));
        // Read after stepping down, so that the later comparisons would notice a jump back to the
        // step chosen at first.
        string step = card.m_lbDungeonStep.Text;
        Press("a refill", () => card.m_btnReset);
        Press("its price", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
        AwaitText("1/1");
        Assert.Equal((step, true), (card.m_lbDungeonStep.Text, card.m_objCheckTicket.Active));
        // A new day mustn't reset the chosen difficulty and ticket, either.
        Realm.Game.Do(() => fighter.Get<DungeonLog>().Entries[MINT] = 1);
        MessageSender.Instance.SystemNewDay();
        AwaitText("0/1");
        Assert.Equal((step, true), (card.m_lbDungeonStep.Text, card.m_objCheckTicket.Active));
    }

    /// <summary>A player who leaves the mint before the time is over still gets the gold that was shown.</summary>
    [Fact]
    public void The_mint_pays_whoever_leaves_early_and_ends_when_the_purse_is_full()
    {
        Character fighter = Begin();
        Enter();
        // Some foes have to fall before she leaves, so that there is gold to be paid.
        Fell();
        Press("Escape");
        // The box is searched for a visible button whose sprite begins with "yes", because it may
        // hold buttons of layouts that aren't in use.
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.Node.GetAll<Button>(below: true)
            .Find(button => button.Node.ActiveInTree && button.SpriteName.StartsWith("yes", StringComparison.Ordinal)));
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.DungeonResult));
        Await("the money", () => fighter.Gold > 0);
        Look("mint_left");
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
        // Enter sets the purse back to zero, so the second run alone has to earn more than this.
        // If the first paid 500, the second must pay at least 501.
        long gold = fighter.Gold;
        Realm.Game!.Do(() => fighter.Get<DungeonLog>().Entries.Clear());
        Enter();
        Win();
        Await("a full purse", () => fighter.Gold > gold);
        Look("mint_full");

        // Skips the menu: the run is opened in the realm, and the client is told its zone and
        // channel so that it travels there by itself. It returns when the run has started and
        // creatures exist, since Fell can strike just those already there.
        void Enter()
        {
            Realm.Game!.Do(() =>
            {
                fighter.Level = 20;
                fighter.Gold = 0;
                Run run = Realm.Game.Get<Dungeons>().Open(MINT_STEP, [fighter]);
                Realm.Game.PlayerOf(fighter)!.Send(new sn_matching_gamestart { Zone_meta_id = MINT_STEP, Zonechannel_id = run.Zone.Channel });
            });
            Await("the mint", () => IsIn(AreaType_e.Dungeon));
            Await("the first foes",
                () => Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Any(run => run.Step == Event_Zone_Step_e.Started && run.Zone.Creatures.Any()));
        }

        // Strikes down the foes of this moment and no later ones, unlike Win, which goes on until
        // the result. The list is copied first, so that deaths can't disturb the loop while it
        // runs.
        void Fell() => Realm.Game!.Do(() =>
        {
            Zone hall = Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Single().Zone;
            foreach (Creature foe in hall.Creatures.Where(foe => !foe.IsDead).ToArray()) HitResolver.Damage(foe, hall.Avatars.First(), 1_000_000);
        });
    }

    [Fact]
    public void Four_lamps_stand_in_the_reading_room()
    {
        // Needs no game window: the realm and one message client are enough, because the lamps are
        // counted in the zone itself.
        StartRealm();
        using TestClient reader = new(Realm);
        reader.Login("anna");
        long id = reader.MakeWarrior("Reader", 101);
        Enter(reader, id);
        Zone room = Realm.Game!.Read(() => Realm.Game.Get<Dungeons>().Open(LAMPS_OUT, [Realm.Game.Accounts.FindCharacter("Reader")!]).Zone);
        Enter(reader, 0);
        // The clock moves on second by second, giving the realm nine separate turns instead of a
        // single leap.
        for (int i = 0; i < 9; i++) RealmClock.Advance(TimeSpan.FromSeconds(1));
        // Things that share X and Z count once, so the number is that of different places: four
        // lamps piled on one spot would give 1 and fail.
        Assert.Equal(4, room.Creatures.Where(thing => thing.Row.UnitType == UnitType_e.Gimmick).DistinctBy(lamp => (lamp.Position.X, lamp.Position.Z)).Count());
    }

    /// <summary>The timed tasks of this dungeon can still be completed after its water has begun to rise.</summary>
    [Fact]
    public void Taps_are_shut_in_rising_water()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            fighter.Level = 30;
            // Changed before the run is opened, so that the run has the long delay from its
            // beginning.
            Realm.Game.Data.Find<dungeon_step_data>(IN_THE_DARK)!.Mission_data.Wave_data[0].Delay = 1000;
            Run run = Realm.Game.Get<Dungeons>().Open(21303301, [fighter]);
            Realm.Game.PlayerOf(fighter)!.Send(new sn_matching_gamestart { Zone_meta_id = 21303301, Zonechannel_id = run.Zone.Channel });
        });
        Await("the dark", () => IsIn(AreaType_e.Dungeon));
        AwaitText("The water is up to your knees!");
        int frames = 0;
        // The condition also does the playing. Each time it is asked, it fells the monsters, keeps
        // the character healthy and, by the count of frames, goes to a tap or presses the key. The
        // wait is longer than usual because the taps are worked one after another.
        Await("all taps are shut, and the great one comes", () =>
        {
            // Nothing is done and no frame is counted while she is guided, so the rhythm of warp
            // and key press isn't upset.
            if (IsGuided()) return false;
            bool comes = false;
            Realm.Game.Do(() =>
            {
                Avatar own = Realm.Game.PlayerOf(fighter)!.Avatar!;
                // The boss is looked for but spared, since just the Monster type is struck below;
                // its coming is what ends the wait.
                comes = own.Zone.Creatures.Any(foe => foe.Row.UnitType == UnitType_e.Boss);
                foreach (Creature foe in own.Zone.Creatures.Where(foe => !foe.IsDead && foe.Row.UnitType == UnitType_e.Monster).ToArray())
                    HitResolver.Damage(foe, own, 1_000_000);
                // Heals the character, since this test doesn't use potions.
                if (own.Hp < own.MaxHp / 2) own.Hp = own.MaxHp;
                // Picks the taps that still need work: one whose state has become Open is passed
                // over. A tap without that variable is judged by the default value.
                static bool IsClosed(Creature tap) => tap.Variables.GetValueOrDefault(Wire.SyncVar.GIMMICK_OBJECT_STATE) != (int)ObjectStateType_e.Open;
                // She is set one unit from the tap, on the side she comes from, once in 200
                // counted frames. The next search finds another tap if this one is done, or the
                // same one again if not.
                if (frames % 200 == 0 && own.Zone.Creatures.FirstOrDefault(thing => thing.Row.Meta_id == TAP && IsClosed(thing)) is { } tap)
                    own.Warp(tap.Position.Towards(own.Position, 1));
            });
            // The key follows each warp by 140 frames: warps come at 0, 200 and 400, presses at
            // 140, 340 and 540. This leaves time to arrive before the press, and 60 frames after
            // it.
            if (frames++ % 200 == 140) Press("Space");
            return comes;
        }, atMost: 200);
    }

    [Fact]
    public void Guild_raid_is_opened_won_and_left()
    {
        Character fighter = Begin();
        Found(fighter);
        GuildRaidUI_Info cellar = GoToCellar();
        // Summoning costs 2 keys, and the second step must be locked until the first has been won.
        Await("the first step",
            () => cellar.m_btnEnterSummon.Node.ActiveInTree && cellar.m_lbEnterSummonCount.Text == "2" && cellar.m_reuseGrid.Data[1].IsLocked);
        Look("cellar");
        Press("open it", () => cellar.m_btnEnterSummon);
        Press("yes", () => Shown<GuildRaidUI_EnterPopup>(eUI_TYPE.GuildRaidEnterPopup)?.m_btnOK);
        Await("the cellar", () => IsIn(AreaType_e.Dungeon));
        // The guild was founded with 5 keys, so 3 are left after paying 2. The popup must not have
        // followed her into the dungeon.
        Assert.Equal((3, false), (Realm.Game!.Get<GuildRegistry>().Of(fighter)!.Keys, Ui.IsOpenUI(eUI_TYPE.GuildRaidEnterPopup)));
        AwaitText("The guild’s cellar");
        Look("cellar_board");
        Win();
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("cellar_result");
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
        cellar = GoToCellar();
        // Winning shuts the first step and unlocks the second, but the third must stay locked.
        Await("the second step", () => cellar.m_reuseGrid.Data is [{ IsCleared: true, IsOpen: false }, { IsLocked: false }, { IsLocked: true }, ..]);
        Look("cellar_swept");
    }

    /// <summary>
    /// Two players choose the same dungeon. The second player has registered just before, so the invitation arrives while the first one presses the button.
    /// </summary>
    [Fact]
    public void Two_who_choose_the_same_nest_at_once_go_together()
    {
        const int KEY = 30000050, TOGETHER = 21303104;
        Character fighter = Begin();
        using TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        // Bert is given the same growth as a player's character before he enters the world.
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter(id)!));
        Enter(bert, id);
        Realm.Game.Do(() =>
        {
            Character other = Realm.Game.Accounts.FindCharacter(id)!;
            foreach (Character one in (Character[])[fighter, other]) Realm.Game.Inventory.Give(one, KEY, 1);
            // Bert opens the party and she joins it, which is why his id is expected first in the
            // list further down.
            Assert.Null(Realm.Game.Get<Parties>().Join(Realm.Game.Get<Parties>().Open(other), fighter));
        });
        Open(DungeonType_e.Nest);
        Await("the way in", () => Hall.m_uiList.m_dungeonInfo.m_btnNestMatching is { Node.ActiveInTree: true });
        // Bert chooses by message while her dungeon window is open, so his invitation reaches her
        // with the button still in front of her.
        bert.Ask<sa_dungeon_select>(new cq_dungeon_select
        {
            Zone_meta_id = TOGETHER, Dungeon_step_meta_id = Realm.Game.Data.Find<zone_meta.zone_data>(TOGETHER)!.Step_meta_id,
        });
        Await("he asks her along", () => Ui.IsOpenUI(eUI_TYPE.RequestMsgBox));
        Look("asked along");
        // She doesn't answer the box but presses her own button; this has to count as consent and
        // not start a second search.
        Press("together", () => Hall.m_uiList.m_dungeonInfo.m_btnNestMatching);
        Assert.Equal([id, fighter.Id], bert.Expect<sn_party_ask_dungeon>().Pc_db_ids);
        Await("both wait for others",
            () => !Ui.IsOpenUI(eUI_TYPE.RequestMsgBox) && !Ui.IsOpenUI(eUI_TYPE.DungeonUI) && Ui.IsOpenUI(eUI_TYPE.DungeonMatching)
                && DataManager.Instance.Access<Matching>().GetMatchingMemberCount() == 2);
        Look("together");

        // Another player has declined, and the search window returns while a message box is open. The search window must be visible once the box is closed.
        TeamMember[] team = [.. Enumerable.Range(0, 2).Select(i => DataManager.Instance.Access<Matching>().GetMatchingMember(i)!)];
        // The order matters: the window is closed and the box opened before the state is set, so
        // that the search window has to return underneath an open box.
        Ui.Close(eUI_TYPE.DungeonMatching);
        MsgBoxUI.Show("", "The mill is shut.");
        MatchingManager.SetMathingState(MatchingTeamState_e.MatchWait, [.. team]);
        Press("she has read it", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_OneButton.Buttons.First().btnObject);
        // Being open isn't enough, because a window can be open and yet hidden.
        Await("the search", () => Ui.IsOpenUI(eUI_TYPE.DungeonMatching) && !Ui.IsHide(eUI_TYPE.DungeonMatching));
    }

    /// <summary>Players without the level or the key decline the party's dungeon at once, and can't join a team from the chat. They read why.</summary>
    [Fact]
    public void Whoever_cant_come_along_reads_why()
    {
        const int KEY = 30000050, COTS = 21303104, BIG_KILN = 21303505;
        Character fighter = Begin();
        using TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        Realm.Game!.Do(() =>
        {
            // Bert has both the level and the keys, so whatever keeps the party out lies with her.
            Character other = Realm.Game.Accounts.FindCharacter(id)!;
            Grow(other);
            other.Level = 30;
            Realm.Game.Inventory.Give(other, KEY, 9);
        });
        Enter(bert, id);
        Realm.Game.Do(() => Assert.Null(Realm.Game.Get<Parties>().Join(Realm.Game.Get<Parties>().Open(Realm.Game.Accounts.FindCharacter(id)!), fighter)));

        GoWithout(COTS, "The cots: you can’t come along. You lack what it takes to get in there.");
        // The call goes through the chat, so the same lack of a key is met by a second way in: the
        // join button of a chat line.
        bert.Send(new cq_chatting { ChattingType = ChattingType_e.Recruit, Dungeon_meta_id = COTS, User_count = 1 });
        Press("the chat", () => Ui.Node.GetAll<OpensWindow>(below: true)
            .Find(way => way.m_window == eUI_TYPE.ChatUI && way.Node.ActiveInTree)?.Node.Get<Button>());
        ChatUI Chatting() => Shown<ChatUI>(eUI_TYPE.ChatUI)!;
        Press("calls", () => Chatting().m_Categories.GetToggle((int)ChatUI.eCATEGORY.Recruit));
        Press("come along", () => Chatting().m_chatNormalList.m_listSlot.Find(line => line.m_btnJoin.Node.ActiveInTree)?.m_btnJoin);
        Await("she lacks a key", () => Texts.Contains("You lack what it takes to get in there."));
        Press("Escape");
        // Bert's search has to end before he can choose another dungeon below.
        bert.Ask<sa_matching_cancel>(new cq_matching_cancel());

        // With the keys in her bag the level is what still keeps her out, so the next refusal must
        // give that reason.
        Realm.Game.Do(() => Realm.Game.Inventory.Give(fighter, KEY, 9));
        GoWithout(BIG_KILN, "The big one: you can’t come along. From level 30");

        // Lets Bert choose a dungeon and checks both ends: she reads the reason, and the message
        // to Bert lists just himself, since she was declined for without being asked.
        void GoWithout(int zone, string answer)
        {
            // Earlier messages are dropped first, so that the one expected below can't be left
            // over from a former round.
            bert.Forget();
            bert.Ask<sa_dungeon_select>(new cq_dungeon_select
            {
                Zone_meta_id = zone, Dungeon_step_meta_id = Realm.Game!.Data.Find<zone_meta.zone_data>(zone)!.Step_meta_id,
            });
            AwaitText(answer);
            Assert.Equal([id], bert.Expect<sn_party_ask_dungeon>().Pc_db_ids);
        }
    }

    [Fact]
    public void Two_meet_in_the_garden_and_go_in_together()
    {
        Begin();
        using TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter("Bert")!));
        Enter(bert, id);

        PressMenu("the garden", DisplayUIType_e.TimeSpaceGarden);
        TimeSpaceGardenUI Garden() => Shown<TimeSpaceGardenUI>(eUI_TYPE.TimeSpaceGarden)!;
        Press("the dark nests", () => Garden()?.m_uiSelect.m_tgMenu.m_listToggle[1]);
        Press("a door",
            () => Garden().m_uiSelect.m_darkNest.m_grid.Rows.Cast<TimeSpaceGardenUI_DungeonItem>().FirstOrDefault(door => door.Data.Meta_id == 6)?.m_btnSelect);
        AwaitText("The dark, with the door open.");
        Press("a room", () => Garden().m_uiStep.m_btnCreate);
        Await("the room", () => RoomManager.Instance.bexistRoom);
        long room = RoomManager.Instance.roomInfo!.Room_id;
        // Joining is answered with the whole room, hence the reply type sa_room_info.
        bert.Ask<sa_room_info>(new cq_join_room { Room_id = room });
        bert.Tell(new cq_chatting { ChattingType = ChattingType_e.LobbyRoom, Contents = "Soup first?" });
        AwaitText("Soup first?");
        // Of all the places in the room, the one with a visible input field is taken as hers.
        Write("her own words", () => Garden().m_uiRoom.m_gridMemebers.Rows.Cast<TimeSpaceGardenUI_RoomMemberItem>().Select(place => place.m_inputChat)
            .FirstOrDefault(field => field.Node.ActiveInTree)!, "Soup later.");
        Press("Enter");
        AwaitText("Soup later.");
        Look("room");
        // Bert is ready before her, so that her own press is the last one needed and the start can
        // follow.
        bert.Tell(new cq_ready_room { Is_ready = true });
        Press("ready",
            () => Garden().m_uiRoom.m_gridMemebers.Rows.Cast<TimeSpaceGardenUI_RoomMemberItem>().Select(place => place.m_btnReady)
                .FirstOrDefault(button => button.Node.ActiveInTree));
        bert.Expect<sn_timespace_start>();
        Enter(bert, 0);
        Await("the dark", () => IsIn(AreaType_e.Dungeon));
        // Only two of them are players in this test, so at least two more have to come to fill the
        // team.
        Await("four people", () => UnitManager.Instance!.Units.Count(unit => unit.p_UnitData.UnitMetaData.UnitType == unit_meta.UnitType_e.Pc) >= 4);
        Look("garden_board");
        // The other player leaves, and the remaining one is told.
        Await("the fight", () => DungeonManager.Instance.DungeonState == Event_Zone_Step_e.Started);
        bert.Ask<sa_zone_leave>(new cq_zone_leave());
        // Leaving moves Bert to another zone, and he has to enter it like any client before he has
        // fully gone.
        Enter(bert, 0);
        AwaitText("Bert has gone home.");
        Win();
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("garden_result");
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    /// <summary>
    /// Goes through a client's way into a zone: it asks to enter, then reports that loading is
    /// complete. The character's id is given on the first entry; 0 is passed when the client
    /// follows a move that the realm has already arranged.
    /// </summary>
    static void Enter(TestClient client, long character)
    {
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = character });
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
    }

    /// <summary>Creates a guild with the level and keys for guild raids.</summary>
    void Found(Character master)
    {
        Realm.Game!.Do(() =>
        {
            Guild guild = Realm.Game.Get<GuildRegistry>().Add("Latelamps");
            (guild.Level, guild.Keys) = (2, 5);
            Realm.Game.Get<GuildMembers>().Join(guild, master);
            // She is the first to join the new guild, so she is member 0. The grade is set by hand
            // after joining.
            guild.Members[0].Grade = GuildMemberGrade_e.Master;
        });
        // The client learns of the guild by message, and its guild window is of no use before
        // that.
        Await("she has heard of it", () => GuildManager.Instance.GuildInfo?.Name == "Latelamps");
    }

    /// <summary>
    /// Walks through the guild window from the raid's main page to the selection and on to the info
    /// page, taking the first raid listed. Each lookup gives null while its page isn't there, and
    /// the cast at the end comes after the info page has become visible.
    /// </summary>
    GuildRaidUI_Info GoToCellar()
    {
        PressMenu("the guild", DisplayUIType_e.Guild);
        GuildUI House() => Shown<GuildUI>(eUI_TYPE.GuildInfo)!;
        Press("the stairs", () => House().m_listMenuBtns.Find(entry => entry.m_ePage == GuildUI.ePAGE.RaidMain)?.Node.Get<Toggle>());
        Press("the cellar", () => (House().m_menus[GuildUI.ePAGE.RaidMain] as GuildRaidUI_Main)?.m_btnRaid);
        Press("this one", () => (House().m_menus[GuildUI.ePAGE.RaidSelect] as GuildRaidUI_Select)?.m_listItems.Rows.Cast<GuildRaidUI_SelectItem>()
            .FirstOrDefault()?.m_btnSelect);
        Await("the page", () => House().m_menus[GuildUI.ePAGE.RaidInfo].Node.ActiveInTree);
        return (GuildRaidUI_Info)House().m_menus[GuildUI.ePAGE.RaidInfo];
    }

    /// <summary>
    /// Opens the dungeon menu and takes the first entry whose group has this type. It doesn't enter
    /// anything: the callers go on from the dungeon's card.
    /// </summary>
    void Open(DungeonType_e kind)
    {
        PressMenu("the dungeons", DisplayUIType_e.Dungeon);
        Press("a door", () => Hall.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().FirstOrDefault(door => door.Data.Group.Type == kind)?.m_btnSelect);
    }

    /// <summary>Kills all monsters as soon as players can, until the result opens.</summary>
    void Win() => Await("the end", () =>
    {
        Realm.Game!.Do(() =>
        {
            // Repeated at each check, so foes that appear later, the boss among them, fall as
            // well. Paused runs are left out, since players can't fight there yet.
            foreach (Run run in Realm.Game.Get<Ardo.Realm.Runs.RunRegistry>().All.Where(run => !run.IsPaused))
                foreach (Creature foe in run.Zone.Creatures.Where(foe => !foe.IsDead).ToArray()) HitResolver.Damage(foe, run.Zone.Avatars.First(), 1_000_000);
        });
        // The value is overwritten as long as the boss is to be seen, so the last one remains in
        // m_dissolved after the body has gone. A unit whose parts aren't built yet has no renderer
        // to read.
        if (UnitManager.Instance?.Units.FirstOrDefault(unit => unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Boss) is { p_UnitParts: not null } boss)
            m_dissolved = boss.p_UnitRender.p_Renderers[0].SharedMaterial.Get<float>("_Cutoff");
        return Ui.IsOpenUI(eUI_TYPE.DungeonResult);
    });

    /// <summary>Simulates a crash of the client, after which a new client finds the character in the same place.</summary>
    void StartAnew()
    {
        // The client must not reconnect by itself, or it would return to the old session instead
        // of reaching the title.
        NetworkManager.Instance!.Disconnect(needReConnect: false);
        SceneManager.Instance!.ChangeScene(eSCENE_TYPE.Login);
        Await("the title", () => SceneNow == eSCENE_TYPE.Login && Title is { m_BtnLogin.Node.ActiveInTree: true });
        ComeBack();
    }

    /// <summary>
    /// Logs in from the title and presses start. It waits for a dungeon and not for the town, so it
    /// serves only while the character still has a run to go back to.
    /// </summary>
    void ComeBack()
    {
        LogIn("anna", "secret");
        Await("the characters", () => SceneNow == eSCENE_TYPE.Lobby && Selection.Node.ActiveInTree);
        Press("the start", () => Selection.m_BtnStart);
        Await("the abyss again", () => IsIn(AreaType_e.Dungeon) && IsPlaying());
    }

    /// <summary>
    /// The zone's type alone isn't enough: the player's unit must be built, the loading finished
    /// and the input free, or the next press could be lost.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE
        && InputManager.Instance is { bInputBlock: false };
}
