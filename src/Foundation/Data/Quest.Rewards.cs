/*
 * Keeps the quest rewards the player can still claim, keyed by quest id, next to premium reward
 * flags, a pending warp, dialogue ids by quest group and reputations. SetReward stores a reward
 * and passes its warp to SetWarpCondition; RemoveReward drops it and, for a mission, recomputes
 * the cached mission flag. AskPremiumRewards marks premium rewards ahead of the server's answer,
 * and SettlePremiumRewards then keeps or undoes those marks. InitDialogQuestGroupInfo builds the
 * dialogue index from the tables, and ReleaseDialogs empties it together with the reputations.
 */
using Ardo.Ui;
using ardo_define;
using dialogue_meta;
using quest_meta;
using reputation_meta;
using zone_meta;

namespace Ardo.Data;

// Unclaimed rewards, quest dialogues and reputation.
public sealed partial class Quest
{
    /// <summary>
    /// Text ids for the reputation notice: the first text takes the zone name, the second the
    /// reputation step plus one.
    /// </summary>
    const int REPUTATION_OF = 57450, REPUTATION_STEP = 57357;

    readonly OrderedDictionary<int, RewardInfo> m_dicQuestRewardInfo = [];
    /// <summary>
    /// GetDialogInfo hands out these lists themselves, so a caller that changes one changes the
    /// index.
    /// </summary>
    readonly Dictionary<int, List<int>> m_dicDialogInfo = [];
    readonly OrderedDictionary<int, ReputationData> m_dicReputationData = [];
    /// <summary>
    /// True once claimed. A quest without an entry counts as not received, yet
    /// GetPremiumRewardableQuests doesn't list it.
    /// </summary>
    readonly OrderedDictionary<int, bool> dicPremiumReward = [];
    readonly List<RewardGroup> listUnprocessedRewards = [];
    /// <summary>
    /// Only quests that the pending request switched from unclaimed to claimed, so that a refusal
    /// leaves earlier claims alone.
    /// </summary>
    readonly List<int> m_listAskedReward = [];

    /// <summary>
    /// Cached by CheckMissionRewardAble; refreshing a mission doesn't change it until that method
    /// runs again.
    /// </summary>
    bool m_bMissionRewardAble;
    int m_WarpCondition;
    bool m_bMaribelPremiumOpen;

    /// <summary>Whether the player can get the premium rewards of the Maribel quest line.</summary>
    public bool MaribelPremiumOpen { get => m_bMaribelPremiumOpen; set => m_bMaribelPremiumOpen = value; }

    /// <summary>Rewards that haven't been shown yet. They are shown together with the next premium rewards.</summary>
    public List<RewardGroup> UnprocessedRewards => listUnprocessedRewards;

    public void SetReward(int nMetaId, QuestType_e eQuestType, bool bSuccess, RewardGroup? rewardGroup, RewardGroup? addRewardGroup,
        bool bShowResult, int nWarpCondition, bool bShowDialog)
    {
        // The flag survives when a reward is set again: after a call with bShowResult true, a
        // second call with false still keeps it true. A quest without a stored reward starts from
        // false.
        bool shown = m_dicQuestRewardInfo.GetValueOrDefault(nMetaId).bShowPreCutScene || bShowResult;
        m_dicQuestRewardInfo[nMetaId] =
            new(nMetaId, eQuestType, bSuccess, rewardGroup, addRewardGroup, bShowResult, nWarpCondition, bShowDialog)
            {
                bShowPreCutScene = shown,
            };
        SetWarpCondition(nWarpCondition);
    }

    public void SetShowPreCutScene(int nMetaId, bool bShowPreCutScene)
    {
        // RewardInfo is a value type, so the changed copy has to be written back. Without a stored
        // reward nothing happens.
        if (TryReward(nMetaId, out RewardInfo info)) m_dicQuestRewardInfo[nMetaId] = info with { bShowPreCutScene = bShowPreCutScene };
    }

