using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Presents Maribel's event quests. Rewards within a chain are given at once; the chain's last reward has to be requested in the window of event quests.
/// </summary>
public sealed class MaribelQuestProcessor : QuestProcessor
{
    const int DONE = 900971902, TAKE_IT = 900971903;

    readonly HashSet<int> m_listRewardNotified = [];

    /// <summary>
    /// The quest that the player has accepted in the journal; 0 for none. The character sets out for that quest after the opening dialogue.
    /// </summary>
    int m_nSetsOutFor;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened is not { State: eEVENT.New, Row.Objective_type1: not QuestCategory_e.MaribelPoint }) return;
        PlayAcceptSound();
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.QuestJournal) != true) return;
        m_nSetsOutFor = happened.Row.Meta_id;
        UIManager.Instance.Close(eUI_TYPE.QuestJournal);
    }

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        if (happened.Row.Objective_type1 == QuestCategory_e.MaribelPoint) yield break;
        yield return base.coUpdateNew(happened);
        if (m_nSetsOutFor != happened.Row.Meta_id)
        {
            StartRoutine(coListAgain(happened.Row));
            yield break;
        }
        m_nSetsOutFor = 0;
        if (QuestData.GetQuestInfo(happened.Row.Meta_id) is { } quest) GameBoardQuest.OnSelectQuest(quest);
    }

    protected override IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        bool last = MetaTable.Instance.Get<quest_data>(row.Quest_meta_next) is null;
        if (last && !IsRequested)
        {
            if (row.Objective_type1 != QuestCategory_e.MaribelPoint && m_listRewardNotified.Add(row.Meta_id)) Tell(row);
            yield break;
        }
        yield return base.coUpdateReward(reward, row);
        QuestData.RemoveQuest(row.Meta_id);
        if (last) StartRoutine(coListAgain(row));
    }

    /// <summary>Opens Maribel's list again, which was closed for the dialogue, if the player is still beside her.</summary>
    static IEnumerator coListAgain(quest_data row)
    {
        yield return coUntilShown();
        if (PersonBeside(row.Unit_meta_id) is not null && UIManager.CanOpen(eUI_TYPE.QuestEvent))
            UIManager.Instance?.Open<EventQuestUI, EventQuestUI.eUIType>(eUI_TYPE.QuestEvent, EventQuestUI.eUIType.MainUI);
    }

    /// <summary>The last reward of a chain is shown in the window of received rewards, and requested when the player confirms.</summary>
    protected override void OpenReward(Quest.RewardInfo reward)
    {
        if (MetaTable.Instance.Get<quest_data>(MetaTable.Instance.Get<quest_data>(reward.MetaId)?.Quest_meta_next ?? 0) is not null) base.OpenReward(reward);
        else
            MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Quest, ListGroup: reward.RewardGroup is { } group ? [group] : [], bSendReward: true,
                bQuestMetaId: reward.MetaId));
    }

    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.RewardComplete)
        {
            m_listRewardNotified.Remove(happened.Row.Meta_id);
            BadgeManager.Instance.RemoveBadge(eBadgeType.MenuMaribelQuestMenu, happened.Row.Meta_id);
        }
        // A failed quest has to be accepted again.
        if (happened.State == eEVENT.Refresh && QuestData.GetQuestInfo(happened.Row.Meta_id) is null or { Fail: true }) Quests.Withdraw(happened.Row);
        EventQuestUI.Renew();
        base.OnChanged(happened);
    }

    static void Tell(quest_data row)
    {
        BadgeManager.Instance.AddBadgeData(eBadgeType.MenuMaribelQuestMenu, row.Meta_id);
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear, QuestType = (int)QuestType_e.Maribel,
            Notice1 = LocalizeText.Translation(DONE, row.Meta_name), Notice2 = LocalizeText.Translation(TAKE_IT),
        });
    }
}
