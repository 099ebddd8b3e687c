/*
 * Answers the clients' requests about territories: their state, bids, facilities and entry to
 * their wars. Register binds the handlers, and the class keeps no state of its own: it reads and
 * changes what Territories holds and looks up guilds and alliances in their registries. Requests
 * that only read are turned into messages by helpers such as Info, Parts and BidsFor. Requests
 * that change something first run through a chain of conditions that yields one error code, or
 * null for success, and the later conditions rely on the earlier ones having ruled out null
 * values. An id of 0 stands for no guild, alliance or war.
 */
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_territory;
using guild_meta;
using territory_meta;
using zone_meta;
using Facility = territory_meta.Facility;

namespace Ardo.Realm.Guilds;

/// <summary>Answers requests about territories, accepts bids and improves facilities.</summary>
public sealed class TerritoryRequests(GameServer server) : IFeature
{
    /// <summary>
    /// This property and the next two ask the server at each use, so constructing this object
    /// doesn't require the other features yet.
    /// </summary>
    GuildRegistry Guilds => server.Get<GuildRegistry>();

    AllianceRegistry Alliances => server.Get<AllianceRegistry>();

    Territories Territories => server.Get<Territories>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_territory_world_info>((player, _) => player.Send(Map(player)));
        handlers.On<cq_territory_zone_info>((player, request) => player.Send(new sa_territory_zone_info
        {
            Infos = [.. Territories.Rows.Where(row => server.Data.Find<zone_data>(row.Zone_meta_id)?.World_meta_id == request.World_meta_id)
                .Select(row => Info(player, row))],
        }));
        // A guild without an alliance carries alliance id 0, so a request for id 0 must be ruled
        // out first. Otherwise it would list the territories of all holders without an alliance.
        handlers.On<cq_alliance_territory_info>((player, request) => player.Send(new sa_alliance_territory_info
        {
            Infos = [.. Territories.Rows.Where(row => request.Alliance_db_id != 0
                && Guilds.Find(Territories.Of(row.Meta_id).Holder)?.Alliance == request.Alliance_db_id)
                .Select(row => Info(player, row))],
        }));
        handlers.On<cq_territory_joinable_info>((player, _) => player.Send(new sa_territory_joinable_info { Infos = Joinable(player) }));
        handlers.On<cq_territory_bid_info>(ListBids);
        handlers.On<cq_territory_bid>(Bid);
        handlers.On<cq_territory_facility_info>((player, request) =>
        {
            if (Territories.RowAt(request.Zone_meta_id) is { } row)
                player.Send(new sa_territory_facility_info { Territory_meta_id = row.Meta_id, Infos = Parts(row) });
            else
                player.Refuse<sa_territory_facility_info>(ResultCode_e.TERRITORY_NOT_FIND);
        });
        handlers.On<cq_territory_facility_enhance>(EnhanceFacility);
        // All members of a guild can fight in its war, so the list contains all of them.
        handlers.On<cq_territory_troops_deployment_info>((player, request) => player.Send(new sa_territory_troops_deployment_info
        {
            Infos = [.. Joinable(player).Where(fighter => Territories.RowAt(request.Zone_meta_id)?.Meta_id == fighter.Territory_meta_id)
                .SelectMany(fighter => Alliances.People(Guilds.Find(fighter.Bid_guild_db_id)!))],
        }));
        // Enter sets the run even for some refusals, so it may be used only after Refuse has
        // returned false. The client needs both the zone and the channel to find the right copy of
        // the battlefield.
        handlers.On<cq_territorywar_join>((player, request) =>
        {
            if (player.Refuse<sa_territorywar_join>(Enter(player, Territories.RowAt(request.Territorywar_zone_meta_id), out TerritoryWarRun? run)))
                return;
            player.Send(new sa_territorywar_join { Zone_meta_id = run!.Zone.Row.Meta_id, Zonechannel_id = run.Zone.Channel });
        });
    }

    /// <summary>Returns all territories as the player sees them, and the schedule of this round.</summary>
    internal sa_territory_world_info Map(Player player) => new() { Schedule_info = Schedule(), Infos = [.. Territories.Rows.Select(row => Info(player, row))] };

    /// <summary>Returns the territory wars in which a guild takes part.</summary>
    internal List<TerritoryBattleSlotInfo> SlotsOf(Guild guild) =>
        [.. Territories.Rows.Select(row => (Row: row, Beacon: Territories.Of(row.Meta_id)))
            .Where(one => one.Beacon.War != 0 && Territories.SidesOf(one.Beacon).Contains(guild.Id)).Select(one => Info(one.Row, one.Beacon))];

    /// <summary>
    /// Describes the war for one territory. The first of the sides is the previous holder and is
    /// shown as the defender, the rest as attackers. The list must not be empty, but its first
    /// entry can be 0, for which Side returns empty guild information.
    /// </summary>
    internal TerritoryBattleSlotInfo Info(territory_data row, Territory territory)
    {
        TerritoryWarSchedule hours = new(Territories.State.Round);
        TerritoryWarRun? run = Territories.RunOf(row.Meta_id);
        List<long> sides = Territories.SidesOf(territory);
        // A run that begins late moves the end too, so the war keeps its planned length: planned
        // for 20:00 to 21:00 but begun at 20:05, it is shown as ending at 21:05. Without a run the
        // comparison with null is false, and the planned time is used.
        DateTime begins = run?.Begins > hours.Begins ? run.Begins : hours.Begins;
        // IsOver is tested before the run, so a decided war is shown as ended even if its run
        // still exists. Before that, no run means Wait, a run that hasn't reached Started means
        // Load, and a later step means Game. The holder counts as the winner only once the war is
        // over.
        return new()
        {
            Battleslotinfo_db_id = territory.War, Start_time = begins.Ticks, End_time = (begins + (hours.Ends - hours.Begins)).Ticks,
            Zone_meta_id = row.Zone_meta_id,
            Defend_guild_info = Side(sides[0], territory, run), Attack_guild_infos = [.. sides.Skip(1).Select(guild => Side(guild, territory, run))],
            Battle_slot_state = territory.IsOver ? BattleSlotState_e.End : run is null ? BattleSlotState_e.Wait
                : run.Step < Event_Zone_Step_e.Started ? BattleSlotState_e.Load : BattleSlotState_e.Game,
            Guildwar_step = territory.IsOver ? Event_Zone_Step_e.Ended : run?.Step ?? 0, Winner_guild_db_id = territory.IsOver ? territory.Holder : 0,
        };
    }

    /// <summary>Returns the result of a war from a guild's point of view. Blue stands for the previous holder.</summary>
    internal sn_guildwar_gameend Tell(territory_data row, TerritoryResult outcome, Guild own)
    {
        // The other guild is blue if exactly one of wins and IsKept is true. For example, a guild
        // that wins while the territory isn't kept has beaten the previous holder, so the other
        // side is blue; a guild that wins and keeps it was the holder itself, so the other side
        // isn't.
        bool wins = outcome.Winner == own.Id;
        return new()
        {
            Win_guild_db_id = outcome.Winner,
            Battleslot = new()
            {
                Battleslotinfo_db_id = outcome.War, Guildwar_type = GuildWarType_e.TerritoryWar, Zone_meta_id = row.Zone_meta_id,
                Start_time = outcome.Began.Ticks, Is_win = wins,
                Other_guild_info = Guilds.Known.GetValueOrDefault(outcome.Other) ?? new(), Other_is_blue_team = wins != outcome.IsKept,
                Battle_slot_state = BattleSlotState_e.End, Guildwar_step = Event_Zone_Step_e.Ended,
            },
        };
    }

    /// <summary>
    /// A guild that isn't known, such as 0, gets empty information instead of an error. After the
    /// war, the guild that now holds the territory has won and the others have lost. Before that,
    /// the state depends only on whether there is a run, so it can already be "game" while the slot
    /// still shows Load.
    /// </summary>
    battle_slot_guild_info Side(long guild, Territory territory, TerritoryWarRun? run) => new()
    {
        Guild_info = Guilds.Known.TryGetValue(guild, out GuildInfoMinimal? known) ? Guilds.Ranked(known) : new(), Entry_count = run?.CountOf(guild) ?? 0,
        Point = territory.Points.GetValueOrDefault(guild),
        Stat = territory.IsOver ? territory.Holder == guild ? battle_team_stat_e.win : battle_team_stat_e.lose : run is null ? battle_team_stat_e.wait
            : battle_team_stat_e.game,
    };

    /// <summary>Returns a territory by the id of its current war.</summary>
    internal territory_data? RowOfWar(long war) => Territories.Rows.FirstOrDefault(row => war != 0 && Territories.Of(row.Meta_id).War == war);

    /// <summary>Lets a player enter a territory war. Returns an error code, or null for success.</summary>
    internal ResultCode_e? Enter(Player player, territory_data? row, out TerritoryWarRun? run)
    {
        // The session must have a character by now; a request from a player without one would
        // throw here.
        Character character = player.Session!.Character!;
        Guild? guild = Guilds.Of(character);
        run = row is null ? null : Territories.RunOf(row.Meta_id);
        // The order matters: the guild is checked before its waiting period, and the run before it
        // is used. Take comes last because it admits the character, which must happen only if
        // nothing else stands in the way. If it returns false, the player gets MAKE_GUILDWAR_ZONE.
        return row is null ? ResultCode_e.TERRITORY_NOT_FIND
            : guild is null || !Territories.SidesOf(Territories.Of(row.Meta_id)).Contains(guild.Id) ? ResultCode_e.JOIN_GUILDWAR
            : server.Get<GuildMembers>().IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
            : run is null || run.Step == Event_Zone_Step_e.Ended || player.Avatar is null ? ResultCode_e.TERRITORY_INVALID_STATE
            : run.Take(character, guild.Id) ? null
            : ResultCode_e.MAKE_GUILDWAR_ZONE;
    }

    territorywar_schedule_info Schedule()
    {
        TerritoryWarSchedule hours = Territories.Schedule;
        // The preparation phase begins as soon as the bidding ends.
        return new()
        {
            Bid_begin = hours.Bids.Ticks, Bid_end = hours.BidsEnd.Ticks, War_ready = hours.BidsEnd.Ticks, War_begin = hours.Begins.Ticks,
            War_end = hours.Ends.Ticks,
        };
    }

    territory_info Info(Player player, territory_data row)
    {
        Territory territory = Territories.Of(row.Meta_id);
        Guild? holder = Guilds.Find(territory.Holder);
        Alliance? alliance = holder is null ? null : Alliances.Of(holder);
        long own = Guilds.Of(player.Session!.Character!)?.Alliance ?? 0;
        // The bids are sorted from the highest, so the index of the alliance's first bid is its
        // rank counted from 0. Without an alliance the search is skipped, since id 0 would match
        // guilds that have none either. A rank of -1 means no bid and becomes 0 in the message.
        int rank = own == 0 ? -1 : territory.Bids.FindIndex(bid => Guilds.Find(bid.Guild)?.Alliance == own);
        // The rate is the bid's share of all gold offered for the territory, in percent: with bids
        // of 300 and 100, the second has 25. A sum of 0 gives 0 instead of a division by zero. The
        // occupation cycle counts full weeks, so 13 days give 1.
        long all = territory.Bids.Sum(bid => bid.Money);
        return new()
        {
            Territory_meta_id = row.Meta_id, Owner_guild_db_id = holder?.Id ?? 0, Owner_guild_name = holder?.Name ?? "",
            Owner_guild_emblem = holder?.Emblem ?? 0, Owner_guild_level = (short)(holder?.Level ?? 0),
            Owner_alliance_db_id = alliance?.Id ?? 0, Owner_alliance_name = alliance?.Name ?? "", Owner_alliance_emblem = alliance?.Emblem ?? 0,
            Occupation_cycle = (short)(holder is null ? 0 : (server.Now - territory.Since).Days / 7), Is_alliance_bidding = rank >= 0,
            Alliance_bid_rank = (short)(rank + 1),
            Bid_select_rate = rank < 0 || all == 0 ? 0 : 100.0 * territory.Bids[rank].Money / all,
        };
    }

    List<territory_bid_info> Joinable(Player player)
    {
        long own = Guilds.Of(player.Session!.Character!)?.Alliance ?? 0;
        // Lists one entry for each guild of the player's alliance in each war, so the same
        // territory can appear more than once. The empty side 0 drops out because it has no
        // matching alliance. Deployment is limited by the size of the battle: 80 members with room
        // for 50 give 50, and a missing battle row gives 0.
        return own == 0
            ? []
            : [.. Territories.Rows.SelectMany(row => Territories.SidesOf(Territories.Of(row.Meta_id)).Select(id => (Row: row, Guild: Guilds.Find(id))))
                .Where(one => one.Guild?.Alliance == own)
            .Select(one => new territory_bid_info
            {
                Territory_meta_id = one.Row.Meta_id, Bid_guild_db_id = one.Guild!.Id, Bid_guild_name = one.Guild.Name, Bid_guild_level = (short)one.Guild.Level,
                Bid_guild_emblem = one.Guild.Emblem,
                Bid_guild_master_name = one.Guild.Master?.Name ?? "",
                Deployment = (short)Math.Min(one.Guild.Members.Count, Territories.FightOf(one.Row)?.Match_max_player_count ?? 0),
                Total_cp = one.Guild.Members.Sum(member => (long)member.Power),
            })];
    }

    void ListBids(Player player, cq_territory_bid_info request)
    {
        if (Territories.RowAt(request.Zone_meta_id) is { } row)
            player.Send(BidsFor(row));
        else
            player.Refuse<sa_territory_bid_info>(ResultCode_e.TERRITORY_NOT_FIND);
    }

    internal sa_territory_bid_info BidsFor(territory_data row)
    {
        // Ranks are assigned before bids of guilds that no longer exist are left out, so the
        // numbers can have gaps, such as 1 and 3. The total still includes the gold of those bids.
        List<TerritoryBid> bids = Territories.Of(row.Meta_id).Bids;
        return new()
        {
            Territory_meta_id = row.Meta_id, Total_bid_money = bids.Sum(bid => bid.Money),
            Infos = [.. bids.Select((bid, i) => (Bid: bid, Rank: i + 1, Guild: Guilds.Find(bid.Guild))).Where(one => one.Guild is not null)
                .Select(one => new bid_guild_info
            {
                Guild_db_id = one.Guild!.Id, Guild_name = one.Guild.Name, Guild_emblem = one.Guild.Emblem, Alliance_db_id = one.Guild.Alliance,
                Alliance_name = Alliances.Of(one.Guild)?.Name ?? "", Alliance_emblem = Alliances.Of(one.Guild)?.Emblem ?? 0, Ranking = (short)one.Rank,
                Bid_money = one.Bid.Money,
            })],
        };
    }

    /// <summary>Places a bid. It replaces the guild's previous one, which is refunded first.</summary>
    void Bid(Player player, cq_territory_bid request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        Alliance? alliance = guild is null ? null : Alliances.Of(guild);
        territory_data? row = Territories.RowAt(request.Zone_meta_id);
        Territory? territory = row is null ? null : Territories.Of(row.Meta_id);
        // This is the guild's own earlier bid for this territory, or null. It stays null if the
        // player has no guild or the territory doesn't exist.
        TerritoryBid? old = territory?.Bids.Find(bid => bid.Guild == guild?.Id);
        // The first condition that applies decides the error. Both the phase and the clock must
        // allow bidding, so a bid at BidsEnd is refused even if the phase hasn't changed yet. A
        // new bid must be higher than the guild's old one, whose gold counts as available: with
        // 300 in the treasury and an old bid of 500, a bid of 700 passes and one of 900 doesn't.
        ResultCode_e? problem = self is null || alliance is null ? ResultCode_e.TERRITORY_BID_GUILDINFOS
            : !GuildGrades.IsMaster(self.Grade) || alliance.Find(guild!.Id)!.Grade > alliance.WarGrade || !Guilds.Has(guild, GuildUnlockType_e.LordWar, 1)
                ? ResultCode_e.GUILD_PERMISSION
            : row is null ? ResultCode_e.TERRITORY_NOT_FIND
            : Territories.State.Phase != TerritoryPhase.Bidding || server.Now >= new TerritoryWarSchedule(Territories.State.Round).BidsEnd
            ? ResultCode_e.TERRITORY_BID_NOT_PROGRESING
            : Guilds.Find(territory!.Holder)?.Alliance == alliance.Id ? ResultCode_e.TERRITORY_BID_OWN_ALLIANCE
            : territory.Bids.Exists(bid => bid.Guild != guild.Id && Guilds.Find(bid.Guild)?.Alliance == alliance.Id) ? ResultCode_e.TERRITORY_BID_SAME_ALLIANCE
            // A guild can only take part in one war at a time.
            : Territories.Rows.Any(other => other != row && Territories.Of(other.Meta_id).Bids.Exists(bid => bid.Guild == guild.Id))
                ? ResultCode_e.TERRITORY_BID_ALREADY
            : request.Money < row.Min_bid_money || request.Money <= (old?.Money ?? 0) ? ResultCode_e.TERRITORY_BID_LOW_MONEY
            : guild.Gold + (old?.Money ?? 0) < request.Money ? ResultCode_e.TERRITORY_BID_NO_MONEY
            : null;
        if (player.Refuse<sa_territory_bid>(problem))
            return;
        // The refund must come before the payment, because the check above counted the old bid's
        // gold. With 300 left and 500 refunded, paying 700 leaves 100; without the refund the
        // treasury couldn't cover it.
        if (old is not null)
            Territories.GiveBack(territory!, old);
        server.Get<GuildTreasury>().Pay(guild!, request.Money);
        Territories.Add(territory!, new(guild!.Id, request.Money, true));
        player.Send(new sa_territory_bid { Territory_meta_id = row!.Meta_id, Money = request.Money });
        Territories.ShowMap(row);
    }

    List<facility_info> Parts(territory_data row)
    {
        // The data has a row for each level of a facility, so Distinct reduces them to one entry
        // for each type. A type that was never improved has no entry in Levels and counts as level
        // 1.
        Territory territory = Territories.Of(row.Meta_id);
        return [.. (row.M_facilities ?? []).Select(part => part.Type).Distinct().Select(type => new facility_info
        {
            Guild_db_id = territory.Holder, Alliance_db_id = Guilds.Find(territory.Holder)?.Alliance
            ?? 0, Zone_meta_id = row.Zone_meta_id, Facility_type = type,
            Level = (short)territory.Levels.GetValueOrDefault(type, 1),
        })];
    }

    /// <summary>Improves a facility. Only masters of guilds in the holder's alliance can do this, with their own guild's gold.</summary>
    void EnhanceFacility(Player player, cq_territory_facility_enhance request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        territory_data? row = Territories.RowAt(request.Zone_meta_id);
        Territory? territory = row is null ? null : Territories.Of(row.Meta_id);
        int level = territory?.Levels.GetValueOrDefault(request.Facility_type, 1) ?? 1;
        // The row of the current level holds the price of the step to the next one. From level 1
        // to 2, the cost is read from the row of level 1, and the row of level 2 only has to
        // exist. At the highest level there is no such row, and the request is refused.
        Facility? now = row?.M_facilities?.Find(part => part.Type == request.Facility_type && part.Level == level);
        // PayWith takes the payment as part of the check, so it must remain the last condition; a
        // condition after it could refuse a request that was already paid for. The test for
        // alliance 0 keeps a guild without an alliance from matching a holder that has none
        // either.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsMaster(self.Grade) || guild!.Alliance == 0 || Guilds.Find(territory?.Holder ?? 0)?.Alliance != guild.Alliance
                ? ResultCode_e.GUILD_PERMISSION
            : now is null || !row!.M_facilities!.Exists(part => part.Type == request.Facility_type && part.Level == level + 1) ? ResultCode_e.TERRITORY_CANT_USE
            : Territories.RunOf(row.Meta_id) is not null ? ResultCode_e.TERRITORY_WAR_PROGRESSING
            : server.Get<GuildTreasury>().PayWith(now.Cost_type, guild, now.Cost_value) ? null : ResultCode_e.GUILD_NOT_ENOUGH_MONEY;
        if (player.Refuse<sa_territory_facility_enhance>(problem))
            return;
        // The new level is stored before Parts is called, so that the answer and the messages to
        // the alliance already show it.
        territory!.Levels[request.Facility_type] = level + 1;
        player.Send(new sa_territory_facility_enhance { Territory_meta_id = row!.Meta_id, Infos = Parts(row) });
        // The members see the guild's new balance, and the whole alliance the improved facility.
        server.Get<GuildTreasury>().Tell(guild!);
        // The player who asked is left out, having received the same list in the answer. The
        // alliance can't be null here, since guilds without one were refused above.
        foreach (Player other in Alliances.GuildsOf(Alliances.Of(guild!)!).SelectMany(Guilds.Listeners).Where(other => other != player).ToList())
            other.Send(new sa_territory_facility_info { Territory_meta_id = row.Meta_id, Infos = Parts(row) });
    }
}
