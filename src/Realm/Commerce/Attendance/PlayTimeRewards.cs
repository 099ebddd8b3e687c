using Ardo.Realm.Social;
using ardo_msg_event;
using timeContactBreakTime_meta;
using timeContactKeep_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Rewards for the time that a character is online each day, and experience for the time offline.</summary>
public sealed class PlayTimeRewards(GameServer server) : IFeature
{
    const int LateForm = 2601, KeptDays = 10;

    /// <summary>The client sends a request every minute. After a longer silence the character counts as offline.</summary>
    static readonly TimeSpan s_pause = TimeSpan.FromMinutes(3);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_play_time_reward_info>((player, _) =>
        {
            PlayTimeState spent = Count(player.Session!.Character!);
            player.Send(new sa_play_time_reward_info { Receive_meta_id = spent.Step, TodayPlayTime = Minutes(spent) });
        });
        handlers.On<cq_play_time_reward_receive>((player, _) => TakeSteps(player));
        handlers.On<cq_not_connected_time_reward_info>((player, _) =>
        {
            PlayTimeState spent = Count(player.Session!.Character!);
            player.Send(new sa_not_connected_time_reward_info { Receivable_exp = spent.Rest, First_connection = !spent.HasRested });
        });
        handlers.On<cq_not_connected_time_reward_receive>((player, _) => TakeRest(player));
        server.Arrived += avatar => Count(avatar.Character);
    }

    /// <summary>
    /// Adds the time since the previous call to the character's online time; after a long pause, gives experience for the time offline instead.
    /// </summary>
    PlayTimeState Count(Character character)
    {
        PlayTimeState spent = character.Get<PlayTimeState>();
        DateTime before = spent.Seen;
        TimeSpan passed = spent.Seen == default || spent.Seen > server.Now ? TimeSpan.Zero : server.Now - spent.Seen;
        spent.Seen = server.Now;
        DateTime today = server.Calendar.Today;
        if (today > spent.Day)
        {
            SendLate(character, spent);
            (spent.Day, spent.Played, spent.Step) = (today, TimeSpan.Zero, 0);
            spent.Days = [.. spent.Days.TakeLast(KeptDays - 1), today];
        }
        // Only one character of an account can be online, so time during which another one was online doesn't count.
        bool wasElsewhere = character.Account?.Characters.Exists(other => other != character && other.Get<PlayTimeState>().Seen > before) == true;
        if (passed <= s_pause)
            spent.Played += wasElsewhere ? TimeSpan.Zero : passed;
        else
            AddOfflineExperience(character, spent, passed);
        return spent;
    }

    /// <summary>Sends by mail the rewards that were earned on a past day but not collected.</summary>
    void SendLate(Character character, PlayTimeState spent) =>
        RolledReward.Roll(character, server, Due(spent).Select(step => step.Reward_meta_id)).Send(character, server, LateForm);

    /// <summary>Returns the earned rewards that haven't been collected.</summary>
    timeContactKeep_data[] Due(PlayTimeState spent)
    {
        int last = server.Data.Find<timeContactKeep_data>(spent.Step)?.Time ?? 0;
        return [.. server.Data.Rows<timeContactKeep_data>().Values.Where(step => step.Time > last && step.Time <= Minutes(spent)).OrderBy(step => step.Time)];
    }

    /// <summary>Adds experience for the time offline. The table row for the character's level defines the amount per hour and the maximum.</summary>
    void AddOfflineExperience(Character character, PlayTimeState spent, TimeSpan passed)
    {
        spent.HasRested = true;
        if (server.Data.Rows<timeContactBreakTime_data>().Values.FirstOrDefault(row => row.Level >= character.Level) is { } row)
            spent.Rest = (int)Math.Min(row.BreakTimeExpMax, spent.Rest + (row.BreakTimeExp * passed.TotalHours));
    }

    /// <summary>Hands out the next earned reward.</summary>
    void TakeSteps(Player player)
    {
        PlayTimeState spent = Count(player.Session!.Character!);
        if (player.Avatar is null || Due(spent) is not [var step, ..])
        {
            player.Refuse<sa_play_time_reward_receive>(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD);
            return;
        }
        spent.Step = step.Meta_id;
        Rewards.Give(player.Avatar, step.Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_PLAYTIME);
        player.Send(new sa_play_time_reward_receive { Receive_meta_id = spent.Step, TodayPlayTime = Minutes(spent) });
    }

    void TakeRest(Player player)
    {
        PlayTimeState spent = Count(player.Session!.Character!);
        if (player.Avatar is null || spent.Rest <= 0)
        {
            player.Refuse<sa_not_connected_time_reward_receive>(ResultCode_e.ATTENDANCE_NOT_EXIST_REWARD);
            return;
        }
        int learned = spent.Rest;
        spent.Rest = 0;
        Rewards.Give(player.Avatar, [new AssetReward(RewardType_e.exp, learned)], server);
        player.Send(new sa_not_connected_time_reward_receive());
    }

    static int Minutes(PlayTimeState spent) => (int)spent.Played.TotalMinutes;
}
