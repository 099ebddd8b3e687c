using ardo_define;
using Ardo.Data;
using Ardo.Quests;
using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

/// <summary>The parameters and the stack of objectives of the state machine. The topmost objective is the current one.</summary>
public sealed class AutoPlayControlData(IAutoControllerData pAutoData)
{
    /// <summary>Search range in metres for other monsters during a repeated fight: unlimited in practice.</summary>
    const float EVERYWHERE = 1000;

    readonly List<AutoObjective> m_listObjective = [];
    readonly AutoHuntingGrounds m_haunts = new();

    Quest.StateInfo? m_pStateInfo;
    int m_nTalks;

    /// <summary>The zone of the destination; 0 for the current one.</summary>
    public int m_zoneMetaID => pAutoData switch
    {
        IWalkData walk => walk.GoalZone,
        RepeatBattleControllerData fight => fight.ZoneMetaId,
        ApproachContollerData { TargetObject: null } approach => approach.zoneMetaId,
        QuestControllerData quest when QuestOf(quest) is { } held => QuestManager.GoalZoneOf(held),
        _ => 0,
    };

    /// <summary>Whether the character goes to the NPC Maribel. The talk waits while other windows are open, because her window can't open above them.</summary>
    public bool IsForMaribel => pAutoData is ApproachContollerData { eApproachType: not eAPPROACH_TYPE.Normal };

    public Vector3 m_vGoalPosition { get; private set; }

    /// <summary>Ids (unit_data) of the units that the current activity is to fight, talk to or use; empty for any monster.</summary>
    public int[] m_listTarget { get; private set; } = [];

    /// <summary>Whether the target units are monsters to fight, not NPCs to talk to or gimmicks to use.</summary>
    public bool IsHunt => m_listTarget is [] || MetaTable.Instance.Get<unit_data>(m_listTarget[0])?.UnitType is not (UnitType_e.Npc or UnitType_e.Gimmick);

    /// <summary>Puts the first objectives on the stack. Returns false if there is nothing to do.</summary>
    public bool SetMainObjective(PCController pc)
    {
        m_listObjective.Clear();
        switch (pAutoData)
        {
            case IWalkData walk:
                if (AutoMoveController.Foothold(pc, walk.GoalPosition) is not var (place, reach)) return AutoBaseController.ShowNoPathMessage();
                AddObjective(new(eAutoObjective.Move) { m_vTargetPosition = m_vGoalPosition = place, m_radius = reach });
                return true;
            case BattleControllerData:
                AddObjective(new(eAutoObjective.KillThemAll) { m_eSearch = eAutoSearchOption.Enemy, m_bInfinity = true });
                return AutoBattleController.HasFoes();
            case DungeonControllerData:
                AddObjective(new(eAutoObjective.Move) { m_eSearch = eAutoSearchOption.Both, m_bInfinity = true });
                return true;
            case RepeatBattleControllerData fight:
                (m_vGoalPosition, m_listTarget) = (fight.GoalPosition, [fight.TargetMetaId]);
                AddObjective(new(eAutoObjective.Wait)
                {
                    m_eSearch = eAutoSearchOption.Enemy, m_SearchRange = EVERYWHERE, m_vTargetPosition = fight.GoalPosition,
                    m_radius = Math.Max(1, fight.Radius), m_bInfinity = true,
                });
                return fight.GoalPosition != default;
            case ApproachContollerData { TargetObject: { } unit }:
                AddObjective(new(eAutoObjective.Interact) { m_targetUnitObj = unit });
                return unit is not GimmickController gimmick || AutoApproachController.CanUse(gimmick);
            case ApproachContollerData approach:
                m_listTarget = [approach.targetUnitId];
                AddObjective(new(eAutoObjective.Move) { m_eSearch = eAutoSearchOption.Both, m_bInfinity = true });
                return approach.targetUnitId > 0;
            case QuestControllerData quest:
                AddObjective(new(eAutoObjective.Wait) { m_bInfinity = true });
                if (!UpdateQuest(pc)) return false;
                Vector4 via = QuestManager.GetQuestPosition(quest.ViaQuestMetaID);
                if (via != default) AddObjective(new(eAutoObjective.Move)
                {
                    m_vTargetPosition = via.AsVector3(), m_radius = Math.Max(1, via.W), m_nViaQuest = quest.ViaQuestMetaID,
                });
                return true;
            default:
                return false;
        }
    }

