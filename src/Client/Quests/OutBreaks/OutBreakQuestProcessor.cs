using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Presents an outbreak quest in which the player takes part. Its window stays on the game screen until the outbreak is over.</summary>
public sealed class OutBreakQuestProcessor : QuestProcessor
{
    const int ANOTHER = 23419;

    quest_data? m_pQuestMetaData;
    int m_nCurrentTreasureInstanceId;

    protected override void OnComing(QuestEvent happened)
    {
        if (happened.State != eEVENT.New) return;
        TakePart(happened.Row);
        WaitManager.Instance.OnRunWaitAction(nameof(OutBreakQuestProcessor), [static () => PlayerAttention.SeesZone],
            () => Say(happened.Row.Begin_dialog_group), bReplace: true);
    }

    /// <summary>
    /// Lets a player who has reconnected take part in the outbreak again, and clears the data about treasure chests when the outbreak is over for him.
    /// </summary>
    protected override void OnChanged(QuestEvent happened)
    {
        if (happened.State == eEVENT.Renew) TakePart(happened.Row);
        else if (happened.State is eEVENT.Remove or eEVENT.Leave) ResetTreasureData();
        base.OnChanged(happened);
        // Removes the icons above the outbreak's enemies.
        if (happened.State == eEVENT.Remove) MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }

    /// <summary>Presents nothing: an outbreak starts without a dialogue, since the fight is already going on.</summary>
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
        ResetTreasureData();
        QuestManager.Instance.IsOutBreakReturnPosition = false;
        base.OnResult(happened);
    }

    protected override void Update()
    {
        if (m_pQuestMetaData is null || UnitManager.Instance is not { } units) return;
        if (m_nCurrentTreasureInstanceId != 0 && units.GetUnit(m_nCurrentTreasureInstanceId) is null) m_nCurrentTreasureInstanceId = 0;
        if (m_nCurrentTreasureInstanceId == 0) FindTreasureUnit(units, m_pQuestMetaData.Objective_list1);
    }

    /// <summary>Finds the treasure chest that is in the zone now. The chests appear one after the other; each one after the first is announced.</summary>
    void FindTreasureUnit(UnitManager units, List<QuestObjective> chests)
    {
        for (int i = 0; i < chests.Count; i++)
        {
            if (units.GetUnitByUnitMetaID(chests[i].Objective_meta_id) is not { } chest) continue;
            if (i > 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ANOTHER));
            m_nCurrentTreasureInstanceId = chest.p_UnitData.InstantID;
            return;
        }
    }

    void ResetTreasureData() => (m_pQuestMetaData, m_nCurrentTreasureInstanceId) = (null, 0);

    void TakePart(quest_data row)
    {
        m_pQuestMetaData = row is { Objective_type1: QuestCategory_e.TreasureBox, Objective_list1: not null } ? row : null;
        UIManager.Instance?.Open(eUI_TYPE.QuestOutBreak);
        MessageSender.Instance.QuestOutBreakEnd();
        MessageSender.Instance.GameUpdateQuestUnitStatusBar();
    }
}
