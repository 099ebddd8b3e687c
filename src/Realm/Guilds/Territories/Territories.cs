using Ardo.Realm.Bots;
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_territory;
using guild_meta;
using guildwar_meta;
using reward_meta;
using territory_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// Territory wars. Guilds bid for the right to attack a territory; the chosen bidders fight against its holder, and the winner holds it afterwards. Each round
/// has several phases, which are caught up on if the server was stopped meanwhile.
/// </summary>
public sealed class Territories(GameServer server) : IFeature
{
    const int MostBidders = ardo_define_guildConstants.TERRITORY_WAR_ATTACK_TEAM_COUNT;

    /// <summary>Maximum weight of a bid when places are drawn. Higher bids don't raise the chance any further.</summary>
    const long HeaviestBid = 1_000_000;

    static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    readonly RollbackDictionary<int, TerritoryWarRun> m_open = [];

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    AllianceRegistry Alliances => server.Get<AllianceRegistry>();

    internal TerritoryState State => server.Accounts.Realm.Get<TerritoryState>();

    internal TerritoryWarSchedule Schedule => TerritoryWarSchedule.At(server.Now, server.Calendar);

    internal IEnumerable<territory_data> Rows => server.Data.Rows<territory_data>().Values;

    public void Register(RequestHandlers handlers)
    {
        // Continues a war that was interrupted by a server stop: the war is opened again from the phase before it.
        if (State.Phase == TerritoryPhase.War)
            State.Phase = TerritoryPhase.Ready;
        server.Arrived += TellNews;
        server.Scheduler.Every(s_look, () =>
        {
            if (!Rows.Any())
                return;
            GoOn();
            PayKeepers();
        });
    }

    internal Territory Of(int territory)
    {
        Dictionary<int, Territory> all = State.Beacons;
        return all.TryGetValue(territory, out Territory? beacon) ? beacon : all[territory] = new();
    }

    internal territory_data? RowAt(int zone) => Rows.FirstOrDefault(row => row.Zone_meta_id == zone);

    internal TerritoryWarRun? RunOf(int territory) => m_open.GetValueOrDefault(territory);

    /// <summary>Returns the territories that a guild holds.</summary>
    internal IEnumerable<territory_data> HeldBy(long guild) => Rows.Where(row => State.Beacons.GetValueOrDefault(row.Meta_id)?.Holder == guild);

    /// <summary>Returns the guilds that would take part in the war for a territory, the holder first; 0 stands for no guild.</summary>
    internal static List<long> SidesOf(Territory territory) =>
        territory.Sides.Count > 0 ? territory.Sides : [territory.Holder, .. territory.Bids.Select(bid => bid.Guild).Where(guild => guild != territory.Holder)];

    /// <summary>Whether a war has begun that involves the guild.</summary>
    internal bool IsFighting(Guild guild) =>
        Rows.Select(row => Of(row.Meta_id))
            .Any(territory => territory is { War: not 0, IsFought: true, IsOver: false } && SidesOf(territory).Contains(guild.Id));

    /// <summary>Whether the guild's bid has displaced a lower one. Such a guild has to stay in the war, so it can't be removed from its alliance.</summary>
    internal bool HasOutbid(Guild guild) =>
        Rows.Select(row => Of(row.Meta_id))
            .Any(territory => territory is { HasOutbid: true, IsOver: false } && territory.Bids.Exists(bid => bid.Guild == guild.Id));

    /// <summary>Removes a guild that has ended from all territories and bids.</summary>
    internal void RemoveGuild(Guild guild)
    {
        foreach (territory_data row in Rows)
        {
            Territory territory = Of(row.Meta_id);
            if (territory.Bids.RemoveAll(bid => bid.Guild == guild.Id) == 0 && territory.Holder != guild.Id)
                continue;
            territory.Sides = [.. territory.Sides.Select(side => side == guild.Id ? 0 : side)];
            if (territory.Holder == guild.Id)
                (territory.Holder, territory.Levels) = (0, []);
            Tell(row, territory);
            ShowMap(row);
        }
    }

