using Ardo.Data;
using Ardo.Quests;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to where a quest goes on, from zone to zone.</summary>
public sealed class AutoQuestController : AutoMoveController
{
    int m_nAutoQuestMetaId;

    /// <summary>The player points at something that stands in the quest's way.</summary>
    public static void SetPropTarget(UnitController pUnit)
    {
        if (!pUnit.p_UnitState.IsDead()) UnitManager.Instance?.PC?.p_TargetProcessor.SetTarget(pUnit, 0);
    }

    /// <summary>Aims at those whom the quest is about before all others.</summary>
    public void FindTarget(TargetProcessor targets)
    {
        if (Followed is { } quest)
            foreach (Quest.StateInfo state in quest.StateCollect)
                if (!targets.IsTarget()) targets.FindTarget(state.ObjectMetaId, 0);
        if (!targets.IsTarget()) targets.FindTarget(0, 0);
    }

    Quest.QuestElement? Followed => DataManager.Instance.Access<Quest>().GetQuestInfo(m_nAutoQuestMetaId);

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_nAutoQuestMetaId = ((QuestControllerData)pAutoData).QuestMetaID;
        if (Followed is not { } quest) return false;
        return SetMoveState(pc, PlaceOf(QuestHandler.GetQuestPosition(quest.MetaId)), quest.ZoneMetaId, eAUTO_TYPE.Quest);
    }
}
