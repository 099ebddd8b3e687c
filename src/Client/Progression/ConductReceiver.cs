/*
 * Takes in step rewards from the server and passes them to the feature they belong to, chosen by
 * type. sn_conduct_list brings a list of steps and only stores them. sa_conduct_reward answers for
 * a single reward: it stores the step and, depending on the type, shows a popup and sends a
 * message so that windows can update. Titles go through SetTitleStep in both cases, which keeps
 * their badge in line with the step.
 */
using Ardo.Badges;
using Ardo.Content;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Rankings;
using Ardo.Social;
using collectionbook_meta;
using rank_meta;
using reward_meta;

namespace Ardo.Progression;

/// <summary>
/// Handles rewards that are given in steps, for example for quests, titles and collections. The data is updated here, so that it is correct whichever window is
/// open.
/// </summary>
sealed class ConductReceiver : FeatureReceiver
{
    void sn_conduct_list(sn_conduct_list notice)
    {
        // Gets the whole list, not just one type; a missing list counts as empty here and in the
        // loop.
        DungeonManager.Instance.SetFullPartyRewardSteps(notice.Conduct_rewards ?? []);
        foreach (conduct_reward reward in notice.Conduct_rewards ?? [])
            switch (reward.Type)
            {
                case ConductReward_e.QuestList: QuestManager.Instance.SetLocalJournalRewardStep(reward); break;
                case ConductReward_e.TitleList: SetTitleStep(reward.Step); break;
                case ConductReward_e.NpcLike: Model<Favorability>().SetNpcLikeConductInfo(reward); break;
                // The range relies on the order of the enum: a value placed between Fish and
                // Treasuremap is treated as a collection, too.
                case >= ConductReward_e.Fish and <= ConductReward_e.Treasuremap:
                    Model<CollectionBook>().SetConductRewardStep(reward.Conduct_meta_id, reward.Step);
                    break;
            }
    }

    void sa_conduct_reward(sa_conduct_reward answer)
    {
        (int id, int step) = (answer.Conduct_meta_id, answer.Step);
        switch (answer.Conduct_type)
        {
            case ConductReward_e.QuestList:
                QuestManager.Instance.GetLocalJournalData(id)?.CompleteReward(step);
                MessageSender.Instance.QuestJournalRewardComplete(id, step);
                break;
            case ConductReward_e.TitleList:
                SetTitleStep(step);
                MessageSender.Instance.TitleRewardComplete(id, step);
                break;
            case ConductReward_e.NpcLike:
                // The answer's step isn't used for this type. The popup appears only if the model
                // returns true, but the message is sent either way.
                if (Model<Favorability>().SetNpcLikeConductInfo(id)) LibraryBookRewardUI.Show(new(RewardMetaId: 0, EmoticonMetaId: id));
                MessageSender.Instance.NPCLikeCompleteReward();
                break;
            case >= ConductReward_e.Fish and <= ConductReward_e.Treasuremap:
                TakeCollectionStep(id, step);
                break;
            case ConductReward_e.Rank:
                TakeRankStep(answer, RankingManager.GetPointInfoList(answer.Rank_type, answer.Rank_second_type));
                break;
            case ConductReward_e.DungeonList: DungeonManager.Instance.UpdateFullPartyReward(id, step); break;
        }
    }

    /// <summary>Shows the reward that the player has taken for one step of a ranking. Each step is requested separately.</summary>
    static void TakeRankStep(sa_conduct_reward answer, List<rank_point_info> steps)
    {
        // Steps count from 1 and are clamped to the list. With five entries, step 3 takes index 2,
        // step 0 index 0 and step 9 index 4. An empty list gives index 0, where there is no entry.
        if (steps.ElementAtOrDefault(Math.Clamp(answer.Step, 1, Math.Max(1, steps.Count)) - 1) is { } step
            && MetaTable.Instance.Get<reward_data>(step.Reward_meta_id)?.Reward_type_value_list is { } rewards)
            MailRewardDirectUI.Show(new(MailRewardDirectUI.eType.Etc, ListRewardType: rewards));
        // Runs even if no popup was shown, so the stored index and the windows still follow the
        // answer.
        RankingManager.Instance.UpdateRankingIndex(answer.Rank_type, answer.Rank_second_type, answer.Step);
        MessageSender.Instance.RankingRewardRefresh();
        MessageSender.Instance.DungeonRankRewardRefresh();
    }

    /// <summary>Stores up to which step the player has taken the title rewards. The badge stays only if the next step has been reached, too.</summary>
    static void SetTitleStep(int step)
    {
        Model<Title>().SetConductRewardStep(step);
        // Must come before SetConductRewardBadge, or a badge set there would be removed again.
        BadgeManager.Instance.RemoveBadge(eBadgeType.TitleMyInfoTab, 0);
        Model<Title>().SetConductRewardBadge();
    }

    static void TakeCollectionStep(int id, int step)
    {
        CollectionBook book = Model<CollectionBook>();
        // The old step is read before UpdateStepReward stores the new one, because the popup needs
        // both: with 2 taken and an answer of 4, it gets 2 and 4. A negative old step or an
        // unknown collection shows no popup.
        if (book.GetCompleteRewardStep(id) is >= 0 and var taken && MetaTable.Instance.Get<collectionbook_data>(id) is { } row)
            MailRewardDirectUI.ShowRewardPopup(row.Reward_meta_id, taken, step);
        book.UpdateStepReward(id, step);
        MessageSender.Instance.CollectionBookRewardComplete(step);
    }
}