    /// <summary>
    /// Withdraws the bids of a guild that has left its alliance, since only guilds in alliances can take part. The gold is refunded, unless the war has begun
    /// or the bid has displaced another one.
    /// </summary>
    internal void Withdraw(Guild guild)
    {
        foreach (territory_data row in Rows.Where(row => !m_open.ContainsKey(row.Meta_id)))
        {
            Territory territory = Of(row.Meta_id);
            if (territory.IsOver || territory.Bids.Find(bid => bid.Guild == guild.Id) is not { } bid)
                continue;
            if (territory.HasOutbid)
                territory.Bids.Remove(bid);
            else
                GiveBack(territory, bid);
            // After its removal from Sides, the guild gets no messages from Tell, so TellGone tells its members that they have no war to join.
            territory.Sides = [.. territory.Sides.Select(side => side == guild.Id && side != territory.Holder ? 0 : side)];
            Tell(row, territory);
            TellGone(row, territory, [bid], Event_Zone_Step_e._BEGIN);
            ShowMap(row);
        }
    }

    void GoOn()
    {
        TerritoryState plan = State;
        TerritoryWarSchedule hours = new(plan.Round);
        if (plan.Phase == TerritoryPhase.Bidding && server.Now >= hours.BidsEnd && plan.Round != default)
            Choose(plan);
        else if (plan.Phase == TerritoryPhase.Ready && server.Now >= hours.Begins.AddMilliseconds(-Wait))
            Open(plan, hours);
        else if (plan.Phase == TerritoryPhase.War && server.Now >= hours.Ends && m_open.Values.All(run => run.IsLost))
            End(plan);
        else if ((plan.Phase == TerritoryPhase.Over || plan.Round == default) && Schedule is var next && next.Bids != plan.Round && server.Now >= next.Bids)
            Begin(plan, next);
    }

    /// <summary>Starts the next round and removes the results of the last one.</summary>
    void Begin(TerritoryState plan, TerritoryWarSchedule hours)
    {
        foreach (territory_data row in Rows)
        {
            Territory territory = Of(row.Meta_id);
            Tell(row, territory, isGone: true);
            (territory.War, territory.Sides, territory.IsOver, territory.HasOutbid) = (0, [], false, false);
        }
        (plan.Round, plan.Phase) = (hours.Bids, TerritoryPhase.Bidding);
        ShowMap();
    }

    int Wait => server.Data.Rows<guildwar_data>().Values.FirstOrDefault(row => row.Guild_war_type == GuildWarType_e.TerritoryWar)?.Time_wait ?? 0;

    /// <summary>
    /// Ends the bidding: the highest bid gets a place, and the other places are drawn among the rest, with better chances for higher bids. Bids without a place
    /// are refunded.
    /// </summary>
    void Choose(TerritoryState plan)
    {
        plan.Phase = TerritoryPhase.Ready;
        BidForMembers();
        foreach (territory_data row in Rows)
        {
            Territory territory = Of(row.Meta_id);
            territory.Bids.RemoveAll(bid => Guilds.Find(bid.Guild) is null);
            AddBotBids(row, territory);
            List<TerritoryBid> low = [.. territory.Bids.Skip(1)];
            for (int i = 1; i < MostBidders && WeightedChoice.Draw(low, bid => (int)Math.Min(bid.Money, HeaviestBid), server.Random) is { } drawn; i++)
                low.Remove(drawn);
            territory.HasOutbid = low.Exists(bid => bid.IsPaid);
            low.ForEach(bid => GiveBack(territory, bid));
            territory.Sides = [];
            (territory.War, territory.Sides, territory.IsOver, territory.IsFought) = (territory.Bids.Count == 0 ? 0
                : server.Accounts.NextId(), SidesOf(territory), false, false);
            territory.Points.Clear();
            territory.Fighters.Clear();
            territory.Served.Clear();
            territory.Fought = default;
            Tell(row, territory);
            TellGone(row, territory, low, Event_Zone_Step_e.Ended);
        }
        ShowMap(Rows);
    }

