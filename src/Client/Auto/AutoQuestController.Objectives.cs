using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.World;
using ardo_define;
using unit_meta;

namespace Ardo.Auto;

// The methods that pursue each category of quest objectives.
public sealed partial class AutoQuestController
{
    /// <summary>
    /// Maximum number of times that the character talks to an NPC for one objective. Without a limit, it would talk forever to an NPC who has nothing more to
    /// say.
    /// </summary>
    internal const int MOST_TALKS = 4;

    /// <summary>Distance in metres to a spawn point at which the character stops, because it sees units that appear there.</summary>
    const float SEARCH_RADIUS = 3;

    /// <summary>Distance in metres from the goal of an escort within which the character helps its companion.</summary>
    const float AT_GOAL = 2;

    /// <summary>
    /// The method that pursues the objectives of each category. Objectives of missing categories are completed in windows or in other parts of the game.
    /// </summary>
    static readonly Dictionary<QuestCategory_e, Func<AutoQuestController, PCController, Quest.StateInfo, bool>> s_dicQuestCategory = new()
    {
        [QuestCategory_e.Hunt] = UpdateQuestTargets,
        [QuestCategory_e.Collect] = UpdateQuestTargets,
        [QuestCategory_e.Meeting] = UpdateQuestTargets,
        [QuestCategory_e.Active] = UpdateQuestTargets,
        [QuestCategory_e.Damage] = UpdateQuestTargets,
        [QuestCategory_e.HuntGroup] = UpdateQuestTargets,
        [QuestCategory_e.ActiveStack] = UpdateQuestTargets,
        [QuestCategory_e.MultipleActive] = UpdateQuestTargets,
        [QuestCategory_e.TreasureBox] = UpdateQuestTargets,
        [QuestCategory_e.MoveAndHunt] = UpdateQuestTargets,
        [QuestCategory_e.Sampling] = UpdateQuestTargets,
        [QuestCategory_e.Mining] = UpdateQuestTargets,
        [QuestCategory_e.Protect] = UpdateQuestProtect,
        [QuestCategory_e.Survival] = UpdateQuestProtect,
        [QuestCategory_e.Move] = UpdateQuestMove,
        [QuestCategory_e.With] = UpdateQuestMove,
        [QuestCategory_e.Fishing] = UpdateQuestMove,
        [QuestCategory_e.Cultivation] = UpdateQuestMove,
        [QuestCategory_e.Guardian] = UpdateQuestGuardianMove,
        [QuestCategory_e.Gesture] = UpdateQuestGesture,
        [QuestCategory_e.Give] = UpdateQuestGive,
    };

    /// <summary>
    /// LEFT_BEHIND: distance in metres from which a companion doesn't follow any more. TOGETHER: distance within which the companion follows again.
    /// </summary>
    const float LEFT_BEHIND = 30, TOGETHER = 4;

    readonly AutoHuntingGrounds m_haunts = new();

    /// <summary>Whether the character is on its way back to its companion.</summary>
    bool m_bFetches;

    /// <summary>Whether the character can complete objectives of this category automatically.</summary>
    public static bool IsAbleTo(QuestCategory_e category) => CanPursue(category) && !IsHandwork(category);

    /// <summary>Whether the character can at least walk to the right place for objectives of this category.</summary>
    internal static bool CanPursue(QuestCategory_e category) => s_dicQuestCategory.ContainsKey(category);

    /// <summary>Whether the player has to complete the objective by hand. The character only walks to the right place.</summary>
    internal static bool IsHandwork(QuestCategory_e category) => category is QuestCategory_e.Fishing or QuestCategory_e.Cultivation;

    /// <summary>Fights, uses or talks to the units of the objective.</summary>
    static bool UpdateQuestTargets(AutoQuestController quest, PCController pc, Quest.StateInfo state) => quest.Pursue(pc, quest.m_questTargetList);

    /// <summary>Guards a position or an NPC. If the quest names attackers, only those are fought.</summary>
    static bool UpdateQuestProtect(AutoQuestController quest, PCController pc, Quest.StateInfo state)
    {
        Vector4 post = QuestManager.GetAutoQuestLocation(quest.m_nAutoQuestMetaId);
        return quest.FightAt(pc, post, state.CollectTargetList.Count > 0 ? quest.m_questTargetList : null) || quest.GoTo(pc, post);
    }

