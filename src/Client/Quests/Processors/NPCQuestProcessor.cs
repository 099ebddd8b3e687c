using Ardo.Auto;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Errands of people, and those that come again each day.</summary>
public sealed class NPCQuestProcessor : QuestProcessor
{
    const int ACCEPTED = 52593;
    const string ACCEPT = "bundle/sound/ui/ui_ai_mode_new_challenger";
    const float VOLUME = 0.6f;

    /// <summary>A player who is farther from the person than this, in metres, has gone away.</summary>
    const float EAR_SHOT = 5;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State != eEVENT.New) return;
        // Somebody speaks now, and the bag would lie over him.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Inventory) == true) UIManager.Instance.UICloseAllMenu();
        SoundManager.Instance?.PlayUISound(ACCEPT, VOLUME);
        if (!IsToldFirst(happened.Row)) Notice(ACCEPTED);
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>A talk would hide the notice halfway, and the player would read it again afterwards.</summary>
    protected override IEnumerator coUpdateNew(QuestEvent happened)
    {
        yield return base.coUpdateNew(happened);
        if (IsToldFirst(happened.Row)) Notice(ACCEPTED);
    }

    static bool IsToldFirst(quest_data row) => QuestData.GetDialogInfo(row.Begin_dialog_group).Count > 0;

    /// <summary>Now he speaks: whoever follows his quests listens, and not before.</summary>
    protected override IEnumerator coUpdateReward(Data.Quest.RewardInfo reward, quest_data row)
    {
        if (AutoPlayManager.Instance.IsAutoType(eAUTO_TYPE.Quest)) AutoPlayManager.Instance.StopToListen();
        yield return base.coUpdateReward(reward, row);
        // A routine of its own: what comes next needn't wait until the player has seen the reward.
        if (row is { Reward_warp: false, Objective_type1: QuestCategory_e.Meeting }) StartRoutine(coTalkOn(row));
    }

    /// <summary>An errand that ends with a talk leads on to what that person has to say and to offer, unless the player has turned to something else.</summary>
    static IEnumerator coTalkOn(quest_data row)
    {
        while (UIManager.Instance?.IsOpenUI(eUI_TYPE.QuestReward) == true) yield return null;
        if (AutoPlayManager.Instance.IsAutoQuest() || IsBusy() || Quests.HasPendingDialog()
            || UnitManager.Instance is not { PC: { } pc } units || units.GetUnitByUnitMetaID(row.Objective_meta_id1) is not { } person
            || WalkPath.Distance(pc.p_Transform.Position, person.p_Transform.Position) > EAR_SHOT) yield break;
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(person));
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
