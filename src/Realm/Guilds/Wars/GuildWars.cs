using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;
using guildwar_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// Schedules and runs guild wars: opens a war's zone when it is due, settles the war when it ends, and lets bot guilds of similar rating challenge guilds that
/// have no war.
/// </summary>
public sealed class GuildWars(GameServer server) : IFeature
{
    // s_notice: how long before its start a war against a bot guild is announced. s_remembered: how long a finished war stays listed.
    static readonly TimeSpan s_hour = TimeSpan.FromHours(1), s_notice = TimeSpan.FromMinutes(3), s_remembered = TimeSpan.FromHours(3),
        s_minute = TimeSpan.FromMinutes(1);

    const double Stakes = 32;

    readonly RollbackDictionary<long, GuildWarRun> m_open = [];

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    List<GuildWar> All => server.Accounts.Realm.Get<GuildWarState>().Wars;

    public void Register(RequestHandlers handlers)
    {
        All.FindAll(war => !war.IsOver).ForEach(Expect);
        server.Scheduler.Every(s_minute, Challenge);
    }

    internal GuildWar? Find(long id) => All.Find(war => war.Id == id);

    /// <summary>Returns the guild's wars, ordered by their start.</summary>
    internal IEnumerable<GuildWar> Of(Guild guild) => All.Where(war => war.Has(guild.Id)).OrderBy(war => war.Start);

    /// <summary>Returns the run of a war, which exists from the time at which players can enter until the war is over; otherwise null.</summary>
    internal GuildWarRun? RunOf(GuildWar war) => m_open.GetValueOrDefault(war.Id);

    /// <summary>Whether the guild is fighting a guild war or a territory war now. It can't be disbanded until that war is over.</summary>
    internal bool IsFighting(Guild guild) => Of(guild).Any(war => m_open.ContainsKey(war.Id) && war.IsFought) || server.Get<Territories>().IsFighting(guild);

    /// <summary>Cancels the unfinished wars of a guild that is disbanded, and removes the guild from the territories.</summary>
    internal void RemoveGuild(Guild guild)
    {
        foreach (GuildWar war in Of(guild).Where(war => !war.IsOver).ToList())
            CallOff(war, Event_Zone_Step_e._BEGIN);
        server.Get<Territories>().RemoveGuild(guild);
    }

    internal guildwar_data? RowOf(GuildWarType_e kind) => server.Data.Rows<guildwar_data>().Values.FirstOrDefault(row => row.Guild_war_type == kind);

    /// <summary>Returns how many more wars the guild may schedule.</summary>
    internal int FreeSlots(Guild guild) => Guilds.LevelOf(guild).Battleslot_count - Of(guild).Count(TakesPlace);

    /// <summary>Whether the war takes up one of the guild's battle slots. Finished wars and the hourly wars against bot guilds don't.</summary>
    internal bool TakesPlace(GuildWar war) => !war.IsOver && GuildWarSchedule.TakesPlace(war.Start, server.Calendar.Zone);

    internal bool Knows(Guild guild, guildwar_data row) => Guilds.Has(guild, GuildUnlockType_e.GuildWar, row.Meta_id);

    internal GuildWar Add(GuildWarType_e kind, DateTime start, Guild blue, Guild red)
    {
        GuildWar war = new() { Id = server.Accounts.NextId(), Kind = kind, Start = start, Blue = blue.Id, Red = red.Id };
        All.RemoveAll(old => old.IsOver && old.Start + s_remembered < server.Now);
        All.Add(war);
        Expect(war);
        Tell(war);
        return war;
    }

    void Expect(GuildWar war)
    {
        if (RowOf(war.Kind) is { } row)
            server.Scheduler.At(war.Start.AddMilliseconds(-row.Time_wait), () => Open(war.Id));
    }

    void Open(long id)
    {
        if (Find(id) is not { IsOver: false } war || RowOf(war.Kind) is not { } row || m_open.ContainsKey(id))
            return;
        if (Guilds.Find(war.Blue) is null || Guilds.Find(war.Red) is null || server.Data.Find<zone_data>(row.Zone_meta_id) is not { } zone)
            CallOff(war, Event_Zone_Step_e._BEGIN);
        else if (server.Now > war.Start.AddMilliseconds(row.Time_countdown + row.Time_play))
            // The server wasn't running during the war.
            Settle(war);
        else
        {
            m_open[id] = war.Kind switch
            {
                GuildWarType_e.HUNT => new HuntWarRun(server, war, row, zone),
                GuildWarType_e.Occupation => new OccupationWarRun(server, war, row, zone),
                _ => new FreeForAllWarRun(server, war, row, zone),
            };
            Tell(war);
        }
    }

