/*
 * Plays the gift window and the list of good hours through the real client, against a realm that
 * runs in the same test. Each test presses controls and then waits, partly on what the client
 * shows and partly on what the server holds for the character, so a gift counts only once it has
 * arrived. The last two tests enter through Come, which sets the clock and the character's past
 * before the town is entered. The first builds its own realm instead, because it needs a clock of
 * its own and a player who was away.
 */
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Quests;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo;

/// <summary>Attendance rewards, from the menu to the item in the inventory.</summary>
public sealed class AttendanceFlowTests : GamePlayer
{
    const int QUARRY = 21102003;

    /// <summary>
    /// Looked up again at each use, so it follows a window that closes and reopens. It is null
    /// while the window is closed, so wait for the window before reading members directly.
    /// </summary>
    static AccessRewardUI Gifts => Shown<AccessRewardUI>(eUI_TYPE.AccessReward)!;

    /// <summary>
    /// This is the server's own character, not the client's copy. Checks on it prove that the realm
    /// has booked something, while checks on Gifts prove that the client shows it.
    /// </summary>
    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    /// <summary>A player returns after three weeks, during an event. The rewards for returning players and the event's gift have to arrive.</summary>
    [Fact]
    public void Who_was_away_is_thanked_and_finds_the_way_to_the_soup()
    {
        // A distance instead of a fixed time, so that the clock keeps running during the test.
        // Started on 27 June 2026 at 15:00 UTC, it would be 183 days.
        TimeSpan toWinter = new DateTime(2026, 12, 27, 15, 0, 0) - DateTime.UtcNow;
        StartRealm(settings => settings with { Clock = new OtherDays(toWinter) });
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.MakeWarrior("Brenna", 101);
        }
        // Has to happen before the login below, so that the character already counts as three
        // weeks absent when she enters.
        Realm.Game!.Do(() => Brenna.Get<PlayTimeState>().Seen = Realm.Game.Now.AddDays(-21));
        GoToTitle();
        LogIn("anna", "secret");
        // The last condition matters for the next step: Escape is pressed only once the client
        // accepts a way back.
        Await("the welcome before the characters",
            () => Ui.IsOpenUI(eUI_TYPE.StorePackagePopup) && Ui.IsOpenUI(eUI_TYPE.Lobby) && Selection.Node.ActiveInTree && Says("We kept your cup.")
                && Ui.canPossibleBackButton());
        Look("welcome");
        Press("Escape");
        Press("the start", () => Selection.m_BtnStart);
        AwaitText("Welcome back!");
        AnswerYes();
        Await("the town", IsPlaying);
        HearOut();

        PressMenu("the gifts", DisplayUIType_e.AccessReward);
        // No tab is pressed here. The window itself has to choose the page for returning players.
        Await("the page for who comes back", () => Gifts.m_eventCbtLayer.m_tabList.ChosenData?.Event_type == (int)eventType_e.Attendance_Return);
        Look("back");
        // Counted before the press, because the check below is on the difference: exactly five
        // more.
        long held = Inventory.CountOf(Brenna, 30000002);
        Press("the first day",
            () => ((AccessEventCbtList)Gifts.m_eventCbtLayer.m_pages[0]).m_attendance.m_dayList.Rows.FirstOrDefault(row => row.Data.Receivable));
        Await("five draughts", () => Inventory.CountOf(Brenna, 30000002) == held + 5);

        // The enum's value serves twice, as the key of the layer and as the index of its toggle.
        foreach (AccessRewardUI.eTAB tab in (AccessRewardUI.eTAB[])[AccessRewardUI.eTAB.Attendance, AccessRewardUI.eTAB.Continuation])
        {
            AttendanceBoardLayer board = (AttendanceBoardLayer)Gifts.GetEventLayer(tab)!;
            Press($"the tab {tab}", () => Gifts.m_tabGroup.GetToggle((int)tab));
            Press("its first day", () => board.m_dayList.Rows.FirstOrDefault(row => row.Data.Receivable));
            Await("its present", () => !board.IsReward());
        }

