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

// What others ask about the player's quests.
public sealed partial class QuestManager
{
    /// <summary>The server has begun a quest, or ended one.</summary>
    public event Action<sn_quest_start>? questStartEvent;
    public event Action<sn_quest_result>? questEndEvent;

    static Quest Book => DataManager.Instance.Access<Quest>();

    public void StartQuest(sn_quest_start started) => questStartEvent?.Invoke(started);

    public void EndQuest(sn_quest_result ended) => questEndEvent?.Invoke(ended);

    /// <summary>A mission has its own word for it; anything else is done once it was done.</summary>
    public static bool IsComplete(int nMetaId) => Step(nMetaId) is { } step ? step.StateType == QuestStates_e.Complete : Book.IsComplete(nMetaId);

    public static bool IsReward(int nMetaId) => Step(nMetaId) is { } step ? step.StateType == QuestStates_e.Rewardable : Book.IsReward(nMetaId);

    public static bool IsProgress(int nMetaId) =>
        Step(nMetaId) is { } step ? step.StateType == QuestStates_e.Progress : Book.GetQuestInfo(nMetaId)?.StartQuest == true;

    /// <summary>The player has as many of this kind as he may have.</summary>
    public static bool IsFull(QuestType_e type) => Instance.GetQuestHandler.GetQuestProgress(type).Count >= QuestLimits.AtOnce(type);

    /// <summary>Nothing follows it, as far as the player can tell.</summary>
    public static bool IsLast(int nMetaId) => Book.GetInfo(nMetaId)?.MetaData is not { Quest_meta_next: > 0 };

    /// <summary>Whether the player has what a quest asks for before it is given.</summary>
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

    /// <summary>The nearest warp point of a zone that the player may use; 0 for none, as for whoever may not travel.</summary>
    public static int GetWarpZone(int zoneMetaId, Vector3 vPos) =>
        ((DataManager.Instance.Access<Data.World>().MayTravel ? MetaTable.Instance.Get<zone_data>(zoneMetaId)?.WarpPointLists : null) ?? [])
        .Select(MetaTable.Instance.Get<warppoint_data>).OfType<warppoint_data>()
        .Where(point => point.Position is not null && QuestHandler.IsPriorQuest(point.Prior_quest_id))
        .MinBy(point => Vector3.Distance(vPos, new((float)point.Position.X, (float)point.Position.Y, (float)point.Position.Z)))?.Meta_id ?? 0;

    /// <summary>What the journal says about a quest, and its number in its chapter from 1 on; 0 outside of all chapters.</summary>
    public quest_list? GetQuestListData(int nQuestID) => Chapter(nQuestID).Find(entry => entry.Quest_meta_id == nQuestID);

    public int GetQuestIndex(int nQuestMetaID) => Chapter(nQuestMetaID).FindIndex(entry => entry.Quest_meta_id == nQuestMetaID) + 1;

    /// <summary>Nobody can stand where somebody else does.</summary>
    const float BESIDE = 3;

    /// <summary>Where a quest that has failed is taken up again: where the one before it ended, and the first of a row at itself.</summary>
    public static Vector4 GetRetryPosition(quest_data row)
    {
        quest_data before = MetaTable.Instance.Get<quest_data>(row.Quest_meta_prior) ?? row;
        // Whoever was brought something is where it ended, not those who had it.
        Vector4 receiver = before.Give_npc_meta_id == 0 ? default : QuestHandler.NearestOf(before.Zone_meta_id, [before.Give_npc_meta_id]);
        Vector4 place = receiver != default ? receiver : GetQuestPosition(before.Meta_id);
        return place == default ? default : place with { W = Math.Max(BESIDE, place.W) };
    }

    static Quest.StepQuestElement? Step(int id) => Book.GetInfo(id) as Quest.StepQuestElement;

    static List<quest_list> Chapter(int quest) =>
        MetaTable.Instance.All<questInfo_data>().FirstOrDefault(row => row.Quest_lists?.Exists(entry => entry.Quest_meta_id == quest) == true)?.Quest_lists
        ?? [];
}