    /// <summary>
    /// Tells guilds that they don't take part in a war any more. <paramref name="step"/> tells the client the reason, for example that the bid was too low.
    /// </summary>
    void TellGone(territory_data row, Territory territory, List<TerritoryBid> gone, Event_Zone_Step_e step)
    {
        TerritoryBattleSlotInfo none = server.Get<TerritoryRequests>().Info(row, territory);
        (none.Battle_slot_state, none.Guildwar_step) = (BattleSlotState_e.EMPTY, step);
        foreach (Guild guild in gone.Select(bid => Guilds.Find(bid.Guild)).OfType<Guild>())
            Guilds.Tell(guild, new sn_guildwar_battleslot_update { Territory_battle_slot = none });
    }

    /// <summary>
    /// Bids for the guilds that are led by bots and have players as members, since only a guild's master can bid. Each guild bids for the cheapest territory
    /// that its alliance neither holds nor has bid for.
    /// </summary>
    void BidForMembers()
    {
        foreach (Guild guild in server.Get<BotGuilds>().All
            .Where(guild => guild.Alliance != 0 && Guilds.Has(guild, GuildUnlockType_e.LordWar, 1) && HasPlayers(guild.Id)).ToList())
        {
            if (Rows.Where(row => !TakesPart(guild.Alliance, Of(row.Meta_id))).MinBy(row => row.Min_bid_money) is { } row)
                Add(Of(row.Meta_id), new(guild.Id, row.Min_bid_money, false));
        }
    }

    /// <summary>Whether a guild of the alliance holds the territory or has bid for it. The alliance's other guilds can't bid for it then.</summary>
    bool TakesPart(long alliance, Territory territory) =>
        Guilds.Find(territory.Holder)?.Alliance == alliance || territory.Bids.Exists(bid => Guilds.Find(bid.Guild)?.Alliance == alliance);

    /// <summary>
    /// If players take part in the war for a territory, fills the free places with alliances of bots, so that the players have opponents. No guild loses its
    /// place to them.
    /// </summary>
    void AddBotBids(territory_data row, Territory territory)
    {
        if (!SidesOf(territory).Exists(HasPlayers))
            return;
        foreach (Alliance alliance in Alliances.All.ToList())
        {
            if (territory.Bids.Count < MostBidders && server.Get<BotGuilds>().All.FirstOrDefault(guild => guild.Id == alliance.Master) is { } guild
                && !TakesPart(alliance.Id, territory))
                Add(territory, new(guild.Id, row.Min_bid_money, false));
        }
    }

    internal static void Add(Territory territory, TerritoryBid bid)
    {
        territory.Bids.RemoveAll(old => old.Guild == bid.Guild);
        // Of equal bids, the earlier one ranks higher.
        int place = territory.Bids.FindIndex(other => other.Money < bid.Money);
        territory.Bids.Insert(place < 0 ? territory.Bids.Count : place, bid);
    }

    internal void GiveBack(Territory territory, TerritoryBid bid)
    {
        territory.Bids.Remove(bid);
        if (bid.IsPaid && Guilds.Find(bid.Guild) is { } guild)
            server.Get<GuildTreasury>().Earn(guild, bid.Money);
    }

    void Open(TerritoryState plan, TerritoryWarSchedule hours)
    {
        plan.Phase = TerritoryPhase.War;
        // The server was stopped during the whole war.
        if (server.Now >= hours.Ends)
            return;
        // Players needn't be present at the start, since they can join later.
        foreach (territory_data row in Rows)
        {
            Territory territory = Of(row.Meta_id);
            if (territory is { War: not 0, IsOver: false } && SidesOf(territory).Exists(HasPlayers) && FightOf(row) is { } fight
                && server.Data.Find<zone_data>(row.Zone_meta_id) is { } zone)
            {
                m_open[row.Meta_id] = new(server, row, fight, zone, [.. SidesOf(territory)]);
                Tell(row, territory);
            }
        }
        ShowMap();
    }

    bool HasPlayers(long id) => Guilds.Find(id) is { } guild && guild.Members.Exists(member => server.Get<BotCharacters>().All.All(one => one.Id != member.Id));

