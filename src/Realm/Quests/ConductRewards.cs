using ardo_msg_area;
using questInfo_meta;
using rewardstep_meta;

namespace Ardo.Realm.Quests;

/// <summary>Progress rewards for long tasks. Each step gives its reward once, when enough of the task is done.</summary>
public sealed class ConductRewards(GameServer server) : IFeature
{
    /// <summary>
    /// By type of reward: returns how much of the task the character has done, and the row ID of the reward's steps. Other features add their types.
    /// </summary>
    public RollbackDictionary<ConductReward_e, Func<Character, int, (int Done, int Steps)>> Kinds { get; } = [];

    /// <summary>Request handlers for the types of reward whose steps are in tables of their own.</summary>
    public RollbackDictionary<ConductReward_e, Action<Player, cq_conduct_reward>> Others { get; } = [];

    public void Register(RequestHandlers handlers)
    {
        Kinds[ConductReward_e.QuestList] = CountQuests;
        handlers.On<cq_conduct_reward>(Take);
        server.Arrived += avatar => avatar.Player.Send(new sn_conduct_list
        {
            Conduct_rewards = [.. avatar.Character.Get<ConductRewardState>().Steps
                .Select(taken => new ardo_msg_define.conduct_reward { Type = taken.Kind, Conduct_meta_id = taken.Id, Step = taken.Step })],
        });
    }

    /// <summary>Counts the completed quests of a journal page. Quests whose reward hasn't been taken yet count, too, as in the client's journal.</summary>
    (int, int) CountQuests(Character character, int journal)
    {
        questInfo_data? row = server.Data.Find<questInfo_data>(journal);
        QuestLog log = character.Get<QuestLog>();
        int done = (row?.Quest_lists ?? []).Count(quest =>
            QuestLog.HasDone(character, quest.Quest_meta_id) || log.Find(quest.Quest_meta_id) is { Rewardable: true });
        return (done, row?.Rewardstep_meta_id ?? 0);
    }

    void Take(Player player, cq_conduct_reward request)
    {
        ConductReward_e kind = (ConductReward_e)request.Conduct_type;
        if (Others.TryGetValue(kind, out Action<Player, cq_conduct_reward>? take))
        {
            take(player, request);
            return;
        }
        if (player.Avatar is not { } avatar || !Kinds.TryGetValue(kind, out Func<Character, int, (int Done, int Steps)>? count))
        {
            player.Refuse<sa_conduct_reward>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        (int done, int row) = count(avatar.Character, request.Conduct_meta_id);
        List<step_info> steps = server.Data.Find<rewardstep_data>(row)?.Step_list ?? [];
        int reached = steps.TakeWhile(step => done >= step.Complete_count).Count(), before = Take(avatar.Character, kind, request.Conduct_meta_id, reached);
        if (reached <= before)
        {
            player.Refuse<sa_conduct_reward>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
            return;
        }
        foreach (step_info step in steps.Take(reached).Skip(before))
            Rewards.Give(avatar, step.Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Conduct);
        player.Send(new sa_conduct_reward { Conduct_meta_id = request.Conduct_meta_id, Conduct_type = kind, Step = reached });
    }

    /// <summary>Saves that the character has taken the rewards up to <paramref name="step"/>. Returns the last step that was taken before.</summary>
    static int Take(Character character, ConductReward_e kind, int id, int step)
    {
        List<(ConductReward_e Kind, int Id, int Step)> all = character.Get<ConductRewardState>().Steps;
        int at = all.FindIndex(taken => taken.Kind == kind && taken.Id == id), before = at < 0 ? 0 : all[at].Step;
        if (step <= before)
            return before;
        if (at >= 0)
            all.RemoveAt(at);
        all.Add((kind, id, step));
        return before;
    }
}
