using Ardo.Commerce;
using Ardo.Dialogue;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce;
using Ardo.Realm.Rules;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;

namespace Ardo;

/// <summary>Attendance rewards, from the menu to the item in the inventory.</summary>
public sealed class AttendanceFlowTests : GamePlayer
{
    static AccessRewardUI Gifts => Shown<AccessRewardUI>(eUI_TYPE.AccessReward)!;

    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    /// <summary>A player returns after three weeks, during an event. The rewards for returning players and the event's gift have to arrive.</summary>
    [Fact]
    public void Who_was_away_is_thanked_and_finds_the_way_to_the_soup()
    {
        TimeSpan toWinter = new DateTime(2026, 12, 27, 15, 0, 0) - DateTime.UtcNow;
        StartRealm(settings => settings with { Clock = new OtherDays(toWinter) });
        using (TestClient maker = new(Realm))
        {
            maker.Login("anna");
            maker.MakeWarrior("Brenna", 101);
        }
        Realm.Game!.Do(() => Brenna.Get<PlayTimeState>().Seen = Realm.Game.Now.AddDays(-21));
        GoToTitle();
        LogIn("anna", "secret");
        Await("the welcome before the characters",
            () => Ui.IsOpenUI(eUI_TYPE.StorePackagePopup) && Ui.IsOpenUI(eUI_TYPE.Lobby) && Selection.Node.ActiveInTree && Says("We kept your cup.")
                && Ui.canPossibleBackButton());
        Look("welcome");
        Press("Escape");
        Press("the start", () => Selection.m_BtnStart);
        AwaitText("Welcome back!");
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("the town", IsPlaying);
        HearOut();

        PressMenu("the gifts", DisplayUIType_e.AccessReward);
        Await("the page for who comes back", () => Gifts.m_eventCbtLayer.m_tabList.ChosenData?.Event_type == (int)eventType_e.Attendance_Return);
        Look("back");
        long held = Inventory.CountOf(Brenna, 30000002);
        Press("the first day",
            () => ((AccessEventCbtList)Gifts.m_eventCbtLayer.m_pages[0]).m_attendance.m_dayList.Rows.FirstOrDefault(row => row.Data.Receivable));
        Await("five draughts", () => Inventory.CountOf(Brenna, 30000002) == held + 5);

        Press("the bowl", () => Gifts.m_eventCbtLayer.m_tabList.Rows.FirstOrDefault(row => row.Data.Event_type == (int)eventType_e.LOMARA_Event2));
        Press("the way there", () => ((AccessEventLomaraList)Gifts.m_eventCbtLayer.m_pages[1]).m_btnLink);
        Await("Lisbet", () => Ui.IsOpenUI(eUI_TYPE.NpcQuestDialog));
        Await("two bowls", () => Inventory.CountOf(Brenna, 30000410) == 2);
        Press("goodbye", () => Shown<NpcQuestDialogUI>(eUI_TYPE.NpcQuestDialog)?.m_btnClose);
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
        Await("a day that waits", () => Gifts.m_btnReward.isEnabled);
        Look("gifts");
        long held = Inventory.CountOf(Brenna, 30000001);
        Press("take it", () => Gifts.m_btnReward);
        Await("five draughts, once", () => Inventory.CountOf(Brenna, 30000001) == held + 5 && !Gifts.m_attendanceLayer.IsReward());
        Await("what waits elsewhere, with the same press",
            () => Brenna.Get<AttendanceState>().Cards.Values.All(card => card.Taken == card.Earned) && !Gifts.m_contrinuationLayer.IsReward());
        Press("the way out", () => Gifts.m_btnClose);
        Await("the screen", () => !Ui.IsOpenUI(eUI_TYPE.AccessReward));
    }

    /// <summary>The real clock, moved to another day.</summary>
    sealed class OtherDays(TimeSpan away) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + away;
    }
}