    /// <summary>Updates the stack when the quest has a new objective. Returns false if the quest is over, or can't be continued automatically.</summary>
    public bool UpdateQuest(PCController pc)
    {
        if (pAutoData is not QuestControllerData data) return true;
        if (QuestOf(data) is not { WaitLevelUp: false, MetaData: { } row } quest) return false;
        // The state is null when no objective is left: the quest is completed, but the server hasn't confirmed that yet.
        Quest.StateInfo? state = QuestAims.GetPossibleState(quest);
        if (state is not null) m_listTarget = QuestAims.WantedNow(quest, state);
        if (state == m_pStateInfo) return true;
        pc.p_TargetProcessor.ClearTarget();
        (m_pStateInfo, m_nTalks) = (state, 0);
        m_haunts.Clear();
        m_listObjective.RemoveRange(1, m_listObjective.Count - 1);
        if (state is null) return true;
        Debug.Log($"SetQuestObjective : {state.Category}");
        Vector4 place = QuestManager.GetAutoQuestLocation(quest.MetaId);
        m_vGoalPosition = place.AsVector3();
        AddObjective(SetQuestObjective(quest.Fail ? QuestCategory_e.Move : state.Category) with { m_radius = Math.Max(1, place.W / 2), m_bInfinity = true });
        return AutoQuestController.CanPursue(state.Category);
    }

    /// <summary>Whether the player has to complete the current objective by hand.</summary>
    public bool IsHandwork => m_pStateInfo is { } state && AutoQuestController.IsHandwork(state.Category);

    public void AddObjective(AutoObjective newObjective)
    {
        m_listObjective.Add(newObjective);
        Debug.Log($"Add Objective : {newObjective.m_eObjective}, {m_listObjective.Count}");
    }

    /// <summary>Returns the topmost objective; null if everything is done.</summary>
    public AutoObjective? GetCurrentObjective() => m_listObjective.LastOrDefault();

    /// <summary>Removes the topmost objective, unless it is to be repeated.</summary>
    public void CompleteObjective()
    {
        if (GetCurrentObjective() is not { } done) return;
        Debug.Log($"{(done.m_bInfinity ? "Not " : "")}CompleteObjective : {done.m_eObjective}, {m_listObjective.Count}");
        if (done.m_bInfinity) return;
        m_listObjective.RemoveAt(m_listObjective.Count - 1);
        // Marks the other quest as visited, so that the character isn't led there again.
        if (done.m_nViaQuest != 0 && !QuestManager.IsProgress(done.m_nViaQuest)) QuestManager.Instance.SkipQuest(done.m_nViaQuest);
    }

    /// <summary>Returns the position for an objective, and the distance at which the character may stop; null if no position is known.</summary>
    public (Vector3 Place, float Radius)? GetDestination(PCController pc, AutoObjective objective)
    {
        if (objective.m_vTargetPosition != default) return (objective.m_vTargetPosition, objective.m_radius);
        return objective.m_eSearch == eAutoSearchOption.None ? null : m_haunts.Next(pc.p_Transform.Position, m_listTarget);
    }

    /// <summary>Returns the action for a unit; null if an NPC has been talked to too often without an effect.</summary>
    public AutoBaseAction? GetAction(UnitController unit)
    {
        if (unit.p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc && ++m_nTalks > AutoQuestController.MOST_TALKS) return null;
        return m_pStateInfo is { Category: QuestCategory_e.Gesture } state ? new AutoActionGesture(unit, state) : new AutoActionInterAction(unit);
    }

    /// <summary>
    /// Returns whether the task was only to walk to a unit. After a talk with the NPC Maribel, also accepts the quest that the character went there for.
    /// </summary>
    public bool EndApproach(bool bUsed)
    {
        if (pAutoData is not ApproachContollerData approach) return false;
        if (bUsed) AutoApproachController.AcceptQuest(approach);
        return true;
    }

    static Quest.QuestElement? QuestOf(QuestControllerData data) => DataManager.Instance.Access<Quest>().GetQuestInfo(data.QuestMetaID);

    AutoObjective SetQuestObjective(QuestCategory_e category) => category switch
    {
        QuestCategory_e.Move or QuestCategory_e.Fishing or QuestCategory_e.Cultivation => new(eAutoObjective.Wait) { m_vTargetPosition = m_vGoalPosition },
        QuestCategory_e.With => new(eAutoObjective.Wait) { m_vTargetPosition = m_vGoalPosition, m_bOnFoot = true },
        QuestCategory_e.Protect or QuestCategory_e.Survival => new(eAutoObjective.Wait)
        {
            m_vTargetPosition = m_vGoalPosition, m_eSearch = eAutoSearchOption.Enemy, m_SearchRange = AutoTargets.SEARCH_DISTANCE,
        },
        QuestCategory_e.Guardian => new(eAutoObjective.Follow) { m_vTargetPosition = m_vGoalPosition, m_bOnFoot = true },
        _ => new(eAutoObjective.Move) { m_eSearch = eAutoSearchOption.Both },
    };
}
