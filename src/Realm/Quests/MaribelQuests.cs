using ardo_msg_quest;
using quest_meta;
using questgroup_meta;

namespace Ardo.Realm.Quests;

/// <summary>A quest chain of seven days. The quests of each day unlock on that day, and the player can unlock a second, better reward for diamonds.</summary>
public sealed class MaribelQuests(GameServer server) : IFeature
{
    /// <summary>ID of the mail form for rewards that weren't taken by the end of a cycle.</summary>
    const int UncollectedMailForm = 5;

    /// <summary>The quests of a cycle with their days; null if the tables have none.</summary>
    public questgroup_data? Group { get; } = server.Data.Rows<questgroup_data>().Values.FirstOrDefault(row => row.Kind == kind_e.MaribelQuest);

    QuestTracker QuestTracker => server.Get<QuestTracker>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_refresh_event_quest>((player, _) => BeginAgain(player));
        handlers.On<cq_maribel_quality_open>((player, _) => OpenPremium(player));
        handlers.On<cq_maribel_quality_list>((player, _) => player.Send(new sa_maribel_quality_list
        {
            Quality_list = [.. Chains().Select(row => new maribel_quality_info
            {
                Quest_meta_id = row.Meta_id, Is_receive = IsTaken(QuestTracker.LogOf(player.Session!.Character!), row),
            })],
        }));
        handlers.On<cq_quality_reward>((player, request) =>
        {
            if (Take(player, request.Quest_meta_id) is { } reward)
                player.Send(new sa_quality_reward { Rewards = [reward] });
            else
                player.Refuse<sa_quality_reward>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
        });
        handlers.On<cq_quality_rewardall>(TakeAll);
    }

    /// <summary>
    /// Starts the character's first cycle, and a new one when the last is over. An incomplete chain continues: the new cycle is dated back, so that the chain's
    /// next quest unlocks today.
    /// </summary>
    internal void UpdateCycle(Character character, QuestLog log)
    {
        if (Group is null || server.Now < EndOf(log))
            return;
        SendLeft(character, log);
        (int day, bool staysPremium, DateTime today) = (NextDay(log), StaysPremium(log), server.Calendar.Today);
        foreach (quest_data row in Rows())
        {
            // Active quests move into the new cycle. Completed quests whose reward still waits move only if the chain continues.
            if (log.Find(row.Meta_id) is { } record && (day > 1 || !record.Rewardable))
                record.Began = today;
            if (day > 1 && QuestTracker.IsDone(log, row))
                log.Done[row.Meta_id] = log.Done[row.Meta_id] with { At = today };
            // Marks the better reward as taken in the new cycle, too. If the player hasn't taken it, it has just been mailed.
            if (staysPremium && IsPlayed(log, row))
                log.Premium[row.Meta_id] = today;
        }
        log.CycleBegan = server.Calendar.DayAfter(today, 1 - day);
        if (staysPremium && log.PremiumUntil < EndOf(log))
            log.PremiumUntil = EndOf(log);
    }

    /// <summary>Returns the day of the first quest that isn't complete in the character's cycle; 1 if all are, since the chain then begins again.</summary>
    int NextDay(QuestLog log) =>
        Math.Max(1, Group?.Quests?.Find(entry => QuestTracker.RowOf(entry.Quest_meta_id) is { } row && !IsPlayed(log, row))?.Day ?? 1);

    /// <summary>
    /// Whether better rewards that were unlocked in the last cycle stay unlocked in the next one. They do if the chain was begun but not completed.
    /// </summary>
    bool StaysPremium(QuestLog log) => log.PremiumUntil > log.CycleBegan && NextDay(log) > 1;

    /// <summary>Whether the quest is complete in the character's cycle, even if its reward still waits.</summary>
    bool IsPlayed(QuestLog log, quest_data row) =>
        QuestTracker.IsDone(log, row) || (log.Find(row.Meta_id) is { Rewardable: true } record && record.Began >= log.CycleBegan);

    /// <summary>Mails the better rewards of the last cycle that the player has unlocked and earned, but not taken.</summary>
    void SendLeft(Character character, QuestLog log)
    {
        int[] left = log.PremiumUntil <= log.CycleBegan ? []
            : [.. Chains().Where(row => !IsTaken(log, row) && IsPlayed(log, row)).Select(row => row.Reward_meta_id_quality)];
        RolledReward.Roll(character, server, left).Send(character, server, UncollectedMailForm);
    }

    /// <summary>Returns when the cycle is over. The day on which the cycle began counts as a whole day.</summary>
    internal DateTime EndOf(QuestLog log) => log.CycleBegan == default ? default : server.Calendar.DayAfter(log.CycleBegan, Calendar.CycleDays);

    /// <summary>Whether the day has come on which the quest unlocks. The final quest of a cycle has no such day, but needs all other quests.</summary>
    internal bool IsUnlocked(QuestLog log, int quest)
    {
        return Group?.Quests?.Find(entry => entry.Quest_meta_id == quest) is { } found
            && server.Now >= server.Calendar.DayAfter(log.CycleBegan, Math.Max(0, found.Day - 1));
    }

    /// <summary>Whether the NPC has a quest of the chain to offer, or a reward for one.</summary>
    internal bool HasOffer(Avatar avatar, Creature npc)
    {
        QuestLog log = QuestTracker.LogOf(avatar.Character);
        return Rows().Any(row => row.Unit_meta_id == npc.Row.Meta_id
            && QuestTracker.IsOpen(avatar.Character, log, row) && IsUnlocked(log, row.Meta_id)
            && (!QuestTracker.IsDone(log, row) || (server.Now < log.PremiumUntil && row.Reward_meta_id_quality != 0 && !IsTaken(log, row))));
    }

    /// <summary>Whether the better rewards are unlocked for the character. A cycle that is over may not have been updated yet.</summary>
    internal bool IsPremium(Character character)
    {
        QuestLog log = QuestTracker.LogOf(character);
        return server.Now < log.PremiumUntil || (server.Now >= EndOf(log) && StaysPremium(log));
    }

    IEnumerable<quest_data> Rows() => (Group?.Quests ?? []).Select(entry => QuestTracker.RowOf(entry.Quest_meta_id)).OfType<quest_data>();

    IEnumerable<quest_data> Chains() => Rows().Where(row => row.Reward_meta_id_quality != 0);

    bool IsTaken(QuestLog log, quest_data row) => log.Premium.TryGetValue(row.Meta_id, out DateTime at) && at >= log.CycleBegan;

    void BeginAgain(Player player)
    {
        // On the day on which a cycle has begun, it can't begin again, since its first reward could then be earned again and again.
        if (player.Avatar is not { } avatar || Group is null || avatar.Character.Level <= Group.Max_level
            || QuestTracker.LogOf(avatar.Character) is not { } log || log.CycleBegan >= server.Calendar.Today)
        {
            player.Refuse<sa_refresh_event_quest>(ResultCode_e.QUEST_REFRESH_FAIL);
            return;
        }
        log.CycleBegan = server.Now;
        log.PremiumUntil = default;
        player.Send(new sa_refresh_event_quest());
        QuestTracker.Refresh(avatar);
    }

    void OpenPremium(Player player)
    {
        int price = server.Data.Config.maribelquest_quality_price;
        QuestLog log = QuestTracker.LogOf(player.Session!.Character!);
        ResultCode_e? problem = Group is null || price < 1 ? ResultCode_e.QUEST_MARIBEL_NOT_START
            : server.Now < log.PremiumUntil ? ResultCode_e.QUEST_QUALITY_ACTIVATE
            : !server.Wallet.Pay(player.Session.Character!, Price.Diamond(price)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (problem is { } code)
        {
            player.Refuse<sa_maribel_quality_open>(code);
            return;
        }
        log.PremiumUntil = EndOf(log);
        player.Send(new sa_maribel_quality_open());
    }

    void TakeAll(Player player, cq_quality_rewardall request)
    {
        List<(int Quest, RewardGroup Reward)> taken = [];
        foreach (int quest in (request.Quest_meta_ids ?? []).Distinct())
        {
            if (Take(player, quest) is { } reward)
                taken.Add((quest, reward));
        }
        if (taken.Count == 0)
            player.Refuse<sa_quality_rewardall>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
        else
            player.Send(new sa_quality_rewardall { Quest_meta_ids = [.. taken.Select(pair => pair.Quest)], Rewards = [.. taken.Select(pair => pair.Reward)] });
    }

    /// <summary>Gives the better reward of a completed quest, once per cycle. Returns its content; null if it can't be taken.</summary>
    RewardGroup? Take(Player player, int quest)
    {
        if (player.Avatar is not { } avatar || Chains().FirstOrDefault(row => row.Meta_id == quest) is not { } row)
            return null;
        QuestLog log = QuestTracker.LogOf(avatar.Character);
        if (server.Now >= log.PremiumUntil || IsTaken(log, row) || !QuestTracker.IsDone(log, row))
            return null;
        log.Premium[quest] = server.Now;
        Rewards.Give(avatar, row.Reward_meta_id_quality, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_Maribel_quality_reward);
        return RewardPreview.Of(server.Data, row.Reward_meta_id_quality);
    }
}
