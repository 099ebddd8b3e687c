using Ardo.Data;
using Ardo.World;
using ardo_define;
using quest_meta;
using questextension_meta;

namespace Ardo.Quests;

// Queries about the places and NPCs of the player's quests.
public sealed partial class QuestManager
{
    /// <summary>Whether the main quest currently takes place in an instance of the zone that only this player sees.</summary>
    public static bool IsPhaseQuest => IsPhase(Here);

    /// <summary>Whether the main quest takes place in a private instance of this zone, in which the player can do nothing else.</summary>
    public static bool IsPhase(int nZoneMetaId) =>
        Held.Any(quest => quest is { QuestType: QuestType_e.Main, IsAbleQuest: true, MetaData: { Use_phase: true } row } && row.Zone_meta_id == nZoneMetaId);

    /// <summary>Whether the player has to protect an NPC, or to survive, in this zone right now.</summary>
    /// <param name="nBut">A quest that is ignored.</param>
    public static bool IsDefending(int nBut) => DefendedQuest(nBut) is not null;

    /// <summary>Returns the quest for which the player has to protect an NPC, or to survive, in this zone right now; null for none.</summary>
    /// <param name="nBut">A quest that is ignored.</param>
    public static Quest.QuestElement? DefendedQuest(int nBut = 0) => Held.FirstOrDefault(quest =>
        quest is { StartQuest: true, IsAbleQuest: true, IsComplete: false } && quest.MetaId != nBut && quest.ZoneMetaId == Here
        && quest.MetaData is { Objective_type1: QuestCategory_e.Protect or QuestCategory_e.Survival } && quest.CalcRemainTime() > 0);

    static IEnumerable<Quest.QuestElement> Held => DataManager.Instance.Access<Quest>().GetInfoIter().OfType<Quest.QuestElement>();

    /// <summary>The last known position of the escorted NPC, and its zone.</summary>
    (int Zone, Vector3 Place) m_vNpcPosition;

    public void SetNpcPosition(Vector3 vPos) => m_vNpcPosition = (Here, vPos);

    /// <summary>Returns the last known position of the escorted NPC in this zone; zero if there is none.</summary>
    public Vector3 GetNpcPosition() => m_vNpcPosition.Zone == Here ? m_vNpcPosition.Place : default;

    /// <summary>Returns the meta id of the quest that has an objective of this category for the unit; 0 for none.</summary>
    public static int GetQuestMetaIdByUnit(int nUnitMetaId, QuestCategory_e eCategory) => Held
        .FirstOrDefault(quest => quest.StateCollect.Any(state => state.Category == eCategory && state.ObjectMetaId == nUnitMetaId))?.MetaId ?? 0;

    /// <summary>Returns the position of a quest, with the radius in W; zero if it is unknown. The arrow, the maps and auto-play all lead there.</summary>
    public static Vector4 GetQuestPosition(int nQuestMetaId) => Row(nQuestMetaId) is { } row ? GetQuestPosition(row) : default;

    /// <summary>
    /// Returns the position of a quest, with the radius in W, also for one that hasn't been started; zero if it is unknown. If the table names no position, it
    /// is where the quest was offered or where its units are.
    /// </summary>
    public static Vector4 GetQuestPosition(quest_data row)
    {
        if (GuideOf(row) is var place && place != default) return place;
        Quest.QuestElement? quest = DataManager.Instance.Access<Quest>().GetQuestInfo(row.Meta_id);
        if (quest?.GuideCollect is [{ GuidePosition: var guide }, ..] && guide != default) return guide;
        if (row.Zone_meta_id == Here && MapAttributeHandler.Instance is { } map
            && map.GetTryGuidePosition(MapAttributeInfo.eGUIDE_TYPE.Quest, row.Meta_id, out Vector4 point)) return point;
        // Objectives that are complete come last.
        IReadOnlyList<Quest.StateInfo> states = quest?.StateCollect ?? QuestHandler.GetQuestStateList(row);
        return states.OrderBy(state => state.Count >= Math.Max(1, state.ObjectCount))
            .Select(state => QuestHandler.NearestOf(row.Zone_meta_id, quest is null ? QuestAims.KindsOf(state) : QuestAims.WantedNow(quest, state)))
            .Append(DataManager.Instance.Access<Data.World>().GetZoneTriggerDataWithQuestID(row.Zone_meta_id, row.Meta_id)?.Position ?? default)
            .FirstOrDefault(found => found != default);
    }

    /// <summary>Returns the zone to which a quest leads. A failed quest is restarted where the previous quest ended.</summary>
    public static int GoalZoneOf(Quest.QuestElement quest) =>
        quest is { Fail: true, MetaData: { } row } && Row(row.Quest_meta_prior) is { } prior ? prior.Zone_meta_id : quest.ZoneMetaId;

    /// <summary>Returns where a quest leads in that zone, with the radius in W; zero if it is unknown.</summary>
    public static Vector4 GoalOf(Quest.QuestElement quest) =>
        quest.MetaData is not { } row ? default : quest.Fail ? GetRetryPosition(row) : GetQuestPosition(row);

    /// <summary>Returns where auto-play has to go for a quest: to its goal, or to the gate that leads to its zone.</summary>
    public static Vector4 GetAutoQuestLocation(int nQuestMetaId)
    {
        if (DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaId) is not { } quest) return GetQuestPosition(nQuestMetaId);
        if (QuestHandler.IsEnd(quest.MetaData)) return default;
        int zone = GoalZoneOf(quest);
        if (zone == 0 || zone == Here) return GoalOf(quest);
        return !quest.Fail && QuestFunc.GoesOnInWindow(quest) ? default : GateTo(zone);
    }

    /// <summary>Returns the position in the quest's extension row, with the radius in W; zero if the row has none, or only a radius.</summary>
    static Vector4 GuideOf(quest_data row) =>
        MetaTable.Instance.Get<questextension_data>(row.Questextension_meta_id)?.Position is { } at and not { X: 0, Y: 0, Z: 0 }
            ? new((float)at.X, (float)at.Y, (float)at.Z, (float)at.W) : default;

    static Vector4 GateTo(int zone) => ZoneRoute.To(zone) is { Gates: > 0 } way ? new(way.Exit, 1) : default;
}
