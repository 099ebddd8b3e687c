using Ardo.Realm.Social;
using ardo_define_guild;
using ardo_msg_guild;
using ardo_msg_territory;
using guildwar_meta;
using reward_meta;
using territory_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>
/// The beacons along the coast: alliances bid for the right to fight for one, the three highest meet its holder, and whoever lights it keeps
/// it. Each phase of a round is gone through once, whenever the realm was off.
/// </summary>
public sealed class Beacons(GameServer server) : IFeature
{
    const int MostBidders = ardo_define_guildConstants.TERRITORY_WAR_ATTACK_TEAM_COUNT;

    static readonly TimeSpan s_look = TimeSpan.FromSeconds(1);

    readonly StepMap<int, BeaconRun> m_open = [];

    GuildBook Book => server.Get<GuildBook>();

    AllianceBook Alliances => server.Get<AllianceBook>();

    internal BeaconPlan Plan => server.Accounts.Realm.Of<BeaconPlan>();

    internal BeaconHours Hours => BeaconHours.At(server.Now, server.Calendar);

    internal IEnumerable<territory_data> Rows => server.Data.Rows<territory_data>().Values;

    public void Register(Handlers handlers)
    {
        // Whoever was in a fight when the realm ended may go back to it.
        if (Plan.Phase == BeaconPhase.War)
            Plan.Phase = BeaconPhase.Ready;
        server.Arrived += TellNews;
        server.Timetable.Every(s_look, () =>
        {
            if (!Rows.Any())
                return;
            GoOn();
            PayKeepers();
        });
    }

    internal Beacon Of(int territory)
    {
        Dictionary<int, Beacon> all = Plan.Beacons;
        return all.TryGetValue(territory, out Beacon? beacon) ? beacon : all[territory] = new();
    }

    internal territory_data? RowAt(int zone) => Rows.FirstOrDefault(row => row.Zone_meta_id == zone);

    internal BeaconRun? RunOf(int territory) => m_open.GetValueOrDefault(territory);

    /// <summary>Which beacons a guild keeps.</summary>
    internal IEnumerable<territory_data> KeptBy(long guild) => Rows.Where(row => Plan.Beacons.GetValueOrDefault(row.Meta_id)?.Holder == guild);

    /// <summary>The guilds that fight for a beacon, or would now, its holder first; 0 stands for nobody.</summary>
    internal static List<long> SidesOf(Beacon beacon) =>
        beacon.Sides.Count > 0 ? beacon.Sides : [beacon.Holder, .. beacon.Bids.Select(bid => bid.Guild).Where(guild => guild != beacon.Holder)];

    /// <summary>Somebody has fought already for a beacon that the guild holds or would like to have.</summary>
    internal bool IsFighting(Guild guild) =>
        Rows.Select(row => Of(row.Meta_id)).Any(beacon => beacon is { War: not 0, IsFought: true, IsOver: false } && SidesOf(beacon).Contains(guild.Id));

    /// <summary>Others had to give way to its bid: nobody may send it away from the fight.</summary>
    internal bool HasOutbid(Guild guild) =>
        Rows.Select(row => Of(row.Meta_id)).Any(beacon => beacon is { HasOutbid: true, IsOver: false } && beacon.Bids.Exists(bid => bid.Guild == guild.Id));

    /// <summary>A guild ends: its fires go out, and others may bid in its place.</summary>
    internal void Forsake(Guild guild)
    {
        foreach (territory_data row in Rows)
        {
            Beacon beacon = Of(row.Meta_id);
            if (beacon.Bids.RemoveAll(bid => bid.Guild == guild.Id) == 0 && beacon.Holder != guild.Id)
                continue;
            beacon.Sides = [.. beacon.Sides.Select(side => side == guild.Id ? 0 : side)];
            if (beacon.Holder == guild.Id)
                (beacon.Holder, beacon.Levels) = (0, []);
            Tell(row, beacon);
            ShowMap(row);
        }
    }

    /// <summary>
    /// Only alliances fight for beacons: whoever leaves his has his gold back, unless the fight has begun, or somebody had to give way to him.
    /// </summary>
    internal void Withdraw(Guild guild)
    {
        foreach (territory_data row in Rows.Where(row => !m_open.ContainsKey(row.Meta_id)))
        {
            Beacon beacon = Of(row.Meta_id);
            if (beacon.IsOver || beacon.Bids.Find(bid => bid.Guild == guild.Id) is not { } bid)
                continue;
            if (beacon.HasOutbid)
                beacon.Bids.Remove(bid);
            else
                GiveBack(beacon, bid);
            // His game hears that there is nothing to come to any more, too.
            beacon.Sides = [.. beacon.Sides.Select(side => side == guild.Id && side != beacon.Holder ? 0 : side)];
            Tell(row, beacon);
            TellGone(row, beacon, [bid], Event_Zone_Step_e._BEGIN);
            ShowMap(row);
        }
    }

