/*
 * Answers four client requests: a guild's list of wars, suggestions for opponents, a challenge to
 * another guild, and entry to a war. Register binds each message type to its handler, which looks
 * up the guilds and wars, works out a result code and sends either a refusal or the answer. The
 * class keeps no state of its own: wars come from GuildWars, guilds from GuildRegistry, and a
 * running battle from the GuildWarRun that belongs to a war. Territory wars go through
 * TerritoryRequests instead, both in the list and on entry.
 */
using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_guild;
using guildwar_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Answers requests about guild wars: the schedule, challenges and entering a war.</summary>
public sealed class GuildWarRequests(GameServer server) : IFeature
{
    /// <summary>
    /// Upper limit for the suggested guilds, whatever count the client asks for.
    /// </summary>
    const int MostAtOnce = 10;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    GuildWars Wars => server.Get<GuildWars>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guildwar_battleslots>(List);
        handlers.On<cq_guildwar_recommand_guilds>(Recommend);
        handlers.On<cq_guildwar_challenge>(Challenge);
        handlers.On<cq_guildwar_join>(Join);
    }

    /// <summary>Returns a war from a guild's point of view.</summary>
    internal BattleSlotInfo Info(GuildWar war, Guild own)
    {
        bool isBlue = war.Blue == own.Id;
        // Without a row, the zone is 0 and the end equals the start, since a null time makes the
        // whole sum null. With a countdown of 60,000 ms and a play time of 600,000 ms, the end is
        // 11 minutes after the start.
        guildwar_data? row = Wars.RowOf(war.Kind);
        // Null while the war has no open zone; the opponent's entry count is then 0, and our own
        // is taken from the saved fighters who are still members. IsOver is tested before the run,
        // so a finished war is shown as ended even if its run still exists.
        GuildWarRun? run = Wars.RunOf(war);
        return new()
        {
            Battleslotinfo_db_id = war.Id, Guildwar_type = war.Kind, Start_time = war.Start.Ticks, Zone_meta_id = row?.Zone_meta_id ?? 0,
            End_time = war.Start.AddMilliseconds((row?.Time_countdown + row?.Time_play) ?? 0).Ticks,
            Other_guild_info = Guilds.Known.TryGetValue(war.OtherOf(own.Id), out GuildInfoMinimal? other) ? Guilds.Ranked(other) : null,
            // Before the war, the declaring guild is blue. As soon as it has opened, all players see their own team as blue.
            Other_is_blue_team = !isBlue && run is null && !war.IsOver,
            Our_guild_point = isBlue ? war.BluePoints : war.RedPoints, Other_guild_point = isBlue ? war.RedPoints : war.BluePoints,
            Our_guild_entry_count = run?.CountOf(own.Id) ?? own.Members.Count(member => war.Fighters.Contains(member.Id)),
            Other_guild_entry_count = run?.CountOf(war.OtherOf(own.Id)) ?? 0,
            Battle_slot_state = war.IsOver ? BattleSlotState_e.End : run is null ? BattleSlotState_e.Wait
                : run.Step < Event_Zone_Step_e.Started ? BattleSlotState_e.Load : BattleSlotState_e.Game,
            Guildwar_step = war.IsOver ? Event_Zone_Step_e.Ended : run?.Step ?? 0, Is_win = war.Winner == own.Id,
        };
    }

    /// <summary>
    /// An unknown guild ID is answered with empty lists, not with a refusal.
    /// </summary>
    void List(Player player, cq_guildwar_battleslots request) => player.Send(new sa_guildwar_battleslots
    {
        Guild_db_id = request.Guild_db_id, Battleslots = Guilds.Find(request.Guild_db_id) is { } guild ? [.. Wars.Of(guild).Select(war => Info(war, guild))]
        : [],
        Territory_battle_slots = Guilds.Find(request.Guild_db_id) is { } fighter ? server.Get<TerritoryRequests>().SlotsOf(fighter) : [],
    });

    /// <summary>Sends guilds with a similar rating as suggested opponents.</summary>
    void Recommend(Player player, cq_guildwar_recommand_guilds request)
    {
        // Without a guild the list is empty. With an own rating of 1500, guilds rated 1480 and
        // 1520 are equally close, so the lower ID comes first; one rated 1530 follows.
        Guild? own = Guilds.Of(player.Session!.Character!);
        player.Send(new sa_guildwar_recommand_guilds
        {
            Recommand_guilds = own is null ? [] : [.. Guilds.Known.Values.Where(other => other.Db_id != own.Id && other.Guildwar_enabled)
                .OrderBy(other => Math.Abs(other.Guildwar_ranking_point - own.Wars.Rating)).ThenBy(other => other.Db_id)
                .Take(Math.Clamp(request.Count, 0, MostAtOnce)).Select(Guilds.Ranked)],
        });
    }

    void Challenge(Player player, cq_guildwar_challenge request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        Guild? other = Guilds.Find(request.Other_guild_db_id);
        // Territory wars can't be declared here: their type leaves the row null, which is refused
        // below.
        guildwar_data? row = request.Type < GuildWarType_e.TerritoryWar ? Wars.RowOf(request.Type) : null;
        // The index counts from 1, so 1 means FirstHour. An hour outside the schedule gives the
        // default date, which marks the start as invalid.
        int hour = GuildWarSchedule.FirstHour - 1 + request.Start_time_index;
        DateTime start = hour is < GuildWarSchedule.FirstHour or > GuildWarSchedule.LastHour ? default
            : server.Calendar.FromLocal(server.Calendar.LocalNow.Date.AddDays(GuildWarSchedule.DaysAhead).AddHours(hour));
        // The first matching case decides, and later cases rely on earlier ones: guild is only
        // used once self is known, and row and other only after their null checks. An overlap is
        // an unfinished war of either guild at the same start, or a war between these two that
        // still takes a place.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsAtLeast(self.Grade, guild!.WarGrade) ? ResultCode_e.GUILD_PERMISSION
            : server.Get<GuildMembers>().IsInWaitingPeriod(player.Session!.Character!) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : other is null || other == guild ? ResultCode_e.GUILD_GUILD_NOT_FOUND
            : row is null || start == default || !guild.Fights || !other.Fights ? ResultCode_e.GUILDWAR_CHALLENGE
            : Wars.FreeSlots(guild) < 1 || Wars.FreeSlots(other) < 1 ? ResultCode_e.GUILDWAR_BATTLESLOTS
            : !Wars.Knows(guild, row) || !Wars.Knows(other, row) ? ResultCode_e.GUILDWAR_MINIMUP_LEVEL
            : Wars.Of(guild).Concat(Wars.Of(other)).Any(war => !war.IsOver && war.Start == start)
                || Wars.Of(guild).Any(war => Wars.TakesPlace(war) && war.Has(other.Id)) ? ResultCode_e.GUILDWAR_OVERLAP_CHALLENGER
            : null;
        if (player.Refuse<sa_guildwar_challenge>(problem))
            return;
        // Only reached without a problem, so both guilds exist here. Add creates the war, and its
        // ID goes into the answer.
        player.Send(new sa_guildwar_challenge { Battleslotinfo_db_id = Wars.Add(request.Type, start, guild!, other!).Id });
    }

    void Join(Player player, cq_guildwar_join request)
    {
        if (request.Is_territorywar)
        {
            TerritoryRequests beacons = server.Get<TerritoryRequests>();
            // Enter both checks and admits; fight is only read if it reports no problem.
            if (!player.Refuse<sa_guildwar_join>(beacons.Enter(player, beacons.RowOfWar(request.Battleslot_db_id), out TerritoryWarRun? fight)))
            {
                player.Send(new sa_guildwar_join
                {
                    Is_territorywar = true, Battleslot_db_id = request.Battleslot_db_id, Zone_meta_id = fight!.Zone.Row.Meta_id,
                    Zonechannel_id = fight.Zone.Channel,
                });
            }
            return;
        }
        Character character = player.Session!.Character!;
        Guild? guild = Guilds.Of(character);
        // Searched only among the guild's own wars, so the ID of a war between other guilds finds
        // nothing and is refused.
        GuildWar? war = guild is null ? null : Wars.Of(guild).FirstOrDefault(war => war.Id == request.Battleslot_db_id);
        GuildWarRun? run = war is null ? null : Wars.RunOf(war);
        // Take must stay last, because it admits the character and may remove a bot to make room.
        // It returns true for a character who has already been admitted, so a repeated request
        // succeeds; false means that the side is full.
        ResultCode_e? problem = guild is null ? ResultCode_e.GUILD_NOT_MEMBER
            : server.Get<GuildMembers>().IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : run is null || run.Step == Event_Zone_Step_e.Ended || player.Avatar is null ? ResultCode_e.JOIN_GUILDWAR
            : run.Take(character, guild.Id) ? null
            : ResultCode_e.MAKE_GUILDWAR_ZONE;
        if (player.Refuse<sa_guildwar_join>(problem))
            return;
        player.Send(new sa_guildwar_join
        {
            Is_territorywar = false, Battleslot_db_id = war!.Id, Zone_meta_id = run!.Zone.Row.Meta_id, Zonechannel_id = run.Zone.Channel,
        });
    }
}
