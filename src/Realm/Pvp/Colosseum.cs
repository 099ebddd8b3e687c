using Ardo.Realm.Bots;
using Ardo.Realm.Matching;
using Ardo.Realm.Rankings;
using Ardo.Realm.Runs;
using ardo_define_guild;
using ardo_msg_define;
using ardo_msg_dungeon;
using ardo_msg_pvp;
using guildwar_meta;
using money_meta;
using rank_meta;
using zone_meta;

namespace Ardo.Realm.Pvp;

/// <summary>The colosseum: who may fight when, and the rewards.</summary>
public sealed class Colosseum(GameServer server) : IFeature, IMatchContent
{
    /// <summary>ID of the mail form that delivers the reward to a player who has disconnected before the end.</summary>
    const int UncollectedMailForm = 10201;

    const double FirstSpan = 100, WiderEachStep = 100;

    static readonly TimeSpan s_step = TimeSpan.FromSeconds(5), s_half = TimeSpan.FromMinutes(30);

    /// <summary>Players who registered in time can still enter for this long after their match type has closed.</summary>
    static readonly TimeSpan s_late = TimeSpan.FromMinutes(1);

    /// <summary>The lead in rating points at which a win is ten times as likely as a defeat.</summary>
    const double Ahead = 400;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_colosseum_record>((player, request) =>
            player.Send(new sa_colosseum_record { Record = Describe(player.Session!.Character!, (GuildWarType_e)request.Colosseum_type) }));
        handlers.On<cq_colosseum_update>((player, _) => (player.Avatar?.Zone.Run as ColosseumRun)?.Repeat(player.Avatar!));
    }

    public bool Handles(zone_data zone) => zone.Type == AreaType_e.Colosseum && RowOf(zone) is not null;

    /// <summary>
    /// Returns the number of players in a match; 0 if the zone has no match type. A practice match takes only one, because the opponent is a bot.
    /// </summary>
    public int SizeOf(zone_data zone) => RowOf(zone) is not { } row ? 0 : row.Guild_war_type switch
    {
        GuildWarType_e.Bot_Dualmatch => 1,
        GuildWarType_e.ColosseumFreeForAll => row.Match_max_player_count,
        _ => 2 * row.Match_max_player_count,
    };

    /// <summary>Always true, because all characters of a class have the same stats in a match.</summary>
    public bool TakesAllLevels => true;

    /// <summary>Returns how many players can enter as one party: one team, or all players of a free-for-all match, who fight each other.</summary>
    public int PartySizeOf(zone_data zone) => RowOf(zone)?.Match_max_player_count ?? 1;

    /// <summary>Whether bots of a player's party take part. They do only in team matches, in which the party is on one side.</summary>
    public bool TakesCompanions(zone_data zone) => RowOf(zone)?.Guild_war_type == GuildWarType_e.TeamDeathmatch;

    /// <summary>
    /// Whether the ratings of two characters are close enough. The allowed difference grows with the waiting time. Always false for practice matches, in which
    /// the opponent is a bot.
    /// </summary>
    public bool CanMatch(Character one, Character other, zone_data zone, TimeSpan waited) =>
        RowOf(zone) is { } row && row.Guild_war_type != GuildWarType_e.Bot_Dualmatch
        && Math.Abs(RecordOf(one, row.Guild_war_type).Points - RecordOf(other, row.Guild_war_type).Points)
            <= FirstSpan + (WiderEachStep * Math.Floor(waited / s_step));

    public IEnumerable<active_info> OpeningsOf(AreaType_e type)
    {
        if (type != AreaType_e.Colosseum)
            yield break;
        DateTime half = new(server.Now.Ticks / s_half.Ticks * s_half.Ticks, DateTimeKind.Utc);
        foreach (zone_data zone in server.Data.Rows<zone_data>().Values.Where(Handles))
        {
            bool isAlways = RowOf(zone)!.Guild_war_type is GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch;
            DateTime opens = isAlways || IsOpen(RowOf(zone)!.Guild_war_type, server.Now) ? half : half + s_half;
            yield return new()
            {
                Event_zone_meta_id = zone.Meta_id, Open_time = opens.Ticks, Close_time = (opens + (isAlways ? 24 * s_half : s_half)).Ticks,
                Zone_ex_meta_id = zone.Zone_ex_meta_id,
            };
        }
    }

    guildwar_data? RowOf(zone_data zone) => server.Data.Find<guildwar_data>(zone.Zone_ex_meta_id);

    /// <summary>Opens a match for players from matchmaking. Bots fill the free places.</summary>
    public Run Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character>? neighbours = null)
    {
        ColosseumRun colosseumRun = new(server, zone, people, neighbours ?? []);
        Price price = new(money_type_e.energy, RowOf(zone)!.NeedEnergyPoint);
        foreach (Character character in people)
        {
            if (server.Wallet.Pay(character, price))
                server.Get<Runs.RunRegistry>().NotePayment(character, price);
        }
        return colosseumRun;
    }

    Run IMatchContent.Open(zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) => Open(zone, people, neighbours);

    public ResultCode_e? Problem(Character character, zone_data zone) =>
        server.Data.Find<guildwar_data>(zone.Zone_ex_meta_id) is not { } row
        || !(IsOpen(row.Guild_war_type, server.Now) || IsOpen(row.Guild_war_type, server.Now - s_late)) ? ResultCode_e.INVALID_PARAMETER
        : !server.Data.IsOpen(DisplayUIType_e.Colosseum, character) ? ResultCode_e.LEVEL_ERROR
        : Wire.EntryRequirements.Of(row, zone).ProblemOf(EntryCandidates.Of(character, server.Data));

    /// <summary>Team matches are open in the first half of each hour, free-for-all matches in the second half, duels always.</summary>
    static bool IsOpen(GuildWarType_e kind, DateTime now) => kind switch
    {
        GuildWarType_e.TeamDeathmatch => now.Minute < 30,
        GuildWarType_e.ColosseumFreeForAll => now.Minute >= 30,
        GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch => true,
        _ => false,
    };

    public ColosseumRecord RecordOf(Character character, GuildWarType_e kind)
    {
        if (BotCharacters.IsBot(character))
            return ColosseumBoard.RecordOf(character, Season.At(server.Now));
        Dictionary<GuildWarType_e, ColosseumRecord> records = character.Get<ColosseumState>().Records;
        return records[kind] = records.GetValueOrDefault(kind, new()).In(Season.At(server.Now).Number);
    }

    /// <summary>
    /// Counts a match as lost, without a reward, because the character has left early. This costs as many points as a defeat, and at least as many as one
    /// against opponents of the same rating.
    /// </summary>
    internal void CountLeaver(Character character, guildwar_data row, double against)
    {
        if (row.Guild_war_type == GuildWarType_e.Bot_Dualmatch)
            return;
        ColosseumRecord record = RecordOf(character, row.Guild_war_type);
        double change = row.Guild_war_type == GuildWarType_e.ColosseumFreeForAll
            ? row.Winner_rewards?.LastOrDefault()?.Rank_point ?? 0 : -row.Rank_point_value * Math.Max(0.5, ChanceOf(record.Points, against));
        record.Count(won: false, change, server.Now);
        server.Get<Rankings.Rankings>().UpdatePoints(character, rank_type_e.colosseum);
    }

    /// <summary>Returns the chance of winning against opponents with this average rating.</summary>
    static double ChanceOf(double points, double against) => 1 / (1 + Math.Pow(10, ((against == 0 ? points : against) - points) / Ahead));

    /// <summary>Reports a match to quests and titles. Practice matches don't count.</summary>
    void Achieve(Character character, guildwar_data row, bool won, int place)
    {
        QuestCategory_e kind = row.Guild_war_type switch
        {
            GuildWarType_e.TeamDeathmatch => QuestCategory_e.ColosseumTeam,
            GuildWarType_e.Dualmatch => QuestCategory_e.ColosseumSingle,
            GuildWarType_e.ColosseumFreeForAll => QuestCategory_e.ColosseumSurvival,
            _ => 0,
        };
        if (kind == 0)
            return;
        server.ReportDeed(character, kind, row.Meta_id, 1);
        server.ReportDeed(character, QuestCategory_e.ColosseumComplete, row.Meta_id, 1);
        if (won)
            server.ReportDeed(character, QuestCategory_e.ColosseumWin, row.Meta_id, 1);
        if (kind == QuestCategory_e.ColosseumSurvival && place == 1)
            server.ReportDeed(character, QuestCategory_e.ColosseumSurvivalWin, row.Meta_id, 1);
    }

    /// <summary>Counts a finished match for a character, and gives the reward.</summary>
    internal ColosseumResult Count(Character character, guildwar_data row, bool won, int place, double against, IEnumerable<JobType_e> classes,
        bool isDraw = false,
        int bonus = 0)
    {
        ColosseumRecord record = RecordOf(character, row.Guild_war_type);
        (double before, int rank) = (record.Points, RankOf(character));
        reward_info? reward = row.Guild_war_type == GuildWarType_e.ColosseumFreeForAll
            ? row.Winner_rewards?.ElementAtOrDefault(place - 1) : (won ? row.Winner_rewards : row.Loser_rewards)?.FirstOrDefault();
        double change = row.Guild_war_type == GuildWarType_e.ColosseumFreeForAll
            ? reward?.Rank_point ?? 0 : row.Rank_point_value * ((isDraw ? 0.5 : won ? 1 : 0) - ChanceOf(before, against));
        // Practice matches don't change the record.
        if (row.Guild_war_type != GuildWarType_e.Bot_Dualmatch)
        {
            record.Count(isDraw ? null : won, change, server.Now, classes);
            server.Get<Rankings.Rankings>().UpdatePoints(character, rank_type_e.colosseum);
        }
        long pennies = Wallet.AmountOf(character, money_type_e.colosseum_point);
        Dictionary<long, int> held = character.Items.ToDictionary(item => item.Id, item => item.Count);
        if (server.PlayerOf(character)?.Avatar is { } avatar)
        {
            if (reward is { Reward_meta_id: > 0 })
                Rewards.Give(avatar, reward.Reward_meta_id, server, GetItemPlace_e.GetItemPlace_Colosseum);
            if (bonus > 0)
                server.Wallet.Earn(character, money_type_e.colosseum_point, bonus);
        }
        else
        {
            RolledReward rolledReward = RolledReward.Roll(character, server, reward is { Reward_meta_id: > 0 } ? [reward.Reward_meta_id] : []);
            if (bonus > 0)
                rolledReward.Assets.Add(new(RewardType_e.colosseum_point, bonus));
            rolledReward.Send(character, server, UncollectedMailForm);
        }
        Achieve(character, row, won, place);
        return new((long)before, (long)record.Points, rank, RankOf(character), (int)(Wallet.AmountOf(character, money_type_e.colosseum_point) - pennies),
            [.. character.Items.Where(item => item.Count > held.GetValueOrDefault(item.Id)).Select(item => item.Id)]);
    }

    /// <summary>Returns the character's rank; 0 for none.</summary>
    int RankOf(Character character) => server.Get<Rankings.Rankings>().RankOf(character, rank_type_e.colosseum);

    colosseum_record Describe(Character character, GuildWarType_e kind)
    {
        ColosseumRecord record = RecordOf(character, kind);
        return new()
        {
            Colosseum_type = kind, Win = record.Wins, Battle = record.Matches, Best_straight_win = (short)record.LongestWins,
            Best_straight_lose = (short)record.LongestLosses,
            Curr_straight = (short)record.Row, Last_record = record.Row > 0, Matching_point = (int)record.Points, Season_id = record.Season,
            Vs_records = record.Versus(),
            Diff_day_last_use = (short)(record.Last == default ? 0 : Math.Min(short.MaxValue, (server.Now - record.Last).TotalDays)),
        };
    }
}
