using Ardo.Realm.Quests;
using Ardo.Realm.Social;
using Ardo.Wire;
using ardo_msg_define;
using dungeon_meta;
using dungeon_step_meta;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Checks whether a character may enter a dungeon, takes the price, and hands out rewards.</summary>
sealed class DungeonEntry(GameServer server)
{
    /// <summary>From this level on, the card for instant completion can be used.</summary>
    public const int InstantCompleteLevel = 30;

    /// <summary>The id of a step's reward for the first completion is the step's id plus this number.</summary>
    const int FirstReward = 60_000;

    Calendar Calendar => server.Calendar;

    /// <summary>Returns a character's dungeon log after resetting outdated daily and weekly counts.</summary>
    public DungeonLog LogOf(Character character)
    {
        DungeonLog log = character.Get<DungeonLog>();
        if (log.Day < Calendar.Today)
        {
            log.Day = server.Now;
            log.Entries.Clear();
            log.Resets.Clear();
        }
        if (log.Week < Calendar.StartOf(QuestPeriod.Week, character.Get<QuestLog>()))
        {
            SendLate(character, log);
            (log.Week, log.FullTeams, log.TeamsPaid) = (server.Now, 0, 0);
            character.Get<ConductRewardState>().Steps.RemoveAll(taken => taken.Kind == ConductReward_e.DungeonList);
        }
        return log;
    }

    /// <summary>Sends by mail the rewards for full teams that were earned in a past week but not collected.</summary>
    void SendLate(Character character, DungeonLog log)
    {
        int[] rewards = [.. TeamSteps.TakeWhile(step => log.FullTeams >= step.Complete_count).Skip(log.TeamsPaid).Select(step => step.Reward_meta_id)];
        RolledReward.Roll(character, server, rewards).Send(character, server, Dungeons.UncollectedMailForm);
    }

    /// <summary>The steps of the weekly reward for full teams, which all Nest and Hell dungeons share.</summary>
    List<rewardstep_meta.step_info> TeamSteps =>
        server.Data.Rows<dungeon_data>().Values.FirstOrDefault(row => row.Rewardstep_meta_id > 0) is { } dungeon
            ? server.Data.Find<rewardstep_meta.rewardstep_data>(dungeon.Rewardstep_meta_id)?.Step_list ?? [] : [];

    /// <summary>Returns why the character can't enter a dungeon step; null if it can.</summary>
    public ResultCode_e? Problem(Character character, DungeonStep place) =>
        (RequirementsOf(character, place) with
        {
            ClosedReason = !OpeningHours.IsOpen(place.Dungeon.Type, server.Now) ? ResultCode_e.NOT_DUNGEON : ShutFor(character, place),
        }).ProblemOf(EntryCandidates.Of(character, server.Data));

    /// <summary>
    /// Takes the entry fee and counts the entry. Returns false if the character can no longer pay. Opening hours aren't checked again, so players who are
    /// inside can stay.
    /// </summary>
    public bool Pay(Character character, DungeonStep place)
    {
        if (RequirementsOf(character, place).ProblemOf(EntryCandidates.Of(character, server.Data)) is not null
            || !server.Wallet.Pay(character, PricesOf(place.Step)))
            return false;
        Dictionary<int, int> entries = LogOf(character).Entries;
        entries[place.Dungeon.Meta_id] = entries.GetValueOrDefault(place.Dungeon.Meta_id) + 1;
        server.Get<Runs.RunRegistry>().NotePayment(character, PricesOf(place.Step));
        return true;
    }

    EntryRequirements RequirementsOf(Character character, DungeonStep place) =>
        EntryRequirements.Of(place.Dungeon, place.Step) with { Entries = place.Kind.Entries, Used = LogOf(character)
            .Entries.GetValueOrDefault(place.Dungeon.Meta_id) };

    /// <summary>
    /// Returns why the step is closed for the character: floors of the Dark lair must be cleared in order, and a guild raid is open to guild members only.
    /// </summary>
    ResultCode_e? ShutFor(Character character, DungeonStep place) =>
        place.Dungeon.Type == DungeonType_e.DarkLair && place.Dungeon.Step_meta_ids!.IndexOf(place.Step.Meta_id) != LogOf(character).Floor
            ? ResultCode_e.NOT_DUNGEON
            : server.Get<Guilds.GuildRaids>().Problem(character, place);

    public DungeonCountInfo CountOf(Character character, dungeon_data dungeon)
    {
        DungeonLog log = LogOf(character);
        return new()
        {
            Meta_id = dungeon.Meta_id,
            Max_count = DungeonKind.Of(dungeon.Type).Entries,
            Use_count = log.Entries.GetValueOrDefault(dungeon.Meta_id),
            Full_party_count = log.FullTeams,
        };
    }

