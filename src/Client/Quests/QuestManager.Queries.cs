using ardo_define;
using ardo_msg_quest;
using Ardo.Data;
using Ardo.Items;
using Ardo.Wire;
using quest_meta;
using questInfo_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Quests;

// Queries about the state of the player's quests.
public sealed partial class QuestManager
{
    public event Action<sn_quest_start>? questStartEvent;
    public event Action<sn_quest_result>? questEndEvent;

    static Quest Book => DataManager.Instance.Access<Quest>();

    /// <summary>Lets all completed guide quests count as not completed.</summary>
    public static void TutorialCompleteGuidReset() => Book.SetCompleteRepectCountReset();

    public void StartQuest(sn_quest_start started) => questStartEvent?.Invoke(started);

    public void EndQuest(sn_quest_result ended) => questEndEvent?.Invoke(ended);

    /// <summary>Whether the quest and the one after it have been released.</summary>
    public static bool IsPlayable(int nMetaId) => MetaTable.Instance.Get<quest_data>(nMetaId) is { Objective_type1: not QuestCategory_e.Impossible } row
        && row.Milestone.IsReached() && MetaTable.Instance.Get<quest_data>(row.Quest_meta_next)?.Milestone.IsReached() == true;

    /// <summary>
    /// Whether the quest is complete. The state of a mission is stored with the mission; other quests are looked up in the list of completed quests.
    /// </summary>
    public static bool IsComplete(int nMetaId) => Step(nMetaId) is { } step ? step.StateType == QuestStates_e.Complete : Book.IsComplete(nMetaId);

    public static bool IsReward(int nMetaId) => Step(nMetaId) is { } step ? step.StateType == QuestStates_e.Rewardable : Book.IsReward(nMetaId);

    public static bool IsProgress(int nMetaId) =>
        Step(nMetaId) is { } step ? step.StateType == QuestStates_e.Progress : Book.GetQuestInfo(nMetaId)?.StartQuest == true;

    /// <summary>Whether the player has as many active quests of this type as he may have.</summary>
    public static bool IsFull(QuestType_e type) => Instance.GetQuestHandler.GetQuestProgress(type).Count >= QuestLimits.AtOnce(type);

    /// <summary>Whether no quest follows this one. Also true for a quest that the player doesn't have.</summary>
    public static bool IsLast(int nMetaId) => Book.GetInfo(nMetaId)?.MetaData is not { Quest_meta_next: > 0 };

    /// <summary>Whether the player meets the requirement for accepting the quest.</summary>
    public static bool IsQuestProgressable(int nQuestMetaId) =>
        MetaTable.Instance.Get<quest_data>(nQuestMetaId) is { } row && DataManager.Instance.Player is { } player && row.Accept_type switch
        {
            AcceptType_e.CombatPower => player[SyncVar.PC_COMBAT_POWER] >= row.Accept_need_count,
            AcceptType_e.Item => ItemManager.GetItemTotalCount(row.Accept_meta_id) >= row.Accept_need_count,
            AcceptType_e.NpcLike =>
                DataManager.Instance.Access<Favorability>().GetNPCInfoFromNpclikeMetaId(row.Accept_meta_id)?.FavoriteValue >= row.Accept_need_count,
            AcceptType_e.Quest => IsComplete(row.Accept_meta_id),
            AcceptType_e.Title => player.Title == row.Accept_meta_id,
            _ => true,
        };

    /// <summary>Returns the usable warp point of a zone that is nearest to a position; 0 if there is none, or if the player can't travel now.</summary>
    public static int GetWarpZone(int zoneMetaId, Vector3 vPos) =>
        ((DataManager.Instance.Access<Data.World>().MayTravel ? MetaTable.Instance.Get<zone_data>(zoneMetaId)?.WarpPointLists : null) ?? [])
        .Select(MetaTable.Instance.Get<warppoint_data>).OfType<warppoint_data>()
        .Where(point => point.Position is not null && QuestHandler.IsPriorQuest(point.Prior_quest_id))
        .MinBy(point => Vector3.Distance(vPos, new((float)point.Position.X, (float)point.Position.Y, (float)point.Position.Z)))?.Meta_id ?? 0;

    /// <summary>Returns the journal's texts about a quest; null if the quest belongs to no chapter.</summary>
    public quest_list? GetQuestListData(int nQuestID) => Chapter(nQuestID).Find(entry => entry.Quest_meta_id == nQuestID);

    /// <summary>Returns the quest's number in its chapter, counted from 1; 0 if it belongs to no chapter.</summary>
    public int GetQuestIndex(int nQuestMetaID) => Chapter(nQuestMetaID).FindIndex(entry => entry.Quest_meta_id == nQuestMetaID) + 1;

    /// <summary>Smallest radius in metres of the place where a quest is restarted: the player can't stand exactly where an NPC stands.</summary>
    const float BESIDE = 3;

    /// <summary>
    /// Returns the place where a failed quest can be restarted: the place where the previous quest ended, or for the first quest of a chain the quest's own
    /// place.
    /// </summary>
    public static Vector4 GetRetryPosition(quest_data row)
    {
        quest_data before = MetaTable.Instance.Get<quest_data>(row.Quest_meta_prior) ?? row;
        // A delivery ended at the receiver, not where the items came from.
        Vector4 receiver = before.Give_npc_meta_id == 0 ? default : QuestHandler.NearestOf(before.Zone_meta_id, [before.Give_npc_meta_id]);
        Vector4 place = receiver != default ? receiver : GetQuestPosition(before.Meta_id);
        return place == default ? default : place with { W = Math.Max(BESIDE, place.W) };
    }

    static Quest.StepQuestElement? Step(int id) => Book.GetInfo(id) as Quest.StepQuestElement;

    static List<quest_list> Chapter(int quest) =>
        MetaTable.Instance.All<questInfo_data>().FirstOrDefault(row => row.Quest_lists?.Exists(entry => entry.Quest_meta_id == quest) == true)?.Quest_lists
        ?? [];
}