    /// <summary>Gets the unclaimed reward of a quest; returns false if there is none.</summary>
    public bool TryReward(int nMetaId, out RewardInfo info) => m_dicQuestRewardInfo.TryGetValue(nMetaId, out info);

    public bool IsReward(int nMetaId) => m_dicQuestRewardInfo.ContainsKey(nMetaId);

    public void RemoveReward(int nMetaId)
    {
        m_dicQuestRewardInfo.Remove(nMetaId);
        // The check reads mission states from m_dicInfo, not the rewards, so the flag falls only
        // if no mission there is still Rewardable.
        if (MetaTable.Instance.Get<quest_data>(nMetaId)?.Type == QuestType_e.Mission) CheckMissionRewardAble();
    }

    /// <summary>Updates whether any mission has an unclaimed reward.</summary>
    public void CheckMissionRewardAble() =>
        m_bMissionRewardAble = m_dicInfo.Values.Any(
            element => element is StepQuestElement { QuestType: QuestType_e.Mission, StateType: QuestStates_e.Rewardable });

    public bool IsRewardMissionAble() => m_bMissionRewardAble;

    public bool IsRewardAbleType(QuestType_e eType) => m_dicQuestRewardInfo.Values.Any(info => info.eQuestType == eType);

    public bool IsRewardAbleMetaId(int nQuestMetaId, QuestType_e eType) =>
        TryReward(nQuestMetaId, out RewardInfo info) && info.eQuestType == eType;

    /// <summary>
    /// Returns a copy, so the caller can remove rewards while going through it.
    /// </summary>
    public List<RewardInfo> GetRewardIter(QuestType_e eType) => [.. m_dicQuestRewardInfo.Values.Where(info => info.eQuestType == eType)];

    public List<RewardInfo> GetPeriodRewardIter(QuestTermType_e eTermType) =>
        [.. m_dicQuestRewardInfo.Values.Where(info => MetaTable.Instance.Get<quest_data>(info.MetaId) is { } row
            && row.Term_type == eTermType && row.Milestone.IsReached())];

    /// <summary>Sets where the player is moved after the dialogue. 0 changes nothing.</summary>
    public void SetWarpCondition(int nWarpCondition)
    {
        // A reward without a warp therefore leaves an earlier one pending until
        // ResetWarpCondition.
        if (nWarpCondition != 0) m_WarpCondition = nWarpCondition;
    }

    public int GetWarpCondition() => m_WarpCondition;

    public void ResetWarpCondition() => m_WarpCondition = 0;

    /// <summary>Returns the dialogues of a quest group.</summary>
    public List<int> GetDialogInfo(int nQuestGroupID) => m_dicDialogInfo.GetValueOrDefault(nQuestGroupID) ?? [];

    /// <summary>Returns the dialogues of a quest group that are for this character class or for all classes.</summary>
    public List<int> GetDialogInfoToChar(int nQuestGroupID, int nCharMetaID) =>
        [.. GetDialogInfo(nQuestGroupID).Where(id => MetaTable.Instance.Get<dialogue_data>(id) is { } row
            && (row.Character_meta_id == 0 || row.Character_meta_id == nCharMetaID))];

    public void InitReputationInfo()
    {
        // TryAdd keeps existing entries, with their values and OnUpdate subscribers, when this
        // runs again.
        foreach ((int id, _) in MetaTable.Instance.GetContainerIter<reputation_data>()) m_dicReputationData.TryAdd(id, new(id));
    }