    /// <summary>
    /// Schedules a war against a bot guild of another alliance for each guild that has a player online and no other war around that time.
    /// </summary>
    void Challenge()
    {
        DateTime start = NextHalf(server.Now + s_notice);
        foreach (Guild guild in server.Players
            .Select(player => player.Session?.Character is { } character && !server.Get<GuildMembers>().IsInWaitingPeriod(character) ? Guilds.Of(character)
            : null)
            .OfType<Guild>().Distinct().ToList())
        {
            List<guildwar_data> known = [.. server.Data.Rows<guildwar_data>().Values
                .Where(row => row.Guild_war_type < GuildWarType_e.TerritoryWar && Knows(guild, row)).OrderBy(row => row.Meta_id)];
            if (!guild.Fights || known.Count == 0 || Of(guild).Any(war => !war.IsOver && war.Start - start < s_hour))
                continue;
            // A different war type each hour.
            guildwar_data row = known[(int)(start.Ticks / TimeSpan.TicksPerHour % known.Count)];
            if (server.Get<BotGuilds>().All.Where(other => other.Id != guild.Id && (guild.Alliance == 0 || other.Alliance != guild.Alliance))
                .MinBy(other => Math.Abs(other.Wars.Rating - guild.Wars.Rating)) is { } foe)
                Add(row.Guild_war_type, start, foe, guild);
        }
    }

    /// <summary>Returns the next time at half past the hour, in the server's time zone.</summary>
    DateTime NextHalf(DateTime time)
    {
        DateTime half = server.Calendar.HourOf(time, s_hour).AddMinutes(GuildWarSchedule.GuestsMinute);
        return half > time ? half : half + s_hour;
    }

    /// <summary>
    /// Removes a war that is cancelled or ends without a winner, and notifies both guilds. <paramref name="step"/> tells the clients whether it was cancelled.
    /// </summary>
    void CallOff(GuildWar war, Event_Zone_Step_e step)
    {
        All.Remove(war);
        foreach (Guild guild in SidesOf(war))
        {
            BattleSlotInfo none = server.Get<GuildWarRequests>().Info(war, guild);
            (none.Battle_slot_state, none.Guildwar_step) = (BattleSlotState_e.EMPTY, step);
            Guilds.Tell(guild, new sn_guildwar_battleslot_update { Battleslot = none });
        }
        if (m_open.Remove(war.Id, out GuildWarRun? run))
            run.CallOff();
    }

    /// <summary>
    /// Ends a war, updates the ratings and rewards everybody who took part. A war without a single fight has no winner. Returns the winning guild's ID, or 0.
    /// </summary>
    internal long Settle(GuildWar war)
    {
        if (war.IsOver)
            return war.Winner;
        m_open.Remove(war.Id);
        if (Guilds.Find(war.Blue) is not { } blue || Guilds.Find(war.Red) is not { } red || RowOf(war.Kind) is not { } row || !war.IsFought)
        {
            CallOff(war, Event_Zone_Step_e.Ended);
            return 0;
        }
        war.IsOver = true;
        // With equal points the guild with the lower rating wins.
        bool blueWins = war.BluePoints == war.RedPoints ? blue.Wars.Rating < red.Wars.Rating : war.BluePoints > war.RedPoints;
        war.Winner = blueWins ? blue.Id : red.Id;
        double chance = Wire.GuildWarRating.Chance(blue.Wars.Rating, red.Wars.Rating, server.Data.Config.guildwar.default_elo);
        Pay(war, row, blue, blueWins, chance);
        Pay(war, row, red, !blueWins, 1 - chance);
        int stakes = (int)Math.Round(Stakes * ((blueWins ? 1 : 0) - chance));
        (blue.Wars.Rating, red.Wars.Rating) = (blue.Wars.Rating + stakes, red.Wars.Rating - stakes);
        Guilds.UpdateRankings();
        foreach (Guild guild in new[] { blue, red })
            Guilds.Tell(guild, new sn_guildwar_gameend { Win_guild_db_id = war.Winner, Battleslot = server.Get<GuildWarRequests>().Info(war, guild) });
        Tell(war);
        return war.Winner;
    }

    void Pay(GuildWar war, guildwar_data row, Guild guild, bool wins, double chance)
    {
        Wire.GameConstants.guildwar rules = server.Data.Config.guildwar;
        int points = GuildWarRating.Of(wins ? row.Winner_guild_point_base : row.Loser_guild_point_base, rules.guild_point_acc, chance);
        int contribution = GuildWarRating.Of(wins ? row.Winner_guild_contribution_base
            : row.Loser_guild_contribution_base, rules.guild_contribution_acc, chance);
        server.Get<GuildBattleRewards>().Pay(war, guild, wins, points, contribution, GuildBattleRewards.ThingsFor(row, wins));
        guild.Wars.Count(war.Kind, wins);
    }

    IEnumerable<Guild> SidesOf(GuildWar war) => new[] { Guilds.Find(war.Blue), Guilds.Find(war.Red) }.OfType<Guild>();

    /// <summary>Sends the current state of a war to the members of both guilds.</summary>
    internal void Tell(GuildWar war)
    {
        foreach (Guild guild in SidesOf(war))
            Guilds.Tell(guild, new sn_guildwar_battleslot_update { Battleslot = server.Get<GuildWarRequests>().Info(war, guild) });
    }
}
