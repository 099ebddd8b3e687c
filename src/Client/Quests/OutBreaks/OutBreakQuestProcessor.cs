using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The player takes part in what has broken out: its window stays beside the fight until it is over.</summary>
public sealed class OutBreakQuestProcessor : QuestProcessor
{
    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State != eEVENT.New) return;
        TakePart();
        WaitManager.Instance.OnRunWaitAction(nameof(OutBreakQuestProcessor), [static () => UIManager.Instance?.IsOpenUI(eUI_TYPE.FadeScreen) != true], () => Say(happened.Row.Begin_dialog_group), bReplace: true);
    }

    /// <summary>Whoever comes back to it takes part as before.</summary>
    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Renew) TakePart();
        base.OnChanged(happened);
    }

    /// <summary>Nothing stands between the player and the fight.</summary>
    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield break;
    }

    protected override IEnumerator coUpdateReward(Data.Quest.RewardInfo reward, quest_meta.quest_data row)
    {
        yield break;
    }

    protected override void OnResult(QuestEvent happened)
    {
        MessageSender.Instance.QuestOutBreakStart(happened.Row.Meta_id);
        UIManager.Instance?.Close(eUI_TYPE.QuestOutBreak);
        MessageSender.Instance.QuestGameBoardRefresh();
        base.OnResult(happened);
    }

    static void TakePart()
    {
        UIManager.Instance?.Open(eUI_TYPE.QuestOutBreak);
        MessageSender.Instance.QuestOutBreakEnd();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }
}
