using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using quest_meta;

namespace Ardo.Quests;

/// <summary>
/// Presents quests that are offered unexpectedly: one window announces them, and another one shows their rewards with the bonus for a success. No quest type
/// uses this processor; see <c>QuestHandler.s_Processors</c>.
/// </summary>
public sealed class UnexpectedQuestProcessor : QuestProcessor
{
    protected override bool IsSubtitled => true;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State == eEVENT.New) MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        Say(happened.Row.Begin_dialog_group);
        yield return null;
        MessageSender.Instance.QuestGameBoardShow(happened.Row.Meta_id);
    }

    protected override IEnumerator coUpdateReward(Quest.RewardInfo reward, quest_data row)
    {
        Say(row.End_dialog_group);
        // The reward window would hide foes that are still attacking.
        yield return coUntilFree();
        OpenReward(reward);
    }

    protected override void OpenReward(Quest.RewardInfo reward)
    {
        UIManager.Instance?.Close(eUI_TYPE.QuestRewardView);
        UIManager.Instance?.Open<QuestRewardUnexpectedUI, QuestRewardUnexpectedUI.QuestRewardUnexpectedParam>(eUI_TYPE.QuestRewardUnexpected,
            new(reward.MetaId, reward.bSuccess, reward.RewardGroup, reward.AddRewardGroup));
    }

    protected override void OnResult(QuestEvent happened)
    {
        if (happened is { Success: false, ShowResult: true }) OpenReward(new() { MetaId = happened.Row.Meta_id });
        MessageSender.Instance.QuestGameBoardRefresh();
        base.OnResult(happened);
    }

    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Request)
            UIManager.Instance?.Open<QuestAlarmUnexpectedUI, QuestAlarmUnexpectedUI.QuestAlarmUnexpectedParam>(eUI_TYPE.QuestAlarmUnexpected,
                new(happened.Row.Meta_id, happened.RemainTimeMs, happened.IsProceeding));
        else if (happened.State == eEVENT.Remove && AutoPlayManager.Instance.IsAutoQuest(happened.Row.Meta_id)) AutoPlayManager.Instance.StopAuto(bSave: false);
        base.OnChanged(happened);
    }
}