    /// <summary>Walks to the position of the objective. With a companion the character doesn't use its vehicle.</summary>
    static bool UpdateQuestMove(AutoQuestController quest, PCController pc, Quest.StateInfo state)
    {
        if (IsHandwork(state.Category)) return quest.GoToManualTask(pc, state.Category == QuestCategory_e.Fishing);
        Vector4 goal = QuestManager.GetAutoQuestLocation(quest.m_nAutoQuestMetaId);
        if (state.Category != QuestCategory_e.With) return quest.GoTo(pc, goal);
        if (WalkPath.Distance(pc.p_Transform.Position, goal.AsVector3()) <= AT_GOAL && pc.WithNpcController is { } companion && IsFighting(companion)
            && quest.Fight(pc)) return true;
        return quest.FetchCompanion(pc) || quest.GoTo(pc, goal, ride: false);
    }

    static bool IsFighting(UnitController companion) => companion.p_UnitState.IsHitedState(bGuard: true) || companion.p_UnitState.IsSkill();

    /// <summary>
    /// Walks back to a companion who was left behind or is dead, and waits beside a dead one until he is revived. Returns false if the companion is close
    /// enough.
    /// </summary>
    bool FetchCompanion(PCController pc)
    {
        Vector3 place = QuestManager.Instance.GetNpcPosition();
        bool isDead = (pc.WithNpcController ?? pc.MoveNpcController)?.p_UnitState.IsDead() == true;
        m_bFetches = place != default && (isDead || WalkPath.Distance(pc.p_Transform.Position, place) > (m_bFetches ? TOGETHER : LEFT_BEHIND));
        return m_bFetches && GoTo(pc, place, TOGETHER / 2, ride: false);
    }

    /// <summary>
    /// Walks to a place where the player has to do something by hand, such as fishing, and ends automatic play there. The place is chosen only once, because
    /// the nearest one may change on a winding path. For fishing, the shore is close enough.
    /// </summary>
    bool GoToManualTask(PCController pc, bool isWater)
    {
        if (m_vSetOut == default) m_vSetOut = QuestManager.GetAutoQuestLocation(m_nAutoQuestMetaId);
        bool there = (isWater && Ardo.World.FishingManager.Instance?.p_IsEnterFishing == true)
            || (m_vSetOut != default && WalkPath.Distance(pc.p_Transform.Position, m_vSetOut.AsVector3()) <= Math.Max(ARRIVED, m_vSetOut.W / 2));
        if (!there) return GoTo(pc, m_vSetOut);
        AutoPlayManager.Instance.LeaveToPlayer();
        return true;
    }

    static bool UpdateQuestGuardianMove(AutoQuestController quest, PCController pc, Quest.StateInfo state)
    {
        if (pc.MoveNpcController is not { } guarded)
            return QuestManager.Instance.GetNpcPosition() is var last && last != default ? quest.GoTo(pc, last, ARRIVED, ride: false)
                : quest.GoTo(pc, QuestManager.GetAutoQuestLocation(quest.m_nAutoQuestMetaId), ride: false);
        if (guarded.p_UnitState.IsDead()) return quest.FetchCompanion(pc);
        if (IsFighting(guarded)) return quest.Fight(pc) || true;
        if (quest.Actions.IsFree) quest.Actions.ChangeAction(new AutoActionFollowGuardian());
        return true;
    }

    static bool UpdateQuestGesture(AutoQuestController quest, PCController pc, Quest.StateInfo state)
    {
        if (quest.Actions.IsAction(eACTION.InterAction)) return true;
        if (UnitManager.Instance?.GetUnitByUnitMetaID(state.ObjectMetaId) is not { } unit) return quest.Search(pc, quest.m_questTargetList);
        quest.Actions.ChangeAction(new AutoActionGesture(unit, state));
        return true;
    }

    /// <summary>Obtains all items first, then delivers them.</summary>
    static bool UpdateQuestGive(AutoQuestController quest, PCController pc, Quest.StateInfo state) =>
        quest.Pursue(pc, QuestAims.WantedNow(quest.Followed!, state));

