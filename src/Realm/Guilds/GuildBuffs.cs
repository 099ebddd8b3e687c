/*
 * Lets the guild's master raise and activate buffs for gold, and keeps the online members up to
 * date as buffs start and end. Raise and Use get the guild or a refusal from Master, read the
 * current level through Of, pay, and store the new level through Set. An activation must be stored
 * before Renew runs, because Greet builds its messages from the saved state. Tick then looks for
 * buffs that have ended since its previous run. The two sides share m_busy: Set adds a guild, and
 * Tick drops it once none of its buffs is running.
 */
using ardo_define_guild;
using ardo_msg_buff;
using ardo_msg_guild;
using buff_meta;
using guild_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Buffs for all members of a guild. The master pays for them with the guild's gold.</summary>
public sealed class GuildBuffs(GameServer server) : IFeature
{
    /// <summary>
    /// The interval between checks, and so roughly the longest delay before members learn that a
    /// buff has ended.
    /// </summary>
    static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    // Guilds that may have active buffs, so that each tick only checks these.
    readonly RollbackSet<long> m_busy = [.. server.Accounts.OwnersOf<GuildBuffState>()];

    /// <summary>When the end of buffs was checked last.</summary>
    DateTime m_lastLook;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_buff_list>(List);
        handlers.On<cq_guild_buff_levelup>(Raise);
        handlers.On<cq_guild_buff_use>(Use);
        server.Arrived += Greet;
        server.Scheduler.Every(s_look, Tick);
    }

    void List(Player player, cq_guild_buff_list request)
    {
        // An unknown guild id isn't refused but answered with an empty list.
        Guild? guild = Guilds.Find(request.Guild_db_id);
        player.Send(new sa_guild_buff_list
        {
            Guild_db_id = request.Guild_db_id,
            // Include unused buffs, since the client only offers those in the list.
            Buffs = guild is null ? [] : [.. (Guilds.Row.Buffs ?? []).Select(row => Info(row.Buff_meta_id, Of(guild, row.Buff_meta_id)))],
        });
    }

    void Raise(Player player, cq_guild_buff_levelup request)
    {
        Guild? guild = Master(player, request.Buff_meta_id, out ResultCode_e? problem);
        // The placeholder for a missing guild only keeps the next lines free of null checks.
        // Master has set a problem in that case, so the placeholder is never stored.
        GuildBuffLevel skill = guild is null ? new(0, null) : Of(guild, request.Buff_meta_id);
        List<BuffLevelData> steps = server.Data.Find<buff_data>(request.Buff_meta_id)?.Level_data_list ?? [];
        // The first matching reason wins, and Pay comes last so that gold is only taken when
        // nothing else stands in the way. The client names the level it wants, which must be the
        // next one and must exist. Price and required guild level come from the entry of the
        // current level: with three entries and Step 0, a request for 1 is checked against entry
        // 0, while at Step 2 a request for 3 is refused because the entries end at 2.
        problem ??= request.Level_index != skill.Step + 1 || request.Level_index >= steps.Count ? ResultCode_e.GUILD_NOT_MATCH_SKILL_LEVEL
            : skill.Ends is not null ? ResultCode_e.GUILD_ALREADY_HAS_BUFF
            : guild!.Level < steps[skill.Step].Need_guild_level ? ResultCode_e.GUILD_NOT_ENOUGH_LEVEL
            : server.Get<GuildTreasury>().Pay(guild, steps[skill.Step].Guild_levelup_gold) ? null
            : ResultCode_e.GUILD_NOT_ENOUGH_MONEY;
        if (player.Refuse<sa_guild_buff_levelup>(problem))
            return;
        Set(guild!, request.Buff_meta_id, skill = skill with { Step = skill.Step + 1 });
        player.Send(new sa_guild_buff_levelup { Buff_info = Info(request.Buff_meta_id, skill) });
        Tell(guild!, request.Buff_meta_id, skill);
    }

    void Use(Player player, cq_guild_buff_use request)
    {
        Guild? guild = Master(player, request.Buff_meta_id, out ResultCode_e? problem);
        GuildBuffLevel skill = guild is null ? new(0, null) : Of(guild, request.Buff_meta_id);
        // Null if the buff is unknown, has no level data or has no entry for the saved level. The
        // checks below turn this into a refusal before any gold is taken.
        BuffLevelData? step = server.Data.Find<buff_data>(request.Buff_meta_id)?.Level_data_list?.ElementAtOrDefault(skill.Step);
        problem ??= step is null ? ResultCode_e.GUILD_NOT_FOUND_SKILL
            : skill.Ends is not null ? ResultCode_e.GUILD_ALREADY_HAS_BUFF
            : server.Get<GuildTreasury>().Pay(guild!, step.Guild_use_gold) ? null
            : ResultCode_e.GUILD_NOT_ENOUGH_MONEY;
        if (player.Refuse<sa_guild_buff_use>(problem))
            return;
        skill = Begin(guild!, request.Buff_meta_id, skill, step!);
        player.Send(new sa_guild_buff_use { Buff_info = Info(request.Buff_meta_id, skill) });
    }

    /// <summary>
    /// Expects that the price has been paid and that the buff is inactive. Duration_time counts in
    /// milliseconds, so 60000 sets the end one minute from now.
    /// </summary>
    GuildBuffLevel Begin(Guild guild, int id, GuildBuffLevel skill, BuffLevelData step)
    {
        Set(guild, id, skill = skill with { Ends = server.Now.AddMilliseconds(step.Duration_time) });
        Tell(guild, id, skill);
        Renew(guild);
        return skill;
    }

    /// <summary>Notifies the members of an activated or improved buff.</summary>
    void Tell(Guild guild, int id, GuildBuffLevel skill) => Guilds.Tell(guild, new sn_guild_event
    {
        Guild_db_id = guild.Id, Type = GuildEvent_e.SKILL, Value = id, Count = skill.Ends is null ? skill.Step + 1 : 0, By = guild.Master?.Name ?? "",
    });

    /// <summary>Activates all inactive buffs that the guild can pay for. Used by bots that lead a guild.</summary>
    internal void Begin(Guild guild)
    {
        // Works in the order of the buff table, so earlier rows get the gold first. A buff that is
        // too expensive is skipped, and a cheaper one further down can still be activated.
        foreach (int id in (Guilds.Row.Buffs ?? []).Select(row => row.Buff_meta_id).Where(id => Guilds.Has(guild, GuildUnlockType_e.Buff, id)))
        {
            GuildBuffLevel skill = Of(guild, id);
            if (skill.Ends is null && server.Data.Find<buff_data>(id)?.Level_data_list?.ElementAtOrDefault(skill.Step) is { } step
                && server.Get<GuildTreasury>().Pay(guild, step.Guild_use_gold))
                Begin(guild, id, skill, step);
        }
    }

    /// <summary>Returns the guild whose buff the player may change, or null and the reason for the refusal.</summary>
    Guild? Master(Player player, int skill, out ResultCode_e? problem)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // The order matters: the grade can only be read once a membership is known, and a guild
        // exists whenever no problem is found. The buff must both be listed in the guild table and
        // be unlocked for this guild.
        problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsMaster(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : server.Get<GuildMembers>().IsInWaitingPeriod(player.Session!.Character!) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : Guilds.Row.Buffs?.Exists(row => row.Buff_meta_id == skill) != true || !Guilds.Has(guild!, GuildUnlockType_e.Buff, skill)
                ? ResultCode_e.GUILD_NOT_FOUND_SKILL
            : null;
        return problem is null ? guild : null;
    }

    /// <summary>Returns the level of a buff, and its end if it is active.</summary>
    GuildBuffLevel Of(Guild guild, int skill) => Guilds.Get<GuildBuffState>(guild).Skills.GetValueOrDefault(skill) is not { } saved ? new(0, null)
        : saved.Ends > server.Now ? saved : saved with { Ends = null };

    /// <summary>
    /// Stores the level and has Tick watch the guild again. This also happens after a mere level
    /// increase; if no buff is running then, the next Tick removes the guild from the set.
    /// </summary>
    void Set(Guild guild, int id, GuildBuffLevel skill)
    {
        Guilds.Get<GuildBuffState>(guild).Skills[id] = skill;
        m_busy.Add(guild.Id);
    }

    /// <summary>Sends the active guild buffs to a player who enters a zone.</summary>
    void Greet(Avatar avatar)
    {
        if (Guilds.Of(avatar.Character) is not { } guild)
            return;
        foreach ((int id, GuildBuffLevel skill) in Guilds.Get<GuildBuffState>(guild).Skills)
        {
            // This reads the saved entries directly instead of through Of, so past end dates are
            // still in them and must be skipped here. Buffs without data for their level are
            // skipped, too.
            if (skill.Ends is not { } end || end <= server.Now
                || server.Data.Find<buff_data>(id)?.Level_data_list?.ElementAtOrDefault(skill.Step) is not { } step)
                continue;
            avatar.Player.Send(new sn_buff_attach
            {
                UnitInstantId = avatar.Id,
                Info2 = new()
                {
                    Buff_meta_id = id, Buff_level = (short)step.Level, Stack_count = 1, Instant_id = avatar.Id, Effects = [],
                    Condition_value = step.Condition_value,
                    Duration_time = Math.Max(1, (int)(end - server.Now).TotalMilliseconds),
                },
            });
        }
    }

    /// <summary>
    /// Notifies the members when a buff ends. The end date stays saved, so that the buff continues if the computer's clock was ahead and is corrected.
    /// </summary>
    void Tick()
    {
        // Each run covers the ends after the previous check up to and including now. With checks
        // at 12:00:00 and 12:00:01, an end at exactly 12:00:01 is reported by the second and not
        // again by the third. The field starts at DateTime.MinValue, so the first run covers all
        // saved ends that have already passed.
        DateTime before = m_lastLook, now = m_lastLook = server.Now;
        // Iterates over a copy, because guilds are removed from the set within the loop.
        foreach (long id in m_busy.ToList())
        {
            if (Guilds.Find(id) is not { } guild)
            {
                m_busy.Remove(id);
                continue;
            }
            Dictionary<int, GuildBuffLevel> skills = Guilds.Get<GuildBuffState>(guild).Skills;
            List<int> ended = [.. skills.Where(skill => skill.Value.Ends > before && skill.Value.Ends <= now).Select(skill => skill.Key)];
            foreach (int skill in ended)
            {
                foreach (Avatar avatar in Guilds.Listeners(guild).Select(player => player.Avatar).OfType<Avatar>())
                    avatar.Player.Send(new sn_buff_detach { UnitInstantId = avatar.Id, BuffMetaId = skill });
            }
            // Runs after the detach messages, and once per guild even if several buffs ended
            // together. It updates the stats and sends the buffs that are still running again.
            if (ended.Count > 0)
                Renew(guild);
            if (!skills.Values.Any(skill => skill.Ends > now))
                m_busy.Remove(id);
        }
    }

    /// <summary>Replaces a character's guild buffs after it has joined or left a guild.</summary>
    internal void UpdateBuffs(Character character)
    {
        // Characters without an avatar in the world need no messages; Greet sends them their buffs
        // when they arrive.
        if (server.PlayerOf(character)?.Avatar is not { } avatar)
            return;
        // Detaches all buffs in the table, since the character's former guild isn't known here.
        // Renew then attaches those of the present guild, if there is one, so the membership must
        // already have been changed when this is called.
        foreach (GuildBuff row in Guilds.Row.Buffs ?? [])
            avatar.Player.Send(new sn_buff_detach { UnitInstantId = avatar.Id, BuffMetaId = row.Buff_meta_id });
        Renew(avatar);
    }

    void Renew(Avatar avatar)
    {
        Stats.Update(avatar, server.Data);
        Greet(avatar);
    }

    void Renew(Guild guild)
    {
        foreach (Avatar avatar in Guilds.Listeners(guild).Select(player => player.Avatar).OfType<Avatar>().ToList())
            Renew(avatar);
    }

    /// <summary>
    /// The level is sent as the index starting at 0, and an end time of 0 means that the buff isn't
    /// active.
    /// </summary>
    static guild_buff Info(int id, GuildBuffLevel skill) => new() { Buff_meta_id = id, Level_index = (short)skill.Step, End_time = skill.Ends?.Ticks ?? 0 };
}
