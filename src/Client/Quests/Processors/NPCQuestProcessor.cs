using Ardo.Auto;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Presents NPC quests and daily quests.</summary>
public sealed class NPCQuestProcessor : QuestProcessor
{
    const int ACCEPTED = 52593, ACCEPTED_TODAY = 21860;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State != eEVENT.New) return;
        // The quest begins with a dialogue, which an open inventory would cover.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Inventory) == true) UIManager.Instance.UICloseAllMenu();
        PlayAcceptSound();
        if (!IsToldFirst(happened.Row)) Announce(happened.Row);
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Shows the notice about the new quest after the opening dialogue, because the dialogue would interrupt the notice.</summary>
    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield return base.coUpdateNew(happened);
        if (IsToldFirst(happened.Row)) Announce(happened.Row);
        // Opens the NPC's conversation again if he has another quest that the player can accept.
        if (happened.Row is { Type: QuestType_e.Npc, Unit_meta_id: var giver } && !QuestManager.IsFull(QuestType_e.Npc)
            && QuestHandler.IsNpcQuestUnitAcceptAble(giver)) StartRoutine(coTalkOn(giver));
    }

    static void Announce(quest_data row) => InGameNoticeUI.ShowNotice(new()
    {
        NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game,
        Notice1 = row.Type == QuestType_e.DailyRandom ? LocalizeText.Translation(ACCEPTED_TODAY, row.Meta_name ?? "") : LocalizeText.Translation(ACCEPTED),
        // The quest may be complete before the notice has its turn, for example if the player had everything with him.
        IsOver = () => QuestManager.IsReward(row.Meta_id) || QuestManager.IsComplete(row.Meta_id),
    });

    static bool IsToldFirst(quest_data row) => QuestData.GetDialogInfo(row.Begin_dialog_group).Count > 0;

    /// <summary>Stops auto-play before the closing dialogue begins.</summary>
    protected override IEnumerator coUpdateReward(Data.Quest.RewardInfo reward, quest_data row)
    {
        if (AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Quest)) AutoPlayManager.Instance.StopToListen();
        yield return base.coUpdateReward(reward, row);
        // Runs as a separate routine, so that the next event doesn't wait until the player has closed the reward window.
        if (row is { Reward_warp: false, Objective_type1: QuestCategory_e.Meeting }) StartRoutine(coTalkOn(row.Objective_meta_id1));
    }

    /// <summary>Adds the quest to the NPC's offers again, unless it is complete.</summary>
    protected override void OnResult(QuestEvent happened)
    {
        base.OnResult(happened);
        QuestHandler.AddNpcQuestProvideData(happened.Row);
        MessageSender.Instance.QuestGameBoardRefresh();
    }

    /// <summary>Removes a failed quest from the active quests, since the player has to accept it again.</summary>
    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Refresh && QuestData.GetQuestInfo(happened.Row.Meta_id) is null or { Fail: true }) Quests.Withdraw(happened.Row);
        base.OnChanged(happened);
    }
}