    internal guildwar_data? FightOf(territory_data row) =>
        server.Data.Rows<guildwar_data>().Values.FirstOrDefault(fight => fight.Zone_meta_id == row.Zone_meta_id);

    /// <summary>Ends the wars that are still open, with their current scores.</summary>
    void End(TerritoryState plan)
    {
        plan.Phase = TerritoryPhase.Over;
        foreach (territory_data row in Rows)
            Settle(row, isLampDown: false);
    }

    /// <summary>
    /// Ends the war for a territory and returns the winning guild; 0 for none. If the tower was destroyed or nobody held the territory, the guild with the most
    /// points gets it; otherwise the holder keeps it.
    /// If no player has fought, nothing changes and the bids are refunded. Bids that had displaced lower ones aren't refunded if the war was open.
    /// </summary>
    internal long Settle(territory_data row, bool isLampDown)
    {
        bool wasOpen = m_open.Remove(row.Meta_id, out TerritoryWarRun? run) && !run.IsLost;
        Territory territory = Of(row.Meta_id);
        if (territory.IsOver || territory.War == 0)
            return 0;
        Guild[] sides = [.. SidesOf(territory).Select(Guilds.Find).OfType<Guild>()];
        long winner = WinnerOf(territory, isLampDown);
        bool isKept = territory.Holder == winner, isWon = territory.IsFought && winner != 0;
        territory.IsOver = true;
        if (!isKept)
            (territory.Holder, territory.Since, territory.Levels) = (winner, server.Now, []);
        foreach (Guild guild in isWon ? sides : [])
            Pay(row, territory, guild, guild.Id == winner);
        foreach (TerritoryBid bid in isWon || (wasOpen && territory.HasOutbid) ? [] : territory.Bids.ToList())
            GiveBack(territory, bid);
        Tell(row, territory);
        foreach (Guild guild in sides)
        {
            TerritoryResult outcome = new()
            {
                War = territory.War, Began = new TerritoryWarSchedule(State.Round).Begins, Winner = isWon ? winner : 0, IsKept = isKept,
                Other = winner == guild.Id ? Array.Find(sides, other => other != guild)?.Id ?? 0 : winner,
            };
            Guilds.Tell(guild, server.Get<TerritoryRequests>().Tell(row, outcome, guild));
            if (isWon)
                Note(row, guild, outcome);
        }
        territory.Bids.Clear();
        ShowMap(row);
        return isWon ? winner : 0;
    }

    long WinnerOf(Territory territory, bool isLampDown)
    {
        bool mayChange = territory.IsFought && territory.Points.Count > 0 && (isLampDown || territory.Holder == 0);
        return mayChange && Guilds.Find(territory.Points.MaxBy(one => one.Value).Key) is { } best ? best.Id : territory.Holder;
    }

    void Pay(territory_data row, Territory territory, Guild guild, bool wins)
    {
        guildwar_data gains = FightOf(row) ?? new();
        server.Get<GuildBattleRewards>().Pay(territory, guild, wins, wins ? gains.Winner_guild_point_base : gains.Loser_guild_point_base,
            wins ? gains.Winner_guild_contribution_base : gains.Loser_guild_contribution_base, GuildBattleRewards.ThingsFor(gains, wins));
        // Holding a territory gives the members a stat bonus, so update their stats.
        foreach (Avatar avatar in Guilds.Listeners(guild).Select(player => player.Avatar).OfType<Avatar>())
            Rules.Stats.Update(avatar, server.Data);
    }

    /// <summary>Remembers the members who are offline, so that they are told the result later.</summary>
    void Note(territory_data row, Guild guild, TerritoryResult outcome)
    {
        HashSet<long> there = [.. Guilds.Listeners(guild).Select(player => player.Session!.Character!.Id), .. server.Get<BotCharacters>()
            .All.Select(one => one.Id)];
        outcome.Unheard = [.. guild.Members.Select(member => member.Id).Where(member => !there.Contains(member))];
        Guilds.Get<TerritoryResultState>(guild).Last[row.Meta_id] = outcome;
    }

