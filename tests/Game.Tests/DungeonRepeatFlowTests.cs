/*
 * Plays the repeatable dungeons from the client's windows against a running realm, and checks both
 * what the screen shows and what the server has stored. A test prepares its character inside
 * Realm.Game.Do, walks through Open and Door to a dungeon card, presses on, and waits with Await
 * until client or server has caught up. Win stands in for the fighting by striking foes down on
 * the server while it polls. The server's log, items and runs are shared with the tests, so
 * amounts are given first and compared at the end.
 */
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Content;
using Ardo.Data;
using Ardo.Realm.Accounts;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_msg_area;
using dungeon_meta;
using money_meta;

namespace Ardo;

/// <summary>Dungeons that are played several times a day: with keys, floor by floor, and with others who are found by matchmaking.</summary>
public sealed class DungeonRepeatFlowTests : FighterPlayer
{
    /// <summary>
    /// ABYSS is a key in the log's Entries, while CARD, STUB, KEY and SACK are item ids for
    /// Inventory.Give. NEST and NEST_ALONE are used only as the pair that SetPrevDungeonInfo
    /// receives.
    /// </summary>
    const int ABYSS = 311, NEST = 341, NEST_ALONE = 3401, CARD = 30000655, STUB = 30000651, KEY = 30000050, SACK = 30000652;

    /// <summary>
    /// Needs the dungeon window to be open. The exclamation mark only quiets the compiler, so
    /// reading a member of a missing window throws.
    /// </summary>
    static DungeonUI Hall => Shown<DungeonUI>(eUI_TYPE.DungeonUI)!;

    static DungeonUI_Info Card => Hall.m_uiList.m_dungeonInfo;

    /// <summary>
    /// May be null, unlike Hall, because the conditions poll it before the result opens and one of
    /// them waits for it to go away.
    /// </summary>
    static DungeonDarklairResultUI? Floor => Shown<DungeonDarklairResultUI>(eUI_TYPE.DarklairResult);

