/*
 * Keeps each guild's progress in daily missions and weekly quests, and pays the guild and its
 * members for completed steps. Reported deeds reach Count, which advances the current step of each
 * matching quest; Finish then closes the step and pays the guild, while members collect their own
 * share through Take. Most paths look progress up through Find, which ignores tasks of a past
 * period and starts missions on demand, so even showing a list can change the stored state. Close
 * clears past tasks and mails uncollected shares; it runs on a new day and before any task begins.
 * A member's position is derived from the shared completion times, the member's joining time and
 * the number of rewards already taken.
 */
using Ardo.Realm.Quests;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_guild;
using ardo_msg_quest;
using guildQuest_meta;
using npc_meta;
using reward_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// Quests for all members of a guild: weekly quests, which the master accepts, and daily missions, which start automatically. When a step is completed, the
/// guild gets its reward at once, and each member can collect a reward, too.
/// </summary>
public sealed class GuildQuests(GameServer server) : IFeature
{
    /// <summary>
    /// Only bounds how late online players see a new day. Find compares periods itself, so progress
    /// never counts for a past day in the meantime.
    /// </summary>
    static readonly TimeSpan s_look = TimeSpan.FromMinutes(1);

    /// <summary>
    /// The day that OnNewDay handled last. It starts at the default date, so the first run after a
    /// start does the full work.
    /// </summary>
    readonly RollbackValue<DateTime> m_day = new(default);

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    IEnumerable<guildQuest_data> Rows => server.Data.Rows<guildQuest_data>().Values;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_quest_list>(List);
        handlers.On<cq_guild_quest_accept>(Accept);
        // Take returns null for every obstacle, such as no guild, a wrong quest type or nothing to
        // collect, so the client gets the same error for all of them.
        handlers.On<cq_guild_quest_reward>((player, request) =>
        {
            if (Take(player, request.Meta_id, QuestType_e.GuildQuest) is { } info)
                player.Send(new sa_guild_quest_reward { Quest_info = info });
            else
                player.Refuse<sa_guild_quest_reward>(ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND);
        });
        handlers.On<cq_guild_mission_reward>((player, request) =>
        {
            if (Take(player, request.Meta_id, QuestType_e.GuildMission) is { } info)
                player.Send(new sa_guild_mission_reward { Quest_info = info });
            else
                player.Refuse<sa_guild_mission_reward>(ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND);
        });
        server.DeedReported += Count;
        // Runs once without waiting for the first interval, so that periods that ended while the
        // server was down are closed.
        server.Scheduler.After(TimeSpan.Zero, OnNewDay);
        server.Scheduler.Every(s_look, OnNewDay);
    }

    /// <summary>Sends the available quests when a guild master talks to the quest NPC. Returns false for all other characters.</summary>
    internal bool Offer(Player player, Creature npc)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        if (self is null || !GuildGrades.IsMaster(self.Grade))
            return false;
        player.Send(new sa_talk_npc_open_store
        {
            Type = NpcType_e.GuildQuestMaster, Unit_instant_id = npc.Id, Is_master = true,
            Receivable_quests = [.. Rows.Where(row => row.Type == QuestType_e.GuildQuest && Find(guild!, row) is null).Select(row => row.Meta_id)],
            Proceeding_quest = Shown(guild!, self),
        });
        return true;
    }

    /// <summary>
    /// A player without a guild gets an empty list instead of an error.
    /// </summary>
    void List(Player player, cq_guild_quest_list request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        player.Send(new sa_guild_quest_list { Proceeding_quest = self is null ? [] : Shown(guild!, self) });
    }

    /// <summary>
    /// Goes through the table rows and not the stored tasks, because Find may add missions to the
    /// stored tasks during the loop.
    /// </summary>
    internal List<QuestStepInfo> Shown(Guild guild, GuildMember member) =>
        [.. Rows.Select(row => (Row: row, Task: Find(guild, row))).Where(one => one.Task is not null).Select(one => Info(one.Row, one.Task!, member))];

    void Accept(Player player, cq_guild_quest_accept request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        guildQuest_data? row = server.Data.Find<guildQuest_data>(request.Meta_id);
        // The order matters: the later checks use the guild, which exists only if self does. A
        // quest whose steps are all completed is still found until its week ends, so it can't be
        // accepted twice in a week.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsMaster(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : server.Get<GuildMembers>().IsInWaitingPeriod(player.Session!.Character!) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : row is not { Type: QuestType_e.GuildQuest } || Find(guild!, row) is not null ? ResultCode_e.QUEST_GUILDQUEST_NOT_FOUND
            : null;
        if (player.Refuse<sa_guild_quest_accept>(problem))
            return;
        GuildQuestProgress task = Begin(guild!, row!);
        Guilds.Tell(guild!, new sn_guild_event { Guild_db_id = guild!.Id, Type = GuildEvent_e.QUEST, Value = row!.Meta_id, By = self!.Name });
        player.Send(new sa_guild_quest_accept { Accept_quest_info = Info(row!, task, self!) });
        // The master is left out because the answer above already contains the accepted quest.
        Show(guild!, except: player);
    }

    /// <summary>Sends the quests to all members who are online.</summary>
    void Show(Guild guild, Player? except = null)
    {
        foreach (Player player in Guilds.Listeners(guild).Where(player => player != except).ToList())
            List(player, new());
    }

    /// <summary>Returns the progress of a quest in the current day or week; null if it hasn't been accepted. Missions are started by the first call.</summary>
    GuildQuestProgress? Find(Guild guild, guildQuest_data row) =>
        Guilds.Get<GuildQuestState>(guild).Tasks.TryGetValue(row.Meta_id, out GuildQuestProgress? task) && task.Began >= PeriodOf(row) ? task
        : row.Type == QuestType_e.GuildMission ? Begin(guild, row)
        : null;

    /// <summary>
    /// Close must come first: an expired task of the same quest would otherwise be overwritten, and
    /// its uncollected rewards lost. Began is the start of the period and not the current time, so
    /// a quest accepted on the third day of a week still ends with that week.
    /// </summary>
    GuildQuestProgress Begin(Guild guild, guildQuest_data row)
    {
        Close(guild);
        return Guilds.Get<GuildQuestState>(guild).Tasks[row.Meta_id] = new() { Began = PeriodOf(row) };
    }

    /// <summary>Accepts all available quests. Used by bots that lead a guild.</summary>
    internal void AcceptAll(Guild guild)
    {
        foreach (guildQuest_data row in Rows.Where(row => row.Type == QuestType_e.GuildQuest && Find(guild, row) is null).ToList())
        {
            Begin(guild, row);
            Guilds.Tell(guild, new sn_guild_event { Guild_db_id = guild.Id, Type = GuildEvent_e.QUEST, Value = row.Meta_id, By = guild.Master?.Name ?? "" });
            Show(guild);
        }
    }

    /// <summary>Called every minute. On a new day, removes old quests, and sends the new quests and donation limits to online players.</summary>
    void OnNewDay()
    {
        DateTime today = server.Calendar.Today;
        // A daily check is enough for weekly quests too, as a new week also begins with a new day.
        if (m_day.Value == today)
            return;
        foreach (Guild guild in server.Accounts.OwnersOf<GuildQuestState>().Select(Guilds.Find).OfType<Guild>().ToList())
        {
            // Called directly because Show reaches only members who are online; a guild with
            // nobody online must be closed as well.
            Close(guild);
            Show(guild);
            // This message makes the clients request all guild data again.
            server.Get<GuildTreasury>().Tell(guild);
        }
        // Set after the loop, so a run that fails halfway doesn't mark the day as handled.
        m_day.Value = today;
    }

    /// <summary>Removes the quests of a past day or week. Rewards that weren't collected are sent by mail.</summary>
    void Close(Guild guild)
    {
        Dictionary<int, GuildQuestProgress> tasks = Guilds.Get<GuildQuestState>(guild).Tasks;
        // Only tasks that began before the current period are over. After the clock was set back,
        // a task lies in the future and is kept.
        List<(guildQuest_data Row, GuildQuestProgress Task)> over =
            [.. Rows.Where(row => tasks.TryGetValue(row.Meta_id, out GuildQuestProgress? task) && task.Began < PeriodOf(row))
                .Select(row => (row, tasks[row.Meta_id]))];
        if (over.Count == 0)
            return;
        // Unlike in Part, guild contribution is included, since the recipients are still members.
        foreach (GuildMember member in guild.Members)
            Send(member, over, GuildMail.Unclaimed, "", _ => true);
        over.ForEach(one => tasks.Remove(one.Row.Meta_id));
    }

    /// <summary>Sends a leaving member's uncollected rewards by mail, except for guild contribution.</summary>
    internal void Part(Guild guild, GuildMember member)
    {
        // Must be called while the guild's tasks still exist. They are left in place for the
        // remaining members.
        Dictionary<int, GuildQuestProgress> tasks = Guilds.Get<GuildQuestState>(guild).Tasks;
        Send(member, [.. Rows.Where(row => tasks.ContainsKey(row.Meta_id)).Select(row => (row, tasks[row.Meta_id]))], GuildMail.Parted, guild.Name,
            share => share.Type != RewardType_e.guild_contribution);
    }

    /// <summary>
    /// Sends the shares of all completed but uncollected steps together: with three steps done and
    /// StepOf returning 1, those of steps 1 and 2. Taken isn't advanced, so the caller must remove
    /// the tasks or the member afterwards, or the same rewards could be claimed again. Bots and
    /// deleted characters get nothing.
    /// </summary>
    void Send(GuildMember member, List<(guildQuest_data Row, GuildQuestProgress Task)> from, int form, string about, Func<reward_type_value, bool> isFor)
    {
        if (server.Get<GuildMembers>().IsBot(member) || server.Accounts.FindCharacter(member.Id) is not { } character)
            return;
        RolledReward.Of(from.SelectMany(one => Enumerable.Range(0, one.Task.Done.Count).Skip(StepOf(one.Task, member))
            .SelectMany(step => SharesOf(one.Row, step))).Where(isFor)).Send(character, server, form, about);
    }

    DateTime PeriodOf(guildQuest_data row)
    {
        Calendar calendar = server.Calendar;
        return row.Type == QuestType_e.GuildMission ? calendar.Today : calendar.StartOf(QuestPeriod.Week, new());
    }

    void Count(Avatar avatar, QuestCategory_e deed, int id, int count)
    {
        if (Guilds.Of(avatar.Character) is not { } guild || server.Get<GuildMembers>().IsInWaitingPeriod(avatar.Character))
            return;
        foreach (guildQuest_data row in Rows)
        {
            // The number of completed steps is also the index of the current one. Once all are
            // completed, there is no step at that index and the quest is skipped.
            if (Find(guild, row) is not { } task || row.Steps.ElementAtOrDefault(task.Done.Count) is not { } step
                || !new Objective(step.Condition_type, 0, step.Condition_count, null).IsMetBy(deed, id))
                continue;
            // Surplus isn't carried into the next step: at 8 of 10, a deed counting 5 gives 10,
            // and the next step starts at 0. The cap also makes the comparison by equality below
            // sufficient.
            task.Count = Math.Min(step.Condition_count, task.Count + count);
            if (task.Count == step.Condition_count)
                Finish(guild, row, task);
        }
    }

    void Finish(Guild guild, guildQuest_data row, GuildQuestProgress task)
    {
        // Read before Done grows, because afterwards its count refers to the next step.
        int step = task.Done.Count;
        (task.Count, task.Done) = (0, [.. task.Done, server.Now]);
        foreach (reward_type_value gift in GiftsOf(row, step).Where(gift => IsForGuild(row, gift)))
        {
            // IsForGuild lets only four types through, so the last branch is gold or keys, and one
            // of its two amounts is 0. An item with a count of 0 is stored once.
            if (gift.Type == RewardType_e.guild_exp)
                server.Get<GuildTreasury>().AddExperience(guild, gift.Value);
            else if (gift.Type == RewardType_e.item_meta_id)
                server.Get<GuildStorage>().Put(guild, gift.Value, Math.Max(1, gift.Count), GuildItemSrc_e.GuildQuest);
            else
                server.Get<GuildTreasury>().Earn(guild, gift.Type == RewardType_e.guild_money_gold ? gift.Value : 0,
                    gift.Type == RewardType_e.guild_money_key ? gift.Value : 0);
        }
        foreach (Player player in Guilds.Listeners(guild))
        {
            if (row.Type == QuestType_e.GuildQuest)
                player.Send(new sn_guild_quest_rewardable { Meta_id = row.Meta_id, Step = step });
            else
                player.Send(new sn_guild_mission_rewardable { Meta_id = row.Meta_id, Step = step });
        }
    }

    /// <summary>Hands out a member's reward for a step. Returns null if there is none to collect.</summary>
    QuestStepInfo? Take(Player player, int id, QuestType_e type)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // Find hides tasks of a past period, so their rewards can't be collected here and only
        // arrive by mail.
        if (player.Avatar is not { } avatar || self is null || server.Data.Find<guildQuest_data>(id) is not { } row || row.Type != type
            || Find(guild!, row) is not { } task)
            return null;
        int step = StepOf(task, self);
        if (step >= task.Done.Count)
            return null;
        // Also passes over steps completed before the member joined: if steps 0 and 1 are skipped
        // and step 2 is collected, the value becomes 3.
        task.Taken[self.Id] = step + 1;
        RolledReward.Of(SharesOf(row, step)).Give(avatar, server, type == QuestType_e.GuildMission
            ? ardo_msg_define.GetItemPlace_e.GetItemPlace_GuildMission : ardo_msg_define.GetItemPlace_e.GetItemPlace_GuildQuest);
        // Built after Taken has changed, so the client sees the member's next step.
        return Info(row, task, self);
    }

    /// <summary>
    /// The step must be a valid index of the row's steps; callers pass completed ones. A missing
    /// reward row means no rewards.
    /// </summary>
    List<reward_type_value> GiftsOf(guildQuest_data row, int step) =>
        server.Data.Find<reward_data>(row.Steps[step].Reward_meta_id)?.Reward_type_value_list ?? [];

    /// <summary>Returns the rewards that each member gets for a step.</summary>
    IEnumerable<reward_type_value> SharesOf(guildQuest_data row, int step) => GiftsOf(row, step).Where(gift => !IsForGuild(row, gift));

    /// <summary>Whether a reward goes to the guild instead of its members. Items go to the guild only in weekly quests.</summary>
    static bool IsForGuild(guildQuest_data row, reward_type_value gift) =>
        gift.Type is RewardType_e.guild_exp or RewardType_e.guild_money_gold or RewardType_e.guild_money_key
        || (gift.Type == RewardType_e.item_meta_id && row.Type == QuestType_e.GuildQuest);

    /// <summary>Returns the first step whose reward the member can still collect, or else the current step.</summary>
    static int StepOf(GuildQuestProgress task, GuildMember member)
    {
        // Starts after the collected steps and skips those completed before the member joined. For
        // a member since 10:00 and steps done at 9:00, 9:30 and 11:00, the result is 2. A step
        // completed at the very moment of joining counts.
        int step = task.Taken.GetValueOrDefault(member.Id);
        while (step < task.Done.Count && task.Done[step] < member.Since)
            step++;
        return step;
    }

    static QuestStepInfo Info(guildQuest_data row, GuildQuestProgress task, GuildMember member)
    {
        // With three steps, last is 2. If one is completed and uncollected, step 0 is shown as
        // rewardable with its full count; once collected, step 1 shows the guild's running count.
        // After all three are collected, step is 3, which is shown as step 2 and complete.
        int step = StepOf(task, member), last = row.Steps.Count - 1;
        bool isDone = step < task.Done.Count, isOver = step > last;
        return new()
        {
            Meta_id = row.Meta_id, Type = row.Type, Step = Math.Min(step, last),
            Count = isDone || isOver ? row.Steps[Math.Min(step, last)].Condition_count : task.Count,
            States = isOver ? QuestStates_e.Complete : isDone ? QuestStates_e.Rewardable : QuestStates_e.Progress,
        };
    }
}