    void TellNews(Avatar avatar)
    {
        if (Guilds.Of(avatar.Character) is not { } guild)
            return;
        foreach ((int beacon, TerritoryResult outcome) in Guilds.Get<TerritoryResultState>(guild).Last)
        {
            if (outcome.Unheard.Remove(avatar.Character.Id) && server.Data.Find<territory_data>(beacon) is { } row)
                avatar.Player.Send(server.Get<TerritoryRequests>().Tell(row, outcome, guild));
        }
    }

    /// <summary>Sends the state of a war to the members of all guilds in it.</summary>
    /// <param name="isGone">Whether the war belongs to the last round and is to be removed from the clients' lists.</param>
    internal void Tell(territory_data row, Territory territory, bool isGone = false)
    {
        if (territory.War == 0)
            return;
        TerritoryBattleSlotInfo fight = server.Get<TerritoryRequests>().Info(row, territory);
        if (isGone)
            (fight.Battle_slot_state, fight.Guildwar_step) = (BattleSlotState_e.EMPTY, Event_Zone_Step_e._BEGIN);
        foreach (Guild guild in SidesOf(territory).Select(Guilds.Find).OfType<Guild>())
            Guilds.Tell(guild, new sn_guildwar_battleslot_update { Territory_battle_slot = fight });
    }

    /// <summary>
    /// Sends the territory map, and the bids for the given territories, to all players in guilds, since they may have the territory window open.
    /// </summary>
    internal void ShowMap(params IEnumerable<territory_data> bidFor)
    {
        sa_territory_bid_info[] bids = [.. bidFor.Select(server.Get<TerritoryRequests>().BidsFor)];
        foreach (Player player in server.Players.Where(player => player.Session?.Character is { } character && character.Get<GuildMembership>().Guild != 0))
        {
            player.Send(server.Get<TerritoryRequests>().Map(player));
            foreach (sa_territory_bid_info bid in bids)
                player.Send(bid);
        }
    }

    /// <summary>Sends daily rewards to the members of guilds that hold a territory.</summary>
    void PayKeepers()
    {
        TerritoryState plan = State;
        DateTime today = server.Calendar.Today;
        // Compared with >=, so that rewards aren't paid twice if the system clock is set back.
        if (plan.Paid >= today)
            return;
        bool isFirst = plan.Paid == default;
        plan.Paid = today;
        foreach (territory_data row in isFirst ? [] : Rows)
        {
            Territory territory = Of(row.Meta_id);
            short weeks = (short)((server.Now - territory.Since).Days / Calendar.CycleDays);
            foreach (Character keeper in Guilds.Find(territory.Holder)?.Members.Select(member => server.Accounts.FindCharacter(member.Id)).OfType<Character>()
                .Where(keeper => !BotCharacters.IsBot(keeper)) ?? [])
            {
                foreach (period_reward gift in Of(row.Item_reward_list, weeks))
                    RolledReward.Roll(keeper, server, gift.Meta_id).Send(keeper, server, gift.Mail_form_meta_id);
            }
            if (Guilds.Find(territory.Holder) is { } guild && Alliances.Of(guild) is { } alliance)
                Stock(alliance, Of(row.Storeproducts, weeks));
        }
    }

    /// <summary>
    /// Returns the rewards for holding a territory for this number of weeks. After the last defined week, the rewards of that week are repeated.
    /// </summary>
    static IEnumerable<period_reward> Of(List<period_reward>? all, int weeks) =>
        (all ?? []).Where(gift => gift.Period == Math.Min(weeks + 1, all!.Max(last => last.Period)));

    /// <summary>Adds the items of these rewards to the alliance's storage.</summary>
    void Stock(Alliance alliance, IEnumerable<period_reward> gifts)
    {
        foreach (reward_type_value gift in gifts.SelectMany(gift => server.Data.Find<reward_data>(gift.Meta_id)?.Reward_type_value_list ?? [])
            .Where(gift => gift.Type == RewardType_e.item_meta_id))
            server.Get<GuildStorage>().Put(alliance, gift.Value, Math.Max(1, gift.Count));
    }
}