    /// <summary>
    /// Covers two ways through one hall: an abyss run that is settled without entering the dungeon,
    /// and a climb in the dark lair that wins a floor, loses the next and is then reset for a
    /// price.
    /// </summary>
    [Fact]
    public void Somebody_else_does_the_abyss_and_the_dark_lair_is_climbed_lost_and_begun_anew()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            Realm.Game.Inventory.Give(fighter, CARD, 2);
            Realm.Game.Inventory.Give(fighter, STUB, 3);
            Realm.Game.Wallet.Earn(fighter, money_type_e.darklair_ticket, 10);
            // Floor holds the last floor that was won. With 3 stored, the climb starts on the
            // fourth, and a win there leads to the fifth.
            fighter.Get<DungeonLog>().Floor = 3;
        });
        Open(DungeonType_e.Abyss);
        for (int i = 0; i < 3; i++) Press("an easier step", () => Card.m_btnStepDown);
        Press("the card", () => Card.m_objTicket.GetAll<Button>(below: true).Find(button => button.Node.Name == "use"));
        // Read just before the run is sent off, so that the later comparison sees only what the
        // run brings in.
        long gold = fighter.Gold;
        Press("send somebody", () => Card.m_btnAbyssEnter);
        Await("what he brings", () => Ui.IsOpenUI(eUI_TYPE.DungeonResult_Simple));
        // Of the two cards given, one is used up, and the log counts one entry. A second charge or
        // a second entry would break the pair.
        Assert.Equal((1, 1), (fighter.Items.Single(item => item.MetaId == CARD).Count, fighter.Get<DungeonLog>().Entries[ABYSS]));
        Assert.True(fighter.Gold > gold);
        Press("Escape");
        AwaitText("1/2");
        Press("Escape");

        Press("the dark lair", () => Door(DungeonType_e.DarkLair));
        Press("up", () => Hall.m_darklairList.m_darkLairInfo.m_btnStart);
        // The result window alone isn't enough: Win goes on until the button for the next floor
        // can be seen, since that is pressed next.
        Win(() => Floor is { m_btnPlay.Node.ActiveInTree: true });
        AwaitText("A box waits for you");
        Press("the next floor", () => Floor?.m_btnPlay);
        // Both halves are needed. The area is a dungeon on the old floor too, so only the closed
        // result shows that the next floor has begun.
        Await("floor five", () => Floor is null && IsIn(AreaType_e.Dungeon));
        Await("its keeper", () => Ui.IsOpenUI(eUI_TYPE.BossHp));
        // The fighter is both target and source of the blow, which loses the floor without waiting
        // for the keeper to do it.
        Realm.Game.Do(() => HitResolver.Damage(Own(fighter), Own(fighter), 1_000_000_000));
        Await("not today", () => Floor is { m_objFailed.ActiveInTree: true });
        Pass(1);
        // The keeper is still alive, but his health would cover the result.
        Assert.False(Ui.IsOpenUI(eUI_TYPE.BossHp));
        Press("upstairs", () => Floor?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
        // The fourth floor was won and the fifth lost, so the record stands at 4. A loss must
        // neither raise nor lower it.
        Assert.Equal(4, fighter.Get<DungeonLog>().Floor);
        Open(DungeonType_e.DarkLair);
        Press("from the first", () => Hall.m_darklairList.m_darkLairInfo.m_btnReset);
        Press("its price", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.btnInfo1.btnObject);
        Await("the first floor", () => Hall.m_darklairList.m_reuseScroll.ChosenData?.Number == 1);
        // After the reset nothing counts as won: the stored floor is 0, while the list offers
        // number 1, the one that follows it.
        Assert.Equal(0, fighter.Get<DungeonLog>().Floor);
    }

    /// <summary>
    /// Searches twice, since the first call is declined and the second accepted. Inside, a
    /// companion who is a bot is struck down, revived through the popup and thanked after the win.
    /// </summary>
    [Fact]
    public void Four_are_found_for_the_nest_where_one_is_helped_up_and_thanked()
    {
        Character fighter = Begin();
        Realm.Game!.Do(() =>
        {
            Realm.Game.Inventory.Give(fighter, KEY, 2);
            // The item for the revival comes from the config instead of a constant, so the test
            // follows a change of that setting.
            Realm.Game.Inventory.Give(fighter, Realm.Game.Data.Config.revive.NormalReviveItemID, 1);
        });
        Search();
        AwaitText("Who comes along?");
        Press("not now", () => Shown<DungeonReadyUI>(eUI_TYPE.DungeonReady)?.m_btnCancel);
        // Checks the client's party data as well as the window, because a closed window alone
        // could hide a search that still runs.
        Await("nobody looks any more", () => DataManager.Instance.Access<Party>().Search is null && !Ui.IsOpenUI(eUI_TYPE.DungeonMatching));
        Preferences.Set("Dungeon_Auto_Play_State", 1);
        Search(isRepeated: true);
        Press("coming", () => Shown<DungeonReadyUI>(eUI_TYPE.DungeonReady)?.m_btnOk);
        Await("the nest", () => IsIn(AreaType_e.Dungeon) && DungeonManager.Instance.DungeonState == Event_Zone_Step_e.Started);
        // A player who repeats the nest doesn't have to start auto-play each time, or he would stand there until the boss comes.
        Await("she fights by herself", () => AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Dungeon));
        // Auto-play has been proved by now. It is stopped and its nest flag cleared so that it
        // doesn't act between the steps that follow.
        AutoPlayManager.Instance.StopQuest();
        DungeonManager.Instance.bNestAutoPlay = false;
        Avatar friend = Own(fighter).Zone.Avatars.First(avatar => avatar.Player.IsBot);
        Realm.Game.Do(() =>
        {
            // The array is a copy, so the blows can't disturb the sequence while it is being
            // walked. Each bot strikes itself, but only the one chosen as friend is revived later.
            foreach (Avatar other in friend.Zone.Avatars.Where(avatar => avatar.Player.IsBot).ToArray())
                HitResolver.Damage(other, other, 1_000_000);
        });
        // Waits for the client's unit to be dead, not only the server's avatar, since the popup is
        // opened on the client. The revival below is then read from the server's avatar.
        Await("he lies there", () => World.UnitManager.Instance!.GetUnit(friend.Id)?.p_UnitState.IsDead() == true);
        PlayerTap.SetNextPopup(friend.Id);
        Press("up", () => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival)?.m_btnResurrection);
        Await("he stands", () => !friend.IsDead);
        // Gives the first vote item that is visible, or null while there is none. It serves both
        // as the end of the fight and as the place of the button.
        DungeonResultUI_VoteItem? Thanks() => Ui.Node.GetAll<DungeonResultUI_VoteItem>(below: true).Find(item => item.Node.ActiveInTree);
        Win(() => Thanks() is not null);
        Press("thanks", () => Thanks()?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "choose"));
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));

        // Ends with the call to others already made, so the caller can go straight on to the ready
        // window. The box for repeating has to be ticked before matching starts.
        void Search(bool isRepeated = false)
        {
            Open(DungeonType_e.Nest);
            if (isRepeated) Press("again and again", () => Card.m_chbAuto);
            Press("together", () => Card.m_btnNestMatching);
            Press("a call", () => Shown<DungeonMatchingUI>(eUI_TYPE.DungeonMatching)?.m_btnRecruit);
        }
    }

    /// <summary>The server goes on with a search after a lost connection.</summary>
    [Fact]
    public void What_was_chosen_for_the_nest_outlasts_a_lost_line()
    {
        Character fighter = Begin();
        // Another player could join, so the search waits.
        using TestClient bert = new(Realm);
        bert.Login("bert");
        long id = bert.MakeWarrior("Bert", 101);
        // Bert is raised in the same way as the fighter, and before he enters a zone.
        Realm.Game!.Do(() => Grow(Realm.Game.Accounts.FindCharacter(id)!));
        // Bert has no game window, so the test sends his messages itself: first the entry, then
        // the report that loading is complete.
        bert.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        bert.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        Realm.Game.Do(() =>
        {
            Realm.Game.Inventory.Give(Realm.Game.Accounts.FindCharacter(id)!, KEY, 1);
            Realm.Game.Inventory.Give(fighter, KEY, 1);
            // Two sacks are given so that a single use leaves one. The last check can then tell
            // one use from none and from two.
            Realm.Game.Inventory.Give(fighter, SACK, 2);
        });
        Open(DungeonType_e.Nest);
        // The repeat box and the second sack are the two choices that must survive. Both are made
        // before the search begins.
        Press("again and again", () => Card.m_chbAuto);
        Press("a second sack", () => Card.m_objTicket.GetAll<Button>(below: true).Find(button => button.Node.Name == "use"));
        Press("together", () => Card.m_btnNestMatching);
        AwaitText("Alone, in 7");
        // As in the second of several runs
        DungeonManager.Instance.SetPrevDungeonInfo(NEST, NEST_ALONE, useTicket: true);
        Look("nest_search");
        BreakTheLine();
        AwaitText("Go alone");
        Pass(1);
        Look("nest_search_goes_on");
        // The line broke during the search, and the repeat choice must still be set on the client
        // afterwards.
        Assert.True(DungeonManager.Instance.bNestAutoPlay);
        Press("alone", () => Shown<DungeonMatchingUI>(eUI_TYPE.DungeonMatching)?.m_btnVote);
        Await("the nest", () => IsIn(AreaType_e.Dungeon) && DungeonManager.Instance.DungeonState == Event_Zone_Step_e.Started);
        // A second break, this time inside the nest, checks that the run itself keeps what was
        // chosen.
        BreakTheLine();
        // One of two sacks is left, so it was charged once, and the run still marks the fighter
        // for the double reward. Single also demands that exactly one run exists and that he is in
        // it once.
        Assert.Equal((1, true), (fighter.Items.Single(item => item.MetaId == SACK).Count,
            ((DungeonRun)Realm.Game.Get<RunRegistry>().All.Single()).Members.Single(member => member.Character == fighter).HasDoubleReward));
    }

    /// <summary>
    /// The base class prepares the character first, then the level is set, so 30 is what remains
    /// whatever the base has chosen.
    /// </summary>
    protected override void Grow(Character character)
    {
        base.Grow(character);
        character.Level = 30;
    }

    /// <summary>
    /// Looks the avatar up at each call, and needs the character to be online with an avatar.
    /// </summary>
    Avatar Own(Character character) => Realm.Game!.PlayerOf(character)!.Avatar!;

    /// <summary>
    /// Null when no row has this kind, which lets Press be given a door that isn't listed yet.
    /// Needs the hall to be open.
    /// </summary>
    static Button? Door(DungeonType_e kind) =>
        Hall.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().FirstOrDefault(door => door.Data.Group.Type == kind)?.m_btnSelect;

    void Open(DungeonType_e kind)
    {
        PressMenu("the dungeons", DisplayUIType_e.Dungeon);
        // The window is checked first because Door reads Hall, which would throw while the menu is
        // still opening.
        Press("a door", () => Shown<DungeonUI>(eUI_TYPE.DungeonUI) is null ? null : Door(kind));
    }

    /// <summary>Kills all monsters as soon as they spawn, until the condition is true.</summary>
    void Win(Func<bool> isWon) => Await("the end", () =>
    {
        // The blows are repeated at each poll, so foes that spawn later fall too. They are struck
        // before the condition is read.
        Realm.Game!.Do(() =>
        {
            foreach (Run run in Realm.Game.Get<RunRegistry>().All)
                foreach (Creature foe in run.Zone.Creatures.Where(foe => !foe.IsDead).ToArray())
                    HitResolver.Damage(foe, run.Zone.Avatars.First(), 1_000_000);
        });
        return isWon();
    });

    /// <summary>
    /// The zone type alone could be right before the player can act, so IsPlaying has to agree.
    /// </summary>
    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area && IsPlaying();
}