    /// <summary>Returns the dungeons of a type that the character has entered today.</summary>
    public IEnumerable<int> Used(DungeonLog log, DungeonType_e type) => log.Entries.Keys.Where(id => server.Data.Find<dungeon_data>(id)?.Type == type);

    /// <summary>Takes the ticket for a double reward. Returns false if the character has none.</summary>
    public bool PayDoubleReward(Character character, DungeonStep place)
    {
        if (place.Step is not { Ticket_item_meta_id: > 0, Ticket_reward_meta_id: > 0 } || !server.Wallet.Pay(character, TicketOf(place.Step)))
            return false;
        server.Get<Runs.RunRegistry>().NotePayment(character, TicketOf(place.Step));
        return true;
    }

    static Price TicketOf(dungeon_step_data step) => Price.Of(step.Ticket_item_meta_id, Math.Max(1, step.Ticket_need_count));

    /// <summary>Reduces the number of the day's entries into a dungeon by one, because the dungeon couldn't be finished.</summary>
    public void UncountVisit(Character character, int zone)
    {
        Dictionary<int, int> entries = LogOf(character).Entries;
        if (DungeonStep.Of(zone, server.Data) is { } place && entries.GetValueOrDefault(place.Dungeon.Meta_id) > 0)
            entries[place.Dungeon.Meta_id]--;
    }

    /// <summary>Returns the price, the ticket for a double reward and the entry to a member who has come too late for a share.</summary>
    public void GiveBack(DungeonMember member, DungeonStep place)
    {
        server.Wallet.GiveBack(member.Character, member.HasDoubleReward ? [.. PricesOf(place.Step), TicketOf(place.Step)] : PricesOf(place.Step));
        UncountVisit(member.Character, place.Zone.Meta_id);
    }

    public static Price InstantCompletePrice(DungeonStep place) =>
        Price.Of(place.Step.Instant_complete_key_item_meta_id, Math.Max(1, place.Step.Instant_complete_key_need_count));

    /// <summary>Records a completed step and returns the member's reward.</summary>
    /// <param name="more">The number of additional rewards that applied when the run was opened. If more apply at its end, those count.</param>
    public RolledReward Finish(DungeonMember member, DungeonStep place, bool isFull = true, double share = 1, int more = 0)
    {
        DungeonLog log = LogOf(member.Character);
        log.Runs[place.Kind.Board] = log.Runs.GetValueOrDefault(place.Kind.Board) + 1;
        int reward = member.HasDoubleReward ? place.Step.Ticket_reward_meta_id : place.Step.Reward_meta_id;
        List<int> rewards = [reward, .. Enumerable.Repeat(reward, Math.Max(more, server.Get<Commerce.HotTimes>().MoreOf(place.Dungeon)))];
        if (log.Steps.Add(place.Step.Meta_id))
            rewards.Add(FirstReward + place.Step.Meta_id);
        if (place.Kind.IsNest && place.IsForTeams && isFull)
            log.FullTeams++;
        RolledReward rolledReward = RolledReward.Roll(member.Character, server, rewards);
        if (share >= 1)
            return rolledReward;
        return rolledReward with { Assets = [.. rolledReward.Assets.Select(Less).Where(asset => asset.Value > 0)] };

        AssetReward Less(AssetReward asset) => asset.Type == RewardType_e.diamond ? asset : asset with { Value = (int)(asset.Value * share) };
    }

    public int ExperienceOf(DungeonStep place) =>
        server.Data.Find<reward_meta.reward_data>(place.Step.Reward_meta_id)?.Reward_type_value_list?.Find(entry => entry.Type == RewardType_e.exp)?.Value ?? 0;

    /// <summary>Adds points to the ranking of the dungeon's type and returns the new total.</summary>
    public long AddPoints(Character character, DungeonStep place, long points)
    {
        if (place.Kind.IsGarden)
        {
            server.Get<Rankings.Rankings>().PayRewards();
            long season = TimeSpaceBoard.Count(character, Rankings.Season.At(server.Now), points);
            server.Get<Rankings.Rankings>().UpdatePoints(character, rank_type_e.wyrmhold);
            return season;
        }
        if (place.Kind.Board == 0)
            return points;
        Dictionary<rank_type_e, long> all = LogOf(character).Points;
        long sum = all[place.Kind.Board] = all.GetValueOrDefault(place.Kind.Board) + points;
        server.Get<Rankings.Rankings>().UpdatePoints(character, place.Kind.Board);
        return sum;
    }

    static Price[] PricesOf(dungeon_step_data step)
    {
        List<Price> prices = [];
        if (step.NeedEnergyPoint > 0)
            prices.Add(new(money_meta.money_type_e.energy, step.NeedEnergyPoint));
        if (step.Need_item_meta_id > 0)
            prices.Add(Price.Of(step.Need_item_meta_id, Math.Max(1, step.Need_item_count)));
        return [.. prices];
    }
}
