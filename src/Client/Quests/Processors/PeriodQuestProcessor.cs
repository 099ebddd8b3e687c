using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Missions of a day or a week, and achievements: they are only told, and their rewards are taken in their windows.</summary>
public sealed class PeriodQuestProcessor : QuestProcessor
{
    const int DONE = 21872;

    protected override bool IsThanked => false;

    /// <summary>Says that something is done for which nobody says thanks, and where its reward lies.</summary>
    internal static void TellDone(string? what, QuestType_e kind, eUI_TYPE rewards) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear, QuestType = (int)kind, Notice1 = what ?? "",
        Notice2 = LocalizeText.Translation(DONE, UIManager.GetMenuTitle(rewards)),
    });

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield break;
    }

    protected override IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        RefreshPeriodUI();
        // Somebody who was there long enough sees it at the presents' own button.
        if (row.Ex_type == ExType_e.Ontime) yield break;
        // A title is taken in its window; nobody hears of it before that opens.
        bool title = reward.RewardGroup?.Title_metaids is { Count: > 0 };
        if (title && !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Title)) yield break;
        // What was bought needs no applause, nor what stands before the player's eyes.
        if (row.Objective_type2 != QuestCategory_e.BuyShop && UIManager.Instance?.IsOpenUI(WindowOf(row)) != true)
            TellDone(row.Meta_name, row.Type, title ? eUI_TYPE.TitleMain : WindowOf(row));
        if (!title && UIManager.Instance?.HasWindow(WindowOf(row)) != true) OpenReward(reward);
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

    static eUI_TYPE WindowOf(quest_data row) => row.Type == QuestType_e.Achievement ? eUI_TYPE.Reputation : eUI_TYPE.Mission;

    static void RefreshPeriodUI() => UIManager.Instance?.Refresh(eUI_TYPE.Mission);
}