    void GoOn()
    {
        BeaconPlan plan = Plan;
        BeaconHours hours = new(plan.Round);
        if (plan.Phase == BeaconPhase.Bidding && server.Now >= hours.BidsEnd && plan.Round != default)
            Choose(plan);
        else if (plan.Phase == BeaconPhase.Ready && server.Now >= hours.Begins.AddMilliseconds(-Wait))
            Open(plan, hours);
        else if (plan.Phase == BeaconPhase.War && server.Now >= hours.Ends && m_open.Values.All(run => run.IsLost))
            End(plan);
        else if ((plan.Phase == BeaconPhase.Over || plan.Round == default) && Hours is var next && next.Bids != plan.Round && server.Now >= next.Bids)
            Begin(plan, next);
    }

    /// <summary>The next round: what was decided in the last one is known by now.</summary>
    void Begin(BeaconPlan plan, BeaconHours hours)
    {
        foreach (territory_data row in Rows)
        {
            Beacon beacon = Of(row.Meta_id);
            Tell(row, beacon, isGone: true);
            (beacon.War, beacon.Sides, beacon.IsOver, beacon.HasOutbid) = (0, [], false, false);
        }
        (plan.Round, plan.Phase) = (hours.Bids, BeaconPhase.Bidding);
        ShowMap();
    }

    int Wait => server.Data.Rows<guildwar_data>().Values.FirstOrDefault(row => row.Guild_war_type == GuildWarType_e.TerritoryWar)?.Time_wait ?? 0;

    /// <summary>The highest bids stay, the others go home with their gold.</summary>
    void Choose(BeaconPlan plan)
    {
        plan.Phase = BeaconPhase.Ready;
        foreach (territory_data row in Rows)
        {
            Beacon beacon = Of(row.Meta_id);
            beacon.Bids.RemoveAll(bid => Book.Find(bid.Guild) is null);
            BidForCoast(row, beacon);
            List<BeaconBid> low = [.. beacon.Bids.Skip(MostBidders)];
            beacon.HasOutbid = low.Exists(bid => bid.IsPaid);
            low.ForEach(bid => GiveBack(beacon, bid));
            beacon.Sides = [];
            (beacon.War, beacon.Sides, beacon.IsOver, beacon.IsFought) = (beacon.Bids.Count == 0 ? 0 : server.Accounts.NextId(), SidesOf(beacon), false, false);
            beacon.Points.Clear();
            beacon.Fighters.Clear();
            beacon.Served.Clear();
            beacon.Fought = default;
            Tell(row, beacon);
            TellGone(row, beacon, low, Event_Zone_Step_e.Ended);
        }
        ShowMap(Rows);
    }

    /// <summary>Some have no part in the fight any more. Whoever has bid too little hears so by its last step.</summary>
    void TellGone(territory_data row, Beacon beacon, List<BeaconBid> gone, Event_Zone_Step_e step)
    {
        TerritoryBattleSlotInfo none = server.Get<BeaconDesk>().Info(row, beacon);
        (none.Battle_slot_state, none.Guildwar_step) = (BattleSlotState_e.EMPTY, step);
        foreach (Guild guild in gone.Select(bid => Book.Find(bid.Guild)).OfType<Guild>())
            Book.Tell(guild, new sn_guildwar_battleslot_update { Territory_battle_slot = none });
    }

    /// <summary>Alliances of the coast are after whatever somebody else is after, so that nobody fights alone.</summary>
    void BidForCoast(territory_data row, Beacon beacon)
    {
        if (!SidesOf(beacon).Exists(HasPlayers))
            return;
        foreach (Alliance alliance in Alliances.All.ToList())
        {
            if (server.Get<NeighbourGuilds>().All.FirstOrDefault(guild => guild.Id == alliance.Master) is { } guild && guild.Id != beacon.Holder
                && !beacon.Bids.Exists(bid => Book.Find(bid.Guild)?.Alliance == alliance.Id) && Book.Find(beacon.Holder)?.Alliance != alliance.Id)
                Add(beacon, new(guild.Id, row.Min_bid_money, false));
        }
    }

    internal static void Add(Beacon beacon, BeaconBid bid)
    {
        beacon.Bids.RemoveAll(old => old.Guild == bid.Guild);
        // Of two alike the earlier one counts.
        int place = beacon.Bids.FindIndex(other => other.Money < bid.Money);
        beacon.Bids.Insert(place < 0 ? beacon.Bids.Count : place, bid);
    }

