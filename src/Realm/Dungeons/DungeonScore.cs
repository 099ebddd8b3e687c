using ardo_msg_dungeon;
using dungeon_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Computes the members' scores at the end of a run. The step's table row defines the points for each type of contribution.</summary>
sealed class DungeonScore
{
    /// <summary>Points for a vote, points for the best member in a category, and the maximum for damage, healing and defence.</summary>
    public const int Vote = 5, First = 10, Most = 30;

    static readonly HashSet<Dungeon_rank_point_type_e> s_limited = [Dungeon_rank_point_type_e.attack, Dungeon_rank_point_type_e.heal,
        Dungeon_rank_point_type_e.defence];

    readonly DungeonRun m_run;
    readonly TimeSpan m_left;

    public DungeonScore(DungeonRun run)
    {
        m_run = run;
        // Remaining time gives points only if the whole reward was earned.
        m_left = run.Share < 1 ? TimeSpan.Zero : TimeSpan.FromMilliseconds(run.DungeonStep.Dungeon.Time_play) - run.Played;
    }

    List<rank_point_info> Kinds => m_run.DungeonStep.Step.Rank_point_infos ?? [];

    public sa_dungeon_complete Of(DungeonMember member, DungeonEntry entry)
    {
        List<dungeon_local_rank_info> infos = [.. Kinds.Select(kind => Of(member, kind)).Where(info => info.Point > 0)];
        int firsts = infos.Count(info => info.Rank == 1), total = infos.Sum(info => info.Point) + (firsts * First);
        infos.Add(new() { Type = Dungeon_rank_point_type_e.total, Point = total, Value = total });
        infos.Add(new() { Type = Dungeon_rank_point_type_e.vote, Point = member.Votes * Vote, Value = member.Votes });
        return new()
        {
            Local_rank_infos = infos,
            Rank_point_64 = entry.AddPoints(member.Character, m_run.DungeonStep, total),
            Vote_count = member.Votes,
            Dungeon_count_info = entry.CountOf(member.Character, m_run.DungeonStep.Dungeon),
            Play_time_ms = (int)m_run.Played.TotalMilliseconds,
            Point_1st = firsts * First,
        };
    }

    /// <summary>Returns the result for a member without a share of the reward: only the play time.</summary>
    public sa_dungeon_complete Without(DungeonMember member, DungeonEntry entry) => new()
    {
        Local_rank_infos = [], Rank_point_64 = entry.AddPoints(member.Character, m_run.DungeonStep, 0), Reward = new() { Items = [], Asset_rewards = [] },
        Dungeon_count_info = entry.CountOf(member.Character, m_run.DungeonStep.Dungeon), Play_time_ms = (int)m_run.Played.TotalMilliseconds,
    };

    /// <summary>Returns the total points without votes.</summary>
    public static int TotalOf(sa_dungeon_complete answer) => answer.Local_rank_infos?.Find(info => info.Type == Dungeon_rank_point_type_e.total)?.Point ?? 0;

    /// <summary>Returns all members with their best category, for the vote.</summary>
    public sn_dungeon_vote_info Candidates() => new()
    {
        Dungeon_vote_infos = [.. m_run.Members.Select(member =>
        {
            dungeon_local_rank_info? best = Kinds.Where(kind => kind.Type != Dungeon_rank_point_type_e.time).Select(kind => Of(member, kind))
                .MaxBy(info => info.Point);
            if (best is null)
                return new dungeon_vote_info { Instantid = member.UnitId };
            // Points have a maximum, but the client shows each member's share of the team's total, so send the real value.
            best.Point = Whole(best.Value);
            return new dungeon_vote_info
            {
                Instantid = member.UnitId, Rank_info = best, Type_total_player_rank_point = Whole(m_run.Members.Sum(other => ValueOf(other, best.Type))),
            };
        })],
    };

    static int Whole(long value) => (int)Math.Min(int.MaxValue, value);

    dungeon_local_rank_info Of(DungeonMember member, rank_point_info kind)
    {
        long value = ValueOf(member, kind.Type);
        // A member without team mates has no rank. Points have a maximum, so the values are compared.
        int rank = m_run.Members.Count < 2 || kind.Type == Dungeon_rank_point_type_e.time
            ? 0 : 1 + m_run.Members.Count(other => ValueOf(other, kind.Type) > value);
        return new() { Type = kind.Type, Point = PointsOf(member, kind), Rank = rank, Value = value };
    }

    int PointsOf(DungeonMember member, rank_point_info kind)
    {
        int points = (int)(ValueOf(member, kind.Type) * kind.Weigth_value);
        return s_limited.Contains(kind.Type) ? Math.Min(points, Most) : points;
    }

    long ValueOf(DungeonMember member, Dungeon_rank_point_type_e kind) => kind switch
    {
        Dungeon_rank_point_type_e.attack => member.Totals.DamageDealt,
        Dungeon_rank_point_type_e.hunt => member.Totals.Kills,
        Dungeon_rank_point_type_e.heal => member.Totals.Healed,
        Dungeon_rank_point_type_e.defence => member.Totals.DamageTaken,
        Dungeon_rank_point_type_e.revival => member.Totals.RevivedOthers,
        Dungeon_rank_point_type_e.time => (long)Math.Max(0, m_left.TotalMilliseconds),
        _ => 0,
    };
}
