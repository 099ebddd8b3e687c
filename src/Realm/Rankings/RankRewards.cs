/*
 * Gives a ranking's next progress reward when a client requests it through ConductRewards, where
 * Take is registered for the kind Rank. The number of rewards taken is stored by ranking key and
 * is also the index of the next step, so rewards are given in order, one per request.
 */
using Ardo.Realm.Quests;
using ardo_msg_area;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Progress rewards of the rankings. A character gets them once for reaching certain numbers of points, regardless of its rank.</summary>
public sealed class RankRewards(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => server.Get<ConductRewards>().Others[ConductReward_e.Rank] = Take;

    void Take(Player player, cq_conduct_reward request)
    {
        (rank_type_e type, rank_second_type_e second) = ((rank_type_e)request.Rank_type, (rank_second_type_e)request.Rank_second_type);
        Rankings rankings = server.Get<Rankings>();
        Character character = player.Session!.Character!;
        // Where the key ends with the season's number, the count starts at 0 again in a new
        // season.
        string key = RankKeys.Of(type, second, Season.At(server.Now));
        Dictionary<string, int> taken = character.Get<RankRewardState>().Taken;
        int step = taken.GetValueOrDefault(key);
        // After 2 rewards, steps[2] is next; a list of 2 steps is then used up.
        if (player.Avatar is not { } avatar || rankings.RowOf(type, second)?.Point_infos is not { } steps || step >= steps.Count
            || rankings.PointsOf(character, type, second) < steps[step].Point)
        {
            player.Refuse<sa_conduct_reward>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
            return;
        }
        taken[key] = step + 1;
        Rewards.Give(avatar, steps[step].Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Conduct);
        // Step is the new count, which RecordsOf also reports as Point_reward_recv_index.
        player.Send(new sa_conduct_reward { Conduct_type = ConductReward_e.Rank, Rank_type = type, Rank_second_type = second, Step = step + 1 });
    }
}
