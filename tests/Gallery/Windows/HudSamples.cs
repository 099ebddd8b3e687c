/*
 * Lists named actions that each bring a part of the main screen into a state which otherwise comes
 * up only at times. Simple cases are set up within the list, while notices, countdowns, alarms and
 * power displays go through Notify, Count, ShowAlarms and ShowPower. These helpers all open
 * InGameInfo, and their order matters: badges are stored before it opens, but a countdown message
 * or a notice is sent only once its window is there.
 */
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Progression;

namespace Ardo.Gallery;

/// <summary>Parts of the game's main screen that open or appear only at times.</summary>
static class HudSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("InGameInfo.Alarms",
            (ui, _) => ShowAlarms(ui, eBadgeType.MailNoticeItem, eBadgeType.MissionItem, eBadgeType.BagEquipBest, eBadgeType.AccessAttendanceTab,
                eBadgeType.SmithyStateItem)),
        ("Countdown", (ui, _) => Count(ui, () => MessageSender.Instance.CountdownCount(12, withStart: true))),
        ("Countdown.Start", (ui, _) => Count(ui, () => MessageSender.Instance.CountdownStart(9, bShake: false))),
        ("InGameInfo.Draughts", (ui, _) =>
        {
            SkillSamples.Learn();
            ui.Open(eUI_TYPE.InGameInfo);
            ((UIBase2D)ui.GetUI(eUI_TYPE.InGameInfo)!).Node.GetBelow<HUDItemSet>()!.OnDetailView(0);
        }),
        ("MouseTooltip", (ui, _) =>
        {
            Button button = MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, "Into the cellar?", "All four of you go."))!.Node.GetAll<Button>(below: true)[^1];
            // ShowFor receives only the button's node, so the reason has to be on the button
            // before that call.
            button.DisabledReason = "Somebody of your party is still on the way. Wait until everybody stands at the door.";
            MouseTooltip hint = ui.Node.GetBelow<MouseTooltip>()!;
            hint.Enabled = false;
            hint.ShowFor(button.Node);
        }),
        ("InGameNotice.Answer", (ui, _) => Notify(ui, new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = "The work has begun." })),
        ("InGameNotice.Warning", (ui, _) => Notify(
            ui, new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Warning, Notice1 = "Jackdaws on the green", Notice2 = "Drive eight of them away" })),
        ("InGameNotice.Done", (ui, _) => Notify(ui, new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear, QuestType = (int)ardo_define.QuestType_e.Mission, Notice1 = "Up early",
            Notice2 = "Do a daily errand, or help at an outbreak\nDone! Take what it brings in the menu, under “Missions”.",
        })),
        ("QuestClearNotice", (ui, _) => ((QuestClearNoticeUI)ui.Open(eUI_TYPE.QuestClearNotice)!).Set(ardo_define.QuestType_e.Mission, "Came when it was loud",
            "Help to end two outbreaks\nDone! Take what it brings in the menu, under “Reputation”.")),
        ("InGameInfo.Quiet", (ui, _) => ShowAlarms(ui)),
        ("InGameInfo.Power", (ui, _) => ShowPower(ui)),
        ("InGameInfo.PowerInFight", (ui, _) =>
        {
            ShowPower(ui);
            ui.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(0));
        }),
    ];

    /// <summary>Shows a notice at once and for good.</summary>
    static void Notify(UIManager ui, InGameNoticeUI.NoticeParam notice)
    {
        ui.Open(eUI_TYPE.InGameInfo);
        ui.Open(eUI_TYPE.InGameNotice);
        // The wanted view may still be inactive, so the search includes inactive nodes. First
        // throws if no view carries the notice's type.
        InGameNoticeBase view = ui.Get<InGameNoticeUI>(eUI_TYPE.InGameNotice)!.Node.GetAll<InGameNoticeBase>(below: true, inactive: true)
            .First(view => view.m_eNoticeType == notice.NoticeType);
        view.Open(notice);
        // Runs after Open, so that tweens started there are stopped too. A tween halted early
        // could leave the view partly transparent, which is why the alpha is then set to 1 by
        // hand.
        view.Node.GetAll<WidgetTween>().ForEach(tween => tween.Enabled = false);
        view.Node.Get<Widget>()!.Alpha = 1;
    }

    /// <summary>
    /// Leaves InGameInfo open with the popup forced active, so a caller can add another window
    /// afterwards, as InGameInfo.PowerInFight does with BossHp.
    /// </summary>
    static void ShowPower(UIManager ui)
    {
        SkillSamples.Learn();
        ui.Open(eUI_TYPE.InGameInfo);
        LogicManager.ShowCombatUi(746, 748);
        ((UIBase2D)ui.GetUI(eUI_TYPE.CombatPowerPopUp)!).Node.Active = true; // otherwise the popup would wait until other windows are closed
    }

    static void Count(UIManager ui, Action begin)
    {
        ui.Open(eUI_TYPE.InGameInfo);
        ui.Open<CountdownUI, CountdownUI.CountdownParam>(eUI_TYPE.Countdown, new(CountdownUI.eContents.MiniGame, SelfClose: true, UseBlock: false, null));
        // Comes last because the callback sends its message through MessageSender, and the
        // countdown window has to be open by then to react.
        begin();
    }

    static void ShowAlarms(UIManager ui, params eBadgeType[] badges)
    {
        SkillSamples.Learn();
        // Drops badges left by an earlier sample, so only the given ones remain, each added with
        // 7. With no arguments, as in InGameInfo.Quiet, the loop adds nothing and the screen shows
        // its state without alarms.
        BadgeManager.Instance.Clear();
        foreach (eBadgeType badge in badges) BadgeManager.Instance.AddBadgeData(badge, 7);
        ui.Open(eUI_TYPE.InGameInfo);
        ((UIBase2D)ui.GetUI(eUI_TYPE.InGameInfo)!).Node.GetBelow<BadgeAlarmUI>()!.ChangeState();
    }
}
