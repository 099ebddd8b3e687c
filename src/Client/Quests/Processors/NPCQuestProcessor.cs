using Ardo.Auto;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Errands of people, and those that come again each day.</summary>
public sealed class NPCQuestProcessor : QuestProcessor
{
    const int ACCEPTED = 52593;
    const string ACCEPT = "bundle/sound/ui/ui_ai_mode_new_challenger";
    const float VOLUME = 0.6f;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State != eEVENT.New) return;
        // Somebody speaks now, and the bag would lie over him.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Inventory) == true) UIManager.Instance.UICloseAllMenu();
        SoundManager.Instance?.PlayUISound(ACCEPT, VOLUME);
        Notice(ACCEPTED);
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Now he speaks: whoever follows his quests listens, and not before.</summary>
    protected override IEnumerator coUpdateReward(Data.Quest.RewardInfo reward, quest_meta.quest_data row)
    {
        if (AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Quest)) AutoPlayManager.Instance.StopToListen();
        return base.coUpdateReward(reward, row);
    }

    /// <summary>Whoever has been helped may have more to ask for.</summary>
    protected override void OnResult(QuestEvent happened)
    {
        base.OnResult(happened);
        QuestHandler.AddNpcQuestProvideData(happened.Row);
        MessageSender.Instance.QuestGameBoardRefresh();
    }

    /// <summary>What went wrong is taken again from whoever asks for it.</summary>
    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Refresh && QuestData.GetQuestInfo(happened.Row.Meta_id) is null or { Fail: true }) Quests.Withdraw(happened.Row);
        base.OnChanged(happened);
    }
}