        Press("the events", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.EventCbt));
        Press("the bowl", () => Gifts.m_eventCbtLayer.m_tabList.Rows.FirstOrDefault(row => row.Data.Event_type == (int)eventType_e.LOMARA_Event2));
        Press("the way there", () => ((AccessEventLomaraList)Gifts.m_eventCbtLayer.m_pages[1]).m_btnLink);
        Await("Lisbet", () => Ui.IsOpenUI(eUI_TYPE.Dialog));
        // An absolute number, without a count taken before, so the character must not own any of
        // these bowls when the test starts.
        Await("two bowls", () => Inventory.CountOf(Brenna, 30000410) == 2);
        HearOut();
        AwaitText("You received today’s gift.");
    }

    [Fact]
    public void The_first_day_has_its_present()
    {
        WalkToTheLobby();
        Start();
        HearOut();
        Look("screen");
        PressMenu("the gifts", DisplayUIType_e.AccessReward);
        Await("the window", () => Shown<AccessRewardUI>(eUI_TYPE.AccessReward) is not null);
        Press("this month", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.Attendance));
        // One reward button serves the tabs used here. Whether it is enabled depends on the chosen
        // tab, so the test waits for it again after changing tabs.
        Await("a day that waits", () => Gifts.m_btnReward.isEnabled);
        Look("gifts");
        long held = Inventory.CountOf(Brenna, 30000001);
        Press("take it", () => Gifts.m_btnReward);
        // The server must have given the items and the client must have noticed that nothing is
        // left. Either alone could hold too early.
        Await("five draughts, once", () => Inventory.CountOf(Brenna, 30000001) == held + 5 && !Gifts.m_attendanceLayer.IsReward());
        Press("days in a row", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.Continuation));
        Await("another tab’s gift, which is still there", () => Gifts.m_btnReward.isEnabled);
        Press("take it", () => Gifts.m_btnReward);
        Await("all gifts",
            () => Brenna.Get<AttendanceState>().Cards.Values.All(card => card.Taken == card.Earned) && !Gifts.m_contrinuationLayer.IsReward());
        Press("the way out", () => Gifts.m_btnClose);
        Await("the screen", () => !Ui.IsOpenUI(eUI_TYPE.AccessReward));
    }

    /// <summary>An event raises a character to level 16. The list of good hours then has to say that the way to the quarry is still closed.</summary>
    [Fact]
    public void Whoever_takes_the_ferry_wakes_up_in_another_chapter()
    {
        // Quests 1000 to 1007 are done. The 45 minutes of play have to suffice for two of today's
        // gifts, and the 300 of rest is what the page for absence pays out.
        Come(level: 10, before: 1008, played: TimeSpan.FromMinutes(45), rest: 300);
        // The server looks every 20 s who is online at the hour of a bowl.
        Await("this hour’s bowl", () => MetaTable.Instance.All<quest_data>()
            .Any(row => row.Ex_type == ExType_e.Ontime && DataManager.Instance.Access<Data.Quest>().IsReward(row.Meta_id)));

        PressMenu("the gifts", DisplayUIType_e.AccessReward);
        Press("while away", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.Rest));
        // The gain is checked as at least 300, so other experience earned meanwhile does no harm.
        // That Rest falls to 0 shows that the payment was made.
        long exp = Brenna.Exp;
        Press("take it", () => Gifts.m_btnReward);
        Await("what was learned while away", () => Brenna.Exp >= exp + 300 && Brenna.Get<PlayTimeState>().Rest == 0);
        Press("today", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.Time));
        foreach (int step in (int[])[1, 2])
        {
            // Returns no button while it is disabled. Together with the wait for the server's
            // step, this keeps the second press from coming before the first gift is booked.
            Press("take it", () => Gifts.m_btnReward.isEnabled ? Gifts.m_btnReward : null);
            Await("today’s next gift", () => Brenna.Get<PlayTimeState>().Step == step);
        }

        Press("the events", () => Gifts.m_tabGroup.GetToggle((int)AccessRewardUI.eTAB.EventCbt));
        Press("the ferry", () => Gifts.m_eventCbtLayer.m_tabList.Rows.FirstOrDefault(row => row.Data.Event_type == (int)eventType_e.Jumping));
        Press("aboard", () => Ui.Node.GetAll<AccessEventJumping>(below: true).Find(page => page.Node.ActiveInTree)?.m_btnApply);
        AnswerYes();
        Await("another chapter", () => Brenna.Level == 16 && QuestHandler.MainQuestInfo?.MetaId == 1015 && !Ui.IsOpenUI(eUI_TYPE.AccessReward));
        // This condition also acts: a dialog that opens while waiting is heard out, since it could
        // cover the button that is pressed next.
        Await("a quiet screen", () =>
        {
            if (Ui.IsOpenUI(eUI_TYPE.Dialog)) HearOut();
            return Hours is { m_BtnHottime.Node.ActiveInTree: true } hours && IsInReach(hours.m_BtnHottime);
        });
        // From 19:50 to 20:00, when the good hour begins. It comes only now because the bowl
        // awaited at the start is gone from eight on.
        RealmClock.Advance(TimeSpan.FromMinutes(10));
        Press("good hours", () => Hours?.m_BtnHottime);
        Await("a closed way", () => Place("Copperdeep") is { m_btnLink.DisabledReason.Length: > 0 });
    }

    [Fact]
    public void At_a_good_hour_one_press_leads_to_the_place()
    {
        Come(level: 20, before: 1018);
        PressMenu("the gifts", DisplayUIType_e.AccessReward);
        Press("the ladle", () => Gifts.m_eventCbtLayer.m_tabList.Rows.FirstOrDefault(row => row.Data.Event_type == (int)eventType_e.OnTime));
        long gold = Brenna.Gold;
        // Used both to find the button and to prove, by null, that the bowl cannot be taken twice.
        AccessEventOnTimeItem? Bowl() => Ui.Node.GetAll<AccessEventOnTimeItem>(below: true).Find(row => row.Node.ActiveInTree && row.m_objNow.Active);
        Press("this hour’s bowl", () => Bowl()?.m_btnTake);
        Await("a bowl, once", () => Brenna.Gold > gold && Bowl() is null);
        Leave(eUI_TYPE.AccessReward);

        // The bowl had to be taken first, as this step to 20:00 ends its hour.
        RealmClock.Advance(TimeSpan.FromMinutes(10));
        Press("good hours", () => Hours?.m_BtnHottime);
        Await("what is on now", () => Place("Copperdeep") is not null);
        Press("all hours", () => Hours?.m_HottimePopup.m_btnDetail);
        // The same kind of row appears in the small list and in this window, and Place returns one
        // that can be reached. A place whose hour is not now has a disabled link.
        Await("all of them", () => Ui.IsOpenUI(eUI_TYPE.AccessReward) && Place("Greywater Fen") is { m_btnLink.isEnabled: false });
        Press("go", () => Place("Copperdeep")?.m_btnLink);
        Await("the quarry", () => DataManager.Instance.Access<Data.World>().ZoneMetaID == QUARRY && IsPlaying());
    }

    /// <summary>
    /// Null if there is none. It does not check whether the button is visible, so callers that need
    /// this have to ask.
    /// </summary>
    static HottimeContents_QuickButton? Hours => Ui.Node.GetAll<HottimeContents_QuickButton>(below: true).FirstOrDefault();

    /// <summary>Returns the row of a place with good hours, in the window that is open.</summary>
    HottimeListItem? Place(string name) =>
        Ui.Node.GetAll<HottimeListItem>(below: true).Find(row => row.Node.ActiveInTree && row.m_lblSpot.Text == name && IsInReach(row.m_btnLink));

    /// <summary>
    /// Enters the town on a Sunday during Soup Week, ten minutes before eight in the evening. At eight a good hour begins, and the bowl of the hour before is
    /// gone.
    /// </summary>
    void Come(int level, int before, TimeSpan played = default, int rest = 0)
    {
        // Set before the lobby, so that login and entry already happen at this hour.
        RealmClock.Is(new(2026, 12, 27, 19, 50, 0));
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            // Changed between the lobby and Start, so that the character enters the town with this
            // past.
            Brenna.Level = level;
            PlayTimeState spent = Brenna.Get<PlayTimeState>();
            (spent.Seen, spent.Day, spent.Played, spent.Rest) = (game.Now, game.Calendar.Today, played, rest);
            // The upper bound is excluded: with 1018, quests 1000 to 1017 are done and 1018 is
            // still open. Only quests that exist in the data are added.
            Brenna.DoneQuests.AddRange(game.Data.Rows<quest_data>().Keys.Where(quest => quest >= 1000 && quest < before));
        });
        Start();
    }

    /// <summary>The real clock, moved to another day.</summary>
    sealed class OtherDays(TimeSpan away) : TimeProvider
    {
        /// <summary>
        /// Only the time of day is moved. Timers and timestamps of the base class keep their real
        /// pace.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + away;
    }
}