    bool Pursue(PCController pc, int[] kinds) => MetaTable.Instance.Get<unit_data>(kinds.FirstOrDefault())?.UnitType switch
    {
        UnitType_e.Npc => Talk(pc, kinds),
        UnitType_e.Gimmick when QuestAims.IsWater(kinds[0]) => GoToManualTask(pc, isWater: true),
        UnitType_e.Gimmick => Use(pc, kinds),
        _ => Fight(pc, kinds) || Search(pc, kinds),
    };

    bool Talk(PCController pc, int[] kinds)
    {
        if (Actions.IsAction(eACTION.InterAction)) return true;
        if (UnitManager.Instance?.GetUnitByUnitMetaID(kinds[0]) is not { } unit) return Search(pc, kinds);
        Actions.ChangeAction(new AutoActionInterAction(unit, ride: true));
        m_vGoalLocation = unit.p_Transform.Position;
        return ++m_nTries <= MOST_TALKS;
    }

    bool Use(PCController pc, int[] kinds)
    {
        if (Actions.IsAction(eACTION.InterAction)) return true;
        if (QuestAims.KeyFirst(kinds) is var first && first != kinds) return Pursue(pc, first);
        Vector3 here = pc.p_Transform.Position;
        GimmickController? next = UnitManager.Instance?.Units.OfType<GimmickController>()
            .Where(unit => kinds.Contains(unit.p_UnitData.UnitMetaData.Meta_id) && IsInArea(unit.p_Transform.Position) && AutoApproachController.CanUse(unit))
            .MinBy(unit => Vector3.DistanceSquared(unit.p_Transform.Position, here));
        if (next is null) return Search(pc, kinds);
        Actions.ChangeAction(new AutoActionInterAction(next, ride: true));
        m_vGoalLocation = next.p_Transform.Position;
        return true;
    }

    /// <summary>
    /// Whether the inventory has room for the next item of the quest: a key, or something to deliver. If not, delays the quest, because the item would be sent
    /// by mail, and the character would fetch it again and again.
    /// </summary>
    bool HasRoom()
    {
        if (!InventoryManager.Instance.IsInventoryFull() || Followed is not { } quest || QuestAims.GetPossibleState(quest) is not { } state) return true;
        int item = QuestAims.MissingItem(quest, state);
        if (item == 0 || ItemManager.GetItemTotalCount(item) > 0) return true;
        AutoPlayManager.Instance.DelayUntilRoom(quest.MetaId);
        return false;
    }

    /// <summary>Walks from spawn point to spawn point until a unit of these kinds is found. Returns false if there are none in this zone.</summary>
    bool Search(PCController pc, int[] kinds)
    {
        if (!Actions.IsFree) return true;
        // Units that spawn for the quest appear only when the character is at the quest's place.
        if (m_haunts.Next(pc.p_Transform.Position, kinds) is not var (place, radius))
            return QuestAims.SpawnedFor(m_nAutoQuestMetaId).Any() && GoTo(pc, QuestManager.GetQuestPosition(m_nAutoQuestMetaId).AsVector3(), SEARCH_RADIUS);
        // If somebody else has gathered everything in the area of a local quest, the character waits at the quest's place until it grows again.
        if (MetaTable.Instance.Get<unit_data>(kinds.FirstOrDefault())?.UnitType == UnitType_e.Gimmick && !IsInArea(place))
            return GoTo(pc, QuestManager.GetQuestPosition(m_nAutoQuestMetaId).AsVector3(), SEARCH_RADIUS);
        return GoTo(pc, place, Math.Min(radius, SEARCH_RADIUS));
    }

    /// <summary>Whether the character can go to a position without leaving the area of a local quest, outside which the quest fails.</summary>
    bool IsInArea(Vector3 place) => Followed is not { QuestType: QuestType_e.Local }
        || QuestManager.GetQuestPosition(m_nAutoQuestMetaId) is not { W: > 0 } area
        || WalkPath.Distance(place, area.AsVector3()) <= Wire.QuestLimits.LocalArea;
}
