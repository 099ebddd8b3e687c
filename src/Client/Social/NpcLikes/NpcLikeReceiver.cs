/*
 * Passes the server's messages on to the data models: friendship values to Favorability,
 * reputations to Quest. The friendship update also shows a reward window for each gift id that the
 * model returns.
 */
using Ardo.Data;
using Ardo.Net;
using ardo_define;
using ardo_msg_event;
using ardo_msg_quest;

namespace Ardo.Social;

/// <summary>Receives the friendship values with NPCs.</summary>
sealed class NpcLikeReceiver : FeatureReceiver
{
    void sa_npclike_list(sa_npclike_list answer) => Model<Favorability>().UpdateList(answer.Npclike_list ?? []);

    void sa_npclike_update(sa_npclike_update answer)
    {
        foreach (int gift in Model<Favorability>().UpdateNpcFavorite(answer.Npc_meta_id, answer.Favor_value, answer.Artwork_flag, bStart: false))
            LibraryBookRewardUI.Show(new(RewardMetaId: gift, EmoticonMetaId: 0));
    }

    void sn_npclike_add(sn_npclike_add notice) => Model<Favorability>().AddNpc(notice.Npc_meta_id);

    /// <summary>
    /// The whole list enters the model with bUpdate false, a single change below with bUpdate true.
    /// A missing list counts as empty.
    /// </summary>
    void sn_reputation_list(sn_reputation_list notice)
    {
        foreach (ReputationInfo info in notice.Reputation_infos ?? []) Model<Data.Quest>().AddReputationInfo(info, bUpdate: false);
    }

    void sn_reputation_update(sn_reputation_update notice)
    {
        if (notice.Reputation_info is { } info) Model<Data.Quest>().AddReputationInfo(info, bUpdate: true);
    }
}
