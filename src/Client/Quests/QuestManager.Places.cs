using Ardo.Data;
using Ardo.World;
using ardo_define;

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
    public static bool IsDefending(int nBut) => Held.Any(quest =>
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

    /// <summary>
    /// Returns the position from the quest's table row, or the position of the quest's target if the row has none. W is the radius; zero means unknown.
    /// </summary>
    public static Vector4 GetQuestPosition(int nQuestMetaId)
    {
        Vector4 guide = Row(nQuestMetaId) is { } row ? QuestHandler.GuideOf(row) : default;
        return guide != default ? guide : QuestHandler.GetQuestPosition(nQuestMetaId);
    }

    /// <summary>Returns the zone to which a quest leads. A failed quest is restarted where the previous quest ended.</summary>
    public static int GoalZoneOf(Quest.QuestElement quest) =>
        quest is { Fail: true, MetaData: { } row } && Row(row.Quest_meta_prior) is { } prior ? prior.Zone_meta_id : quest.ZoneMetaId;

    /// <summary>
    /// Returns where auto-play has to go for a quest: to its target, to the gate that leads to its zone, or for a failed quest to where it can be restarted.
    /// </summary>
    public static Vector4 GetAutoQuestLocation(int nQuestMetaId)
    {
        Quest.QuestElement? quest = DataManager.Instance.Access<Quest>().GetQuestInfo(nQuestMetaId);
        if (quest is { Fail: true, MetaData: { } row } && Row(row.Quest_meta_prior) is { } prior)
            return prior.Zone_meta_id is 0 || prior.Zone_meta_id == Here ? GetRetryPosition(row) : GateTo(prior.Zone_meta_id);
        if (QuestHandler.IsEnd(quest?.MetaData)) return default;
        int zone = quest?.ZoneMetaId ?? 0;
        if (zone == 0 || zone == Here) return QuestHandler.GetQuestPosition(nQuestMetaId);
        return quest is not null && QuestFunc.GoesOnInWindow(quest) ? default : GateTo(zone);
    }

    static Vector4 GateTo(int zone) => ZoneRoute.To(zone) is { Gates: > 0 } way ? new(way.Exit, 1) : default;
}
