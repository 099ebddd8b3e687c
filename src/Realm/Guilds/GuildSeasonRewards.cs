using Ardo.Realm.Bots;
using Ardo.Realm.Rankings;
using ardo_define_guild;
using ardo_msg_rank;
using rank_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Ranks guilds by their season contribution. Members who have contributed get a reward at the end of each week and each season.</summary>
public sealed class GuildSeasonRewards(GameServer server) : IFeature
{
    const int Longest = 300;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        server.Scheduler.After(TimeSpan.Zero, Turn);
        // Checked daily, because a new week starts with a new day.
        server.Scheduler.Every(TimeSpan.FromDays(1), Turn);
    }

    /// <summary>Returns all ranked guilds, the best first.</summary>
    List<GuildInfoMinimal> Places() =>
        [.. Guilds.Known.Values.Where(guild => guild.Guild_rank_point > 0).OrderByDescending(guild => guild.Guild_rank_point).ThenBy(guild => guild.Db_id)];

    internal sa_rank_list List(cq_rank_list request, Character character)
    {
        List<GuildInfoMinimal> places = Places();
        int from = Math.Max(0, request.Rank_begin - 1), mine = Guilds.Of(character) is { } own ? places.FindIndex(place => place.Db_id == own.Id) : -1;
        List<GuildInfoMinimal> shown = [.. places.Skip(from).Take(Math.Clamp(request.Rank_end - from, 0, Longest))];
        return new()
        {
            Type = request.Type, Second_type = request.Second_type, Rank_all_count = places.Count,
            // Rankings list characters, so a guild is represented by its master.
            Rank_infos = [.. shown.Select((guild, i) => Place(guild, from + i + 1))],
            Rank_guild_infos = [.. shown.Select((guild, i) => new rank_guild_info
            {
                Rank = from + i + 1, Name = guild.Name, Emblem = guild.Emblem, Level = guild.Level, Rank_point_64 = guild.Guild_rank_point,
                Guild_db_id = guild.Db_id, Guild_master_name = guild.Guild_master_name,
                Territory_zone_meta_ids = [.. server.Get<Territories>().Rows.Where(row => server.Get<Territories>().Of(row.Meta_id).Holder == guild.Db_id)
                    .Select(row => row.Zone_meta_id)],
            })],
            My_info = new()
            {
                My_rank = mine + 1, My_rank_point_64 = mine < 0 ? 0 : places[mine].Guild_rank_point,
                Pre_rank = Math.Max(0, mine), Pre_rank_point_64 = mine > 0 ? places[mine - 1].Guild_rank_point : 0,
                Next_rank = mine >= 0 && mine + 1 < places.Count ? mine + 2 : 0,
                Next_rank_point_64 = mine >= 0 && mine + 1 < places.Count ? places[mine + 1].Guild_rank_point : 0,
            },
        };
    }

    rank_info Place(GuildInfoMinimal guild, int rank)
    {
        Character? master = server.Accounts.FindCharacter(Guilds.Find(guild.Db_id)?.Master?.Id ?? 0);
        return new()
        {
            Rank = rank, Name = guild.Name, Rank_point_64 = guild.Guild_rank_point, Pc_db_id = master?.Id ?? 0, Character_meta_id = master?.MetaId ?? 0,
            Character_level = guild.Level,
            Job = server.Data.Find<character_meta.character_data>(master?.MetaId ?? 0)?.JobType ?? 0, Guild_db_id = guild.Db_id, Guild_name = guild.Name,
            Guild_emblem = guild.Emblem, Guild_level = guild.Level,
        };
    }

    /// <summary>Pays the rewards of the last week and season, if they are over.</summary>
    internal void Turn()
    {
        GuildPayoutState paid = server.Accounts.Realm.Get<GuildPayoutState>();
        GuildPeriods now = new(server);
        // If the last payout belongs to a future week, the system clock was ahead then. Count the rewards as paid up to the week in which the clock was
        // corrected.
        DateTime right = server.Clock.PutBack;
        (int Season, int Week) last = paid.Week > now.Week ? (Season.At(right).Number, Season.WeekAt(right)) : (paid.Season, paid.Week);
        if (last == (now.Season, now.Week))
            return;
        if (last.Season != 0 && last.Week != now.Week)
            Pay(member => member.Week == last.Week, grade => grade.Week_reward_meta_id);
        if (last.Season != 0 && last.Season != now.Season)
        {
            int first = Season.WeekAt(new Season(last.Season).Begins);
            Pay(member => member.Week >= first, grade => grade.Season_reward_meta_id);
            foreach (GuildInfoMinimal guild in Places())
                Guilds.Find(guild.Db_id)!.SeasonPoints = 0;
        }
        (paid.Season, paid.Week) = (now.Season, now.Week);
    }

    /// <param name="hasHelped">Whether a member has contributed in the period.</param>
    /// <param name="prize">Returns the reward for a rank grade.</param>
    void Pay(Func<GuildMember, bool> hasHelped, Func<rank_grade_info, int> prize)
    {
        if (server.Get<Rankings.Rankings>().RowOf(rank_type_e.guild, rank_second_type_e.RANK_POINT) is not { Grade_infos: { } grades } row)
            return;
        foreach ((GuildInfoMinimal place, int i) in Places().Take(Longest).Select((place, i) => (place, i)))
        {
            if (grades.Find(grade => grade.Grade_rank_min <= i + 1 && i + 1 <= grade.Grade_rank_max) is not { } grade)
                continue;
            foreach (GuildMember member in Guilds.Find(place.Db_id)!.Members.Where(member => hasHelped(member) && member.WeekContribution > 0))
            {
                if (server.Accounts.FindCharacter(member.Id) is { } character && !BotCharacters.IsBot(character))
                    RolledReward.Roll(character, server, prize(grade)).Send(character, server, row.Mailform_meta_id);
            }
        }
    }
}