    internal void GiveBack(Beacon beacon, BeaconBid bid)
    {
        beacon.Bids.Remove(bid);
        if (bid.IsPaid && Book.Find(bid.Guild) is { } guild)
            server.Get<GuildChest>().Earn(guild, bid.Money);
    }

    void Open(BeaconPlan plan, BeaconHours hours)
    {
        plan.Phase = BeaconPhase.War;
        // The realm was away for all of it.
        if (server.Now >= hours.Ends)
            return;
        // Nobody has to be there when it opens: whoever is late still gets in.
        foreach (territory_data row in Rows)
        {
            Beacon beacon = Of(row.Meta_id);
            if (beacon is { War: not 0, IsOver: false } && SidesOf(beacon).Exists(HasPlayers) && FightOf(row) is { } fight
                && server.Data.Find<zone_data>(row.Zone_meta_id) is { } zone)
            {
                m_open[row.Meta_id] = new(server, row, fight, zone, [.. SidesOf(beacon)]);
                Tell(row, beacon);
            }
        }
        ShowMap();
    }

    bool HasPlayers(long id) => Book.Find(id) is { } guild && guild.Members.Exists(member => server.Get<Neighbours>().All.All(one => one.Id != member.Id));

    internal guildwar_data? FightOf(territory_data row) =>
        server.Data.Rows<guildwar_data>().Values.FirstOrDefault(fight => fight.Zone_meta_id == row.Zone_meta_id);

    /// <summary>What the realm has slept through ends as it stood then.</summary>
    void End(BeaconPlan plan)
    {
        plan.Phase = BeaconPhase.Over;
        foreach (territory_data row in Rows)
            Settle(row, isLampDown: false);
    }

    /// <summary>
    /// Whoever has done most has it once its lamp is down, or if it was cold; else its keeper keeps it. Where no player has struck, all stays as it
    /// was, and bids go back, unless others had to give way to them for a fight that was open. Gives the winner; 0 for nobody.
    /// </summary>
    internal long Settle(territory_data row, bool isLampDown)
    {
        bool wasOpen = m_open.Remove(row.Meta_id, out BeaconRun? run) && !run.IsLost;
        Beacon beacon = Of(row.Meta_id);
        if (beacon.IsOver || beacon.War == 0)
            return 0;
        Guild[] sides = [.. SidesOf(beacon).Select(Book.Find).OfType<Guild>()];
        long winner = WinnerOf(beacon, isLampDown);
        bool isKept = beacon.Holder == winner, isWon = beacon.IsFought && winner != 0;
        beacon.IsOver = true;
        if (!isKept)
            (beacon.Holder, beacon.Since, beacon.Levels) = (winner, server.Now, []);
        foreach (Guild guild in isWon ? sides : [])
            Pay(row, beacon, guild, guild.Id == winner);
        foreach (BeaconBid bid in isWon || (wasOpen && beacon.HasOutbid) ? [] : beacon.Bids.ToList())
            GiveBack(beacon, bid);
        Tell(row, beacon);
        foreach (Guild guild in sides)
        {
            BeaconOutcome outcome = new()
            {
                War = beacon.War, Began = new BeaconHours(Plan.Round).Begins, Winner = isWon ? winner : 0, IsKept = isKept,
                Other = winner == guild.Id ? Array.Find(sides, other => other != guild)?.Id ?? 0 : winner,
            };
            Book.Tell(guild, server.Get<BeaconDesk>().Tell(row, outcome, guild));
            if (isWon)
                Note(row, guild, outcome);
        }
        beacon.Bids.Clear();
        ShowMap(row);
        return isWon ? winner : 0;
    }

    long WinnerOf(Beacon beacon, bool isLampDown)
    {
        bool mayChange = beacon.IsFought && beacon.Points.Count > 0 && (isLampDown || beacon.Holder == 0);
        return mayChange && Book.Find(beacon.Points.MaxBy(one => one.Value).Key) is { } best ? best.Id : beacon.Holder;
    }

    void Pay(territory_data row, Beacon beacon, Guild guild, bool wins)
    {
        guildwar_data gains = FightOf(row) ?? new();
        server.Get<WarPay>().Pay(beacon, guild, wins, wins ? gains.Winner_guild_point_base : gains.Loser_guild_point_base,
            wins ? gains.Winner_guild_contribution_base : gains.Loser_guild_contribution_base, WarPay.ThingsFor(gains, wins));
        // Whoever keeps a fire is stronger by it.
        foreach (Avatar avatar in Book.Listeners(guild).Select(player => player.Avatar).OfType<Avatar>())
            Rules.Stats.Renew(avatar, server.Data);
    }

