using Ardo.Badges;
using Ardo.Combat;

namespace Ardo.Gallery;

/// <summary>What unfolds on the screen of the game.</summary>
static class HudSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("InGameInfo.Alarms", (ui, _) => ShowAlarms(ui, eBadgeType.MailNoticeItem, eBadgeType.MissionItem, eBadgeType.BagEquipBest, eBadgeType.AccessAttendanceTab, eBadgeType.SmithyStateItem)),
        ("InGameInfo.Quiet", (ui, _) => ShowAlarms(ui)),
    ];

    static void ShowAlarms(UIManager ui, params eBadgeType[] badges)
    {
        BadgeManager.Instance.Clear();
        SkillSamples.Learn();
        foreach (eBadgeType badge in badges) BadgeManager.Instance.AddBadgeData(badge, 7);
        ui.Open(eUI_TYPE.InGameInfo);
        ((UIBase2D)ui.GetUI(eUI_TYPE.InGameInfo)!).Node.GetBelow<BadgeAlarmUI>()!.ChangeState();
    }
}
