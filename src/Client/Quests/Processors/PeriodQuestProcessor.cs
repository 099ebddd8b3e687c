using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Presents daily and weekly missions and achievements: only a notice tells that they are complete, and their rewards are taken in their own windows.
/// </summary>
public sealed class PeriodQuestProcessor : QuestProcessor
{
    const int DONE = 21872;

    protected override bool IsThanked => false;

    /// <summary>Shows a notice that a mission is complete, and in which window its reward can be taken.</summary>
    /// <param name="condition">What the player had to do; empty for missions whose name says it.</param>
    internal static void TellDone(string? what, QuestType_e kind, eUI_TYPE rewards, string? condition = null) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear, QuestType = (int)kind, Notice1 = what ?? "",
        Notice2 = $"{condition}\n{LocalizeText.Translation(DONE, UIManager.GetMenuTitle(rewards))}".Trim(),
    });

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield break;
    }

    /// <summary>Tells at once that a mission is complete, wherever the player is: the server doesn't announce it again.</summary>
    protected override void OnComing(QuestEvent happened)
    {
        quest_data row = happened.Row;
        // Rewards for time spent online have a separate button, which shows that they can be taken, so no notice is needed.
        if (happened.State != eEVENT.Rewardable || row.Ex_type == ExType_e.Ontime || !QuestData.TryReward(row.Meta_id, out Quest.RewardInfo reward)) return;
        RefreshPeriodUI();
        // A reward that consists of titles is taken in the title window. While that window is locked, no notice is shown.
        bool title = IsTitle(reward);
        if (title && !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Title)) return;
        // No notice for a purchase, or if the window that shows the mission is open.
        if (row.Objective_type2 != QuestCategory_e.BuyShop && UIManager.Instance?.IsOpenUI(WindowOf(row)) != true)
            TellDone(row.Meta_name, row.Type, title ? eUI_TYPE.TitleMain : WindowOf(row), row.Sname);
    }

    protected override IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        if (row.Ex_type != ExType_e.Ontime && !IsTitle(reward) && UIManager.Instance?.HasWindow(WindowOf(row)) != true) OpenReward(reward);
        yield break;
    }

    protected override void OnResult(QuestEvent happened)
    {
        base.OnResult(happened);
        RefreshPeriodUI();
    }

    protected override void OnChanged(QuestEvent happened)
    {
        base.OnChanged(happened);
        if (happened.State is eEVENT.Refresh or eEVENT.Remove) RefreshPeriodUI();
    }

    /// <summary>Returns the window that shows the mission. Achievements that don't belong to a place are missions of events.</summary>
    static eUI_TYPE WindowOf(quest_data row) => row.Type != QuestType_e.Achievement ? eUI_TYPE.Mission
        : row.Reputation_zone == 0 ? eUI_TYPE.AccessReward : eUI_TYPE.Reputation;

    static bool IsTitle(Quest.RewardInfo reward) => reward.RewardGroup?.Title_metaids is { Count: > 0 };

    static void RefreshPeriodUI() => UIManager.Instance?.Refresh(eUI_TYPE.Mission);
}
