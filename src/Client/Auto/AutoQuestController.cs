using Ardo.Data;
using Ardo.Quests;
using Ardo.World;
using ardo_define;
using quest_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Completes the objectives of a quest, in any zone.</summary>
public sealed partial class AutoQuestController : AutoBaseController
{
    const float ARRIVED = 1;

    /// <summary>The current objective.</summary>
    Quest.StateInfo? m_pStateInfo;
    int[] m_questTargetList = [];

    Vector3 m_vGoalLocation;

    /// <summary>The place to which the character walks for an objective that the player completes by hand. The radius is in W.</summary>
    Vector4 m_vSetOut;

    int m_nAutoQuestMetaId, m_nViaQuestMetaId, m_nTries;

    public override Vector3 GetGoalPosition => m_vGoalLocation;

    Quest.QuestElement? Followed => DataManager.Instance.Access<Quest>().GetQuestInfo(m_nAutoQuestMetaId);

    /// <summary>Selects an object that the player has touched as the target, unless it is destroyed.</summary>
    public static void SetPropTarget(UnitController pUnit)
    {
        if (!pUnit.p_UnitState.IsDead()) UnitManager.Instance?.PC?.p_TargetProcessor.SetTarget(pUnit, 0);
    }

    /// <summary>Selects one of the quest's targets, or another monster if none of them is near.</summary>
    public override void FindTarget(PCController pc)
    {
        if (!Targets.Find(pc, m_questTargetList)) Targets.Find(pc);
    }

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        (m_nAutoQuestMetaId, m_nViaQuestMetaId) = pAutoData is QuestControllerData data ? (data.QuestMetaID, data.ViaQuestMetaID) : default;
        (m_pStateInfo, m_questTargetList, m_bFetches) = (null, [], false);
        m_haunts.Clear();
        pc.p_TargetProcessor.ClearTarget();
        return Followed is not null && Work(pc);
    }

    protected override bool OnUpdate(PCController pc) => Listen(pc) || Defend(pc) || (HasRoom() && Work(pc));

    protected override void OnEnd() => (m_nAutoQuestMetaId, m_pStateInfo, m_vGoalLocation) = (0, null, default);

    /// <summary>Decides what to do next for the quest. Returns false if the quest is over, or can't be continued automatically.</summary>
    bool Work(PCController pc)
    {
        if (Followed is not { WaitLevelUp: false, MetaData: { } row } quest) return false;
        // The reward is given at another place. AutoPlayManager leads the character there.
        if (AutoPlayManager.IsRewardToFetch(quest.MetaId)) return true;
        if (QuestManager.GoalZoneOf(quest) is not 0 and var zone && zone != World.ZoneMetaID)
            return ProcessWarp(zone, QuestManager.GoalOf(quest).AsVector3());
        if (quest.Fail) return TryAgain(pc, row);
        if (m_nViaQuestMetaId != 0) return Visit(pc);
        // All objectives are completed, but the server hasn't confirmed the quest yet.
        if (QuestAims.GetPossibleState(quest) is not { } state) return true;
        if (state != m_pStateInfo) Take(pc, state);
        return s_dicQuestCategory.TryGetValue(state.Category, out Func<AutoQuestController, PCController, Quest.StateInfo, bool>? work)
            && work(this, pc, state);
    }

    /// <summary>
    /// Walks to the place where a failed quest can be restarted. On entering the place, the game asks whether to restart the quest. If the character is already
    /// there, the question is opened here. Quests that can't be restarted there are left to the player.
    /// </summary>
    bool TryAgain(PCController pc, quest_data row)
    {
        Vector4 place = QuestManager.GetRetryPosition(row);
        if (!GoTo(pc, place)) return false;
        if (WalkPath.Distance(pc.p_Transform.Position, place.AsVector3()) > Math.Max(ARRIVED, place.W / 2)) return true;
        if (row.Retry_type == RetryType_e.Retry_and_popup) QuestManager.OpenQuestRunAsk(row);
        return row.Retry_type != 0;
    }

    void Take(PCController pc, Quest.StateInfo state)
    {
        (m_pStateInfo, m_nTries, m_vSetOut) = (state, 0, default);
        m_questTargetList = [.. QuestAims.KindsOf(state), .. QuestAims.SpawnedFor(m_nAutoQuestMetaId)];
        m_haunts.Clear();
        pc.p_TargetProcessor.ClearTarget();
        if (state.Category is QuestCategory_e.Meeting or QuestCategory_e.Active
            && MetaTable.Instance.Get<unit_data>(m_questTargetList.FirstOrDefault())?.UnitType is not (UnitType_e.Npc or UnitType_e.Gimmick))
            Debug.LogWarning($"quest {m_nAutoQuestMetaId}: unit {state.ObjectMetaId} is neither an NPC nor an object");
    }

    /// <summary>Walks to the place of another quest first, because it is on the way to the followed quest.</summary>
    bool Visit(PCController pc)
    {
        Vector4 place = QuestManager.GetQuestPosition(m_nViaQuestMetaId);
        if (place != default && WalkPath.Distance(pc.p_Transform.Position, place.AsVector3()) > Math.Max(ARRIVED, place.W) && GoTo(pc, place)) return true;
        // Marks the other quest as visited, so that the character isn't led there again.
        if (!QuestManager.IsProgress(m_nViaQuestMetaId)) QuestManager.Instance.SkipQuest(m_nViaQuestMetaId);
        m_nViaQuestMetaId = 0;
        return true;
    }

    /// <summary>Walks to a place whose radius is in W.</summary>
    bool GoTo(PCController pc, Vector4 place, bool ride = true) => place != default && GoTo(pc, place.AsVector3(), Math.Max(ARRIVED, place.W / 2), ride);

    bool GoTo(PCController pc, Vector3 place, float radius, bool ride = true)
    {
        m_vGoalLocation = place;
        return SetMoveState(pc, place, radius, ride);
    }
}