    /// <summary>Updates a reputation with the server's data. With bUpdate, a higher reputation level is shown to the player.</summary>
    public void AddReputationInfo(ReputationInfo pReputationInfo, bool bUpdate)
    {
        if (!m_dicReputationData.TryGetValue(pReputationInfo.Reputation_meta_id, out ReputationData? reputation))
            m_dicReputationData[pReputationInfo.Reputation_meta_id] = reputation = new(pReputationInfo.Reputation_meta_id);
        // Must be compared before SetData overwrites the old step. A new entry starts at step 0,
        // so going from 0 to 2 gives one notice, which shows 3.
        bool risen = bUpdate && reputation.ReputeStep < pReputationInfo.Repute_step;
        reputation.SetData(pReputationInfo);
        if (!risen) return;
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear,
            QuestType = (int)QuestType_e.Achievement,
            Notice1 = LocalizeText.Translation(REPUTATION_OF, MetaTable.Instance.Get<zone_data>(reputation.ZoneMetaId)?.ZoneName ?? ""),
            Notice2 = LocalizeText.Translation(REPUTATION_STEP, pReputationInfo.Repute_step + 1),
        });
    }

    public ReputationData? GetReputationInfo(int nReputationMetaId) => m_dicReputationData.GetValueOrDefault(nReputationMetaId);

    public void ClearReputationData()
    {
        // The entries stay, but lose their OnUpdate subscribers without being raised, so listeners
        // must subscribe again.
        foreach (ReputationData reputation in m_dicReputationData.Values) reputation.ClearData();
    }

    public void SetPremiumRewardData(bool bOpen, List<maribel_quality_info>? listInfo)
    {
        MaribelPremiumOpen = bOpen;
        // Null changes only the open flag and keeps the known claims; an empty list clears them.
        if (listInfo is null) return;
        dicPremiumReward.Clear();
        foreach (maribel_quality_info info in listInfo) dicPremiumReward.TryAdd(info.Quest_meta_id, info.Is_receive);
    }

    public bool IsReceivedPremiumReward(int questMetaId) => dicPremiumReward.GetValueOrDefault(questMetaId);

    public void SetPremiumReward(int questId, bool bSet) => dicPremiumReward[questId] = bSet;

    /// <summary>
    /// Marks premium rewards as claimed when the client requests them. <see cref="SettlePremiumRewards"/> undoes that if the server refuses them.
    /// </summary>
    public void AskPremiumRewards(IEnumerable<int> listQuest)
    {
        foreach (int quest in listQuest)
        {
            // Has to be tested before the mark is set. If 7 is already claimed and 7 and 8 are
            // requested, only 8 is recorded, and a refusal reopens only 8.
            if (!IsReceivedPremiumReward(quest)) m_listAskedReward.Add(quest);
            SetPremiumReward(quest, true);
        }
    }

    public void SettlePremiumRewards(bool bReceived)
    {
        if (!bReceived)
            foreach (int quest in m_listAskedReward) SetPremiumReward(quest, false);
        // Cleared after success too, or a later refusal would undo claims that were already
        // confirmed.
        m_listAskedReward.Clear();
    }

    public void ClearPremiumRewards() => dicPremiumReward.Clear();

    /// <summary>Returns the quests whose premium reward hasn't been claimed yet.</summary>
    public List<int> GetPremiumRewardableQuests() => [.. dicPremiumReward.Where(quest => !quest.Value).Select(quest => quest.Key)];

    public void AddUnProcessedRewards(IEnumerable<RewardGroup> rewards) => UnprocessedRewards.AddRange(rewards);

    void InitDialogQuestGroupInfo()
    {
        m_dicDialogInfo.Clear();
        // Dialogues with quest group 0 are left out of the index, so asking for group 0 gives an
        // empty list.
        foreach (IGrouping<int, int> group in MetaTable.Instance.GetContainerIter<dialogue_data>().Where(row => row.Value.QuestGroup != 0)
            .GroupBy(row => row.Value.QuestGroup, row => row.Key))
            m_dicDialogInfo[group.Key] = [.. group];
    }

    void ReleaseDialogs()
    {
        m_dicDialogInfo.Clear();
        // Drops the subscribers first, so that a reputation object still held elsewhere no longer
        // notifies them.
        foreach (ReputationData reputation in m_dicReputationData.Values) reputation.Remove();
        m_dicReputationData.Clear();
    }
}
