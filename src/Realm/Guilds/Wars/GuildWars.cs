using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;
using guildwar_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// The wars of guilds by the realm's clock: opens their grounds, settles them when they end, and finds somebody of about the same strength for
/// whoever has nobody to fight.
/// </summary>
public sealed class GuildWars(GameServer server) : IFeature
{
    // The people of the coast come at half past, and say so some minutes before.
    static readonly TimeSpan s_hour = TimeSpan.FromHours(1), s_notice = TimeSpan.FromMinutes(3), s_remembered = TimeSpan.FromHours(3),
        s_minute = TimeSpan.FromMinutes(1);

    const double Stakes = 32;

    readonly RollbackDictionary<long, GuildWarRun> m_open = [];

    GuildRegistry Book => server.Get<GuildRegistry>();

    List<GuildWar> All => server.Accounts.Realm.Get<GuildWarState>().Wars;

    public void Register(RequestHandlers handlers)
    {
        All.FindAll(war => !war.IsOver).ForEach(Expect);
        server.Scheduler.Every(s_minute, Challenge);
    }

    internal GuildWar? Find(long id) => All.Find(war => war.Id == id);

    /// <summary>A guild's own, the next one first.</summary>
    internal IEnumerable<GuildWar> Of(Guild guild) => All.Where(war => war.Has(guild.Id)).OrderBy(war => war.Start);

    /// <summary>The ground of a war, from the moment at which people gather there until it is over.</summary>
    internal GuildWarRun? RunOf(GuildWar war) => m_open.GetValueOrDefault(war.Id);

    /// <summary>Somebody has fought already in a war of the guild's, or for one of its beacons. Until that is over it can't end.</summary>
    internal bool IsFighting(Guild guild) => Of(guild).Any(war => m_open.ContainsKey(war.Id) && war.IsFought) || server.Get<Territories>().IsFighting(guild);

    /// <summary>A guild ends: whatever it has arranged is off, and the others hear of it.</summary>
    internal void RemoveGuild(Guild guild)
    {
        foreach (GuildWar war in Of(guild).Where(war => !war.IsOver).ToList())
            CallOff(war, Event_Zone_Step_e._BEGIN);
        server.Get<Territories>().RemoveGuild(guild);
    }

    internal guildwar_data? RowOf(GuildWarType_e kind) => server.Data.Rows<guildwar_data>().Values.FirstOrDefault(row => row.Guild_war_type == kind);

    /// <summary>How many wars a guild may still have before it.</summary>
    internal int FreeSlots(Guild guild) => Book.LevelOf(guild).Battleslot_count - Of(guild).Count(TakesPlace);

    /// <summary>Neither what is over nor the coast's hourly war keeps a guild from a challenge.</summary>
    internal bool TakesPlace(GuildWar war) => !war.IsOver && GuildWarSchedule.TakesPlace(war.Start, server.Calendar.Zone);

    internal bool Knows(Guild guild, guildwar_data row) => Book.Has(guild, GuildUnlockType_e.GuildWar, row.Meta_id);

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
        if (Book.Find(war.Blue) is null || Book.Find(war.Red) is null || server.Data.Find<zone_data>(row.Zone_meta_id) is not { } zone)
            CallOff(war, Event_Zone_Step_e._BEGIN);
        else if (server.Now > war.Start.AddMilliseconds(row.Time_countdown + row.Time_play))
            // The realm was away for all of it.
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

    /// <summary>Each guild with somebody who plays and nobody to fight is challenged by one of the coast.</summary>
    void Challenge()
    {
        DateTime start = NextHalf(server.Now + s_notice);
        foreach (Guild guild in server.Players
            .Select(player => player.Session?.Character is { } character && !server.Get<GuildMembers>().IsInWaitingPeriod(character) ? Book.Of(character)
            : null)
            .OfType<Guild>().Distinct().ToList())
        {
            List<guildwar_data> known = [.. server.Data.Rows<guildwar_data>().Values
                .Where(row => row.Guild_war_type < GuildWarType_e.TerritoryWar && Knows(guild, row)).OrderBy(row => row.Meta_id)];
            if (!guild.Fights || known.Count == 0 || Of(guild).Any(war => !war.IsOver && war.Start - start < s_hour))
                continue;
            // Each hour another kind.
            guildwar_data row = known[(int)(start.Ticks / TimeSpan.TicksPerHour % known.Count)];
            if (server.Get<BotGuilds>().All.Where(other => other.Id != guild.Id)
                .MinBy(other => Math.Abs(other.Wars.Rating - guild.Wars.Rating)) is { } foe)
                Add(row.Guild_war_type, start, foe, guild);
        }
    }

    /// <summary>Half past by the clocks here.</summary>
    DateTime NextHalf(DateTime time)
    {
        DateTime half = server.Calendar.HourOf(time, s_hour).AddMinutes(GuildWarSchedule.GuestsMinute);
        return half > time ? half : half + s_hour;
    }

    /// <summary>It won't be, or nobody has won it; the step tells which. Both guilds hear of it.</summary>
    void CallOff(GuildWar war, Event_Zone_Step_e step)
    {
        All.Remove(war);
        foreach (Guild guild in SidesOf(war))
        {
            BattleSlotInfo none = server.Get<GuildWarRequests>().Info(war, guild);
            (none.Battle_slot_state, none.Guildwar_step) = (BattleSlotState_e.EMPTY, step);
            Book.Tell(guild, new sn_guildwar_battleslot_update { Battleslot = none });
        }
        if (m_open.Remove(war.Id, out GuildWarRun? run))
            run.CallOff();
    }

    /// <summary>It is over: rates the guilds, and pays everybody who was there. Where nobody has struck, nobody wins. Gives the winner; 0 for nobody.</summary>
    internal long Settle(GuildWar war)
    {
        if (war.IsOver)
            return war.Winner;
        m_open.Remove(war.Id);
        if (Book.Find(war.Blue) is not { } blue || Book.Find(war.Red) is not { } red || RowOf(war.Kind) is not { } row || !war.IsFought)
        {
            CallOff(war, Event_Zone_Step_e.Ended);
            return 0;
        }
        war.IsOver = true;
        // Even means that the weaker one has done more.
        bool blueWins = war.BluePoints == war.RedPoints ? blue.Wars.Rating < red.Wars.Rating : war.BluePoints > war.RedPoints;
        war.Winner = blueWins ? blue.Id : red.Id;
        double chance = Wire.GuildWarRating.Chance(blue.Wars.Rating, red.Wars.Rating, server.Data.Config.guildwar.default_elo);
        Pay(war, row, blue, blueWins, chance);
        Pay(war, row, red, !blueWins, 1 - chance);
        int stakes = (int)Math.Round(Stakes * ((blueWins ? 1 : 0) - chance));
        (blue.Wars.Rating, red.Wars.Rating) = (blue.Wars.Rating + stakes, red.Wars.Rating - stakes);
        Book.UpdateRankings();
        foreach (Guild guild in new[] { blue, red })
            Book.Tell(guild, new sn_guildwar_gameend { Win_guild_db_id = war.Winner, Battleslot = server.Get<GuildWarRequests>().Info(war, guild) });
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

    IEnumerable<Guild> SidesOf(GuildWar war) => new[] { Book.Find(war.Blue), Book.Find(war.Red) }.OfType<Guild>();

    /// <summary>Shows a war to the people of both guilds as it is now.</summary>
    internal void Tell(GuildWar war)
    {
        foreach (Guild guild in SidesOf(war))
            Book.Tell(guild, new sn_guildwar_battleslot_update { Battleslot = server.Get<GuildWarRequests>().Info(war, guild) });
    }
}