    /// <summary>Keeps it for those who aren't there to hear it.</summary>
    void Note(territory_data row, Guild guild, BeaconOutcome outcome)
    {
        HashSet<long> there = [.. Book.Listeners(guild).Select(player => player.Session!.Character!.Id), .. server.Get<Neighbours>().All.Select(one => one.Id)];
        outcome.Unheard = [.. guild.Members.Select(member => member.Id).Where(member => !there.Contains(member))];
        Book.Of<BeaconNews>(guild).Last[row.Meta_id] = outcome;
    }

    void TellNews(Avatar avatar)
    {
        if (Book.Of(avatar.Character) is not { } guild)
            return;
        foreach ((int beacon, BeaconOutcome outcome) in Book.Of<BeaconNews>(guild).Last)
        {
            if (outcome.Unheard.Remove(avatar.Character.Id) && server.Data.Find<territory_data>(beacon) is { } row)
                avatar.Player.Send(server.Get<BeaconDesk>().Tell(row, outcome, guild));
        }
    }

    /// <summary>Shows the fight to the people of all guilds in it.</summary>
    /// <param name="row">Where.</param>
    /// <param name="beacon">The same.</param>
    /// <param name="isGone">It was the last round's.</param>
    internal void Tell(territory_data row, Beacon beacon, bool isGone = false)
    {
        if (beacon.War == 0)
            return;
        TerritoryBattleSlotInfo fight = server.Get<BeaconDesk>().Info(row, beacon);
        if (isGone)
            (fight.Battle_slot_state, fight.Guildwar_step) = (BattleSlotState_e.EMPTY, Event_Zone_Step_e._BEGIN);
        foreach (Guild guild in SidesOf(beacon).Select(Book.Find).OfType<Guild>())
            Book.Tell(guild, new sn_guildwar_battleslot_update { Territory_battle_slot = fight });
    }

    /// <summary>Something has changed on the map of beacons, or in the bids for some: whoever could be looking at it sees that.</summary>
    internal void ShowMap(params IEnumerable<territory_data> bidFor)
    {
        sa_territory_bid_info[] bids = [.. bidFor.Select(server.Get<BeaconDesk>().BidsFor)];
        foreach (Player player in server.Players.Where(player => player.Session?.Character is { } character && character.Of<Membership>().Guild != 0))
        {
            player.Send(server.Get<BeaconDesk>().Map(player));
            foreach (sa_territory_bid_info bid in bids)
                player.Send(bid);
        }
    }

    /// <summary>Each morning those who keep a fire find something on the doorstep.</summary>
    void PayKeepers()
    {
        BeaconPlan plan = Plan;
        DateTime today = server.Calendar.Today;
        // What has been paid stays so when somebody sets the machine's clock back.
        if (plan.Paid >= today)
            return;
        bool isFirst = plan.Paid == default;
        plan.Paid = today;
        foreach (territory_data row in isFirst ? [] : Rows)
        {
            Beacon beacon = Of(row.Meta_id);
            short weeks = (short)((server.Now - beacon.Since).Days / Calendar.CycleDays);
            foreach (Character keeper in Book.Find(beacon.Holder)?.Members.Select(member => server.Accounts.FindCharacter(member.Id)).OfType<Character>()
                .Where(keeper => !Neighbours.Is(keeper)) ?? [])
            {
                foreach (period_reward gift in Of(row.Item_reward_list, weeks))
                    Prize.Roll(keeper, server.Data, gift.Meta_id).Send(keeper, server, gift.Mail_form_meta_id);
            }
            if (Book.Find(beacon.Holder) is { } guild && Alliances.Of(guild) is { } alliance)
                Stock(alliance, Of(row.Storeproducts, weeks));
        }
    }

    /// <summary>What there is after so many weeks; the last of it stays.</summary>
    static IEnumerable<period_reward> Of(List<period_reward>? all, int weeks) =>
        (all ?? []).Where(gift => gift.Period == Math.Min(weeks + 1, all!.Max(last => last.Period)));

    /// <summary>Those who bid together have something of it, too.</summary>
    void Stock(Alliance alliance, IEnumerable<period_reward> gifts)
    {
        foreach (reward_type_value gift in gifts.SelectMany(gift => server.Data.Find<reward_data>(gift.Meta_id)?.Reward_type_value_list ?? [])
            .Where(gift => gift.Type == RewardType_e.item_meta_id))
            server.Get<GuildStorage>().Put(alliance, gift.Value, Math.Max(1, gift.Count));
    }
}
