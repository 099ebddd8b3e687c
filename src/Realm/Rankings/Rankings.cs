using ardo_msg_define;
using ardo_msg_rank;
using character_meta;
using rank_meta;
using MyRank = ardo_msg_define.rank_info;

namespace Ardo.Realm.Rankings;

/// <summary>Calculates the rankings, and pays rewards when a day, a week or a season ends.</summary>
public sealed class Rankings : IFeature
{
    // The highest number of places that a client asks for.
    const int Longest = 300;

    static readonly TimeSpan s_holds = TimeSpan.FromSeconds(20);

    readonly GameServer m_server;
    readonly IRankBoard[] m_boards;
    readonly RankSnapshots m_figures;
    readonly RollbackDictionary<(IRankBoard Board, int Season, bool ByRuns), (DateTime Until, List<Place> Places)> m_places = [];

    public Rankings(GameServer server)
    {
        m_server = server;
        m_boards = [.. TypeDiscovery.CreateAll<IRankBoard>(server)];
        m_figures = new(server, m_boards);
    }

    Season Now => Season.At(m_server.Now);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_rank_list>(List);
        handlers.On<cq_myrank_infos>((player, _) =>
            player.Send(new sn_myrank_infos { Rank_infos = RecordsOf(player.Session!.Character!) }));
        m_server.Scheduler.Every(s_holds, PayRewards);
        m_server.WentOffline += UpdatePoints;
        m_server.Accounts.Removing += m_figures.Remove;
    }

    /// <summary>Pays the rewards of the last day, week and season, if they are over. Call this before points are counted for a new season.</summary>
    public void PayRewards()
    {
        RankPayoutState rankPayoutState = m_server.Accounts.Realm.Get<RankPayoutState>();
        (int season, int week, int day) = (Now.Number, Season.WeekAt(m_server.Now), Season.DayAt(m_server.Now));
        // If the last payout has a later date than today, the computer's clock was ahead then. In that case everything counts as paid up to the day on which
        // the clock was corrected.
        DateTime right = m_server.Clock.PutBack;
        (int Season, int Week, int Day) last = rankPayoutState.Day > day
            ? (Season.At(right).Number, Season.WeekAt(right), Season.DayAt(right)) : (rankPayoutState.Season, rankPayoutState.Week, rankPayoutState.Day);
        if (last == (season, week, day))
            return;
        if (last.Season != 0)
        {
            (int Season, int Week, int Day) ended = rankPayoutState.Ended;
            if (Ends(last.Day, day, ref ended.Day))
                Pay(new(last.Season), daily: true, grade => grade.Week_reward_meta_id);
            if (Ends(last.Week, week, ref ended.Week))
            {
                // The season as it was at the end of that week, since the points of bots depend on the day.
                Season then = Season.AtEndOf(last.Week);
                Pay(then, daily: true, grade => grade.Season_reward_meta_id);
                Pay(then, daily: false, grade => grade.Week_reward_meta_id);
            }
            if (Ends(last.Season, season, ref ended.Season))
                Pay(new(last.Season), daily: false, grade => grade.Season_reward_meta_id);
            rankPayoutState.Ended = ended;
        }
        bool begins = last.Season != 0 && last.Season != season;
        (rankPayoutState.Season, rankPayoutState.Week, rankPayoutState.Day) = (season, week, day);
        // Without this message, the clients of players who are online at the start of a season would still show the ranks of the last season.
        foreach (Avatar avatar in begins ? m_server.Avatars : [])
            avatar.Player.Send(new sn_myrank_infos { Rank_infos = RecordsOf(avatar.Character) });

        // A period that seemed to be over while the clock was ahead ends again later, but is paid only once.
        static bool Ends(int last, int now, ref int ended)
        {
            if (last == now || last == ended)
                return false;
            ended = last;
            return true;
        }
    }

    /// <summary>Updates a character's points in a ranking at once, and sends the new rank to its player.</summary>
    internal void UpdatePoints(Character character, rank_type_e type)
    {
        m_figures.At(Now);
        m_figures.Note(character, Now);
        foreach ((IRankBoard Board, int Season, bool ByRuns) known in m_places.Keys.Where(known => known.Board.Type == type).ToArray())
            m_places.Remove(known);
        foreach ((string key, MyRank record) in RecordsOf(character, Array.Find(m_boards, board => board.Type == type)!))
            m_server.PlayerOf(character)?.Send(new sn_rank_update { Rank_type = key, Rank_info = record });
    }

    /// <summary>Updates the guild that the rankings show for a character.</summary>
    internal void UpdateGuild(Character character) => m_figures.UpdateGuild(character);

    /// <summary>Saves the points of a character who goes offline.</summary>
    void UpdatePoints(Character character)
    {
        PayRewards();
        m_figures.Note(character, Now);
    }

    /// <summary>Mails the rewards. Several rankings may have the same mail form; a character gets one mail for all of them.</summary>
    void Pay(Season season, bool daily, Func<rank_grade_info, int> prize)
    {
        List<(long Id, int Form, int Reward)> prizes = [];
        foreach (IRankBoard board in m_boards.Where(board => board.IsPaidDaily == daily))
        {
            if (RowOf(board.Type, board.SecondType) is not { Grade_infos.Count: > 0 } row)
                continue;
            List<Place> places = Places(board, season, anew: true);
            for (int i = 0; i < places.Count && i < Longest; i++)
            {
                if (row.Grade_infos.Find(grade => grade.Grade_rank_min <= i + 1 && i + 1 <= grade.Grade_rank_max) is { } grade)
                    prizes.Add((places[i].Id, row.Mailform_meta_id, prize(grade)));
            }
        }
        foreach (IGrouping<(long Id, int Form), int> mail in prizes.GroupBy(won => (won.Id, won.Form), won => won.Reward))
        {
            if (m_server.Accounts.FindCharacter(mail.Key.Id) is { } character)
                RolledReward.Roll(character, m_server, mail).Send(character, m_server, mail.Key.Form);
        }
    }

    internal rank_data? RowOf(rank_type_e type, rank_second_type_e second) =>
        m_server.Data.Rows<rank_data>().Values.FirstOrDefault(row => row.Rank_type == type && row.Rank_second_type == second);

    /// <summary>Returns a character's points in a ranking; 0 in the ranking of another class.</summary>
    internal long PointsOf(Character character, rank_type_e type, rank_second_type_e second) =>
        RankKeys.JobOf(second) is not 0 and var job && job != JobOf(character.MetaId) ? 0
        : Find(type, second) is not { } board ? 0 : IsOfRuns(board, second) ? board.FinePointsOf(character) : board.PointsOf(character, Now);

    /// <summary>Returns a character's rank; 0 for none.</summary>
    internal int RankOf(Character character, rank_type_e type)
    {
        IRankBoard? board = Array.Find(m_boards, board => board.Type == type);
        return board is null ? 0 : Places(board, Now).FindIndex(place => place.Id == character.Id) + 1;
    }

    /// <summary>Returns a character's reward grade in a ranking, from 1 for the best; 0 for none.</summary>
    internal int GradeOf(Character character, rank_type_e type, rank_second_type_e second) => RankOf(character, type) is > 0 and var rank
        ? 1 + (RowOf(type, second)?.Grade_infos?.FindIndex(grade => grade.Grade_rank_min <= rank && rank <= grade.Grade_rank_max) ?? -1) : 0;

    /// <summary>Returns a character's places in all rankings.</summary>
    internal pc_records RecordsOf(Character character)
    {
        PayRewards();
        Dictionary<string, MyRank> ranks = m_boards.SelectMany(board => RecordsOf(character, board)).ToDictionary();
        if (m_server.Get<Guilds.GuildRegistry>().RankOf(character) is { Rank: > 0 } guild)
            ranks[RankKeys.Of(rank_type_e.guild, rank_second_type_e.RANK_POINT, Now)] = guild;
        return new() { Rank_points = ranks, Season_info = Now.Info() };
    }

    /// <summary>Returns a character's places in a ranking. A ranking of all classes also has a list for each class.</summary>
    IEnumerable<(string Key, MyRank Record)> RecordsOf(Character character, IRankBoard board)
    {
        rank_second_type_e[] seconds = board.SecondType == rank_second_type_e.JOB_ALL
            ? [board.SecondType, RankKeys.Of(JobOf(character.MetaId))] : [board.SecondType];
        foreach (rank_second_type_e second in seconds)
        {
            string key = RankKeys.Of(board.Type, second, Now);
            if (RecordOf(character, board, second, key) is { } record)
                yield return (key, record);
        }
    }

    /// <summary>Returns a character's rank and points in a ranking; null if the character isn't in it.</summary>
    MyRank? RecordOf(Character character, IRankBoard board, rank_second_type_e second, string key)
    {
        int place = Places(board, second).FindIndex(place => place.Id == character.Id);
        return place < 0 ? null : new()
        {
            Rank = place + 1, Point_64 = board.PointsOf(character, Now), Point_reward_recv_index = character.Get<RankRewardState>()
            .Taken.GetValueOrDefault(key),
        };
    }

    IRankBoard? Find(rank_type_e type, rank_second_type_e second) => Array.Find(m_boards, board => board.Type == type
        && (board.SecondType == second || (board.SecondType == rank_second_type_e.JOB_ALL && RankKeys.JobOf(second) != 0) || IsOfRuns(board, second)));

    static bool IsOfRuns(IRankBoard board, rank_second_type_e second) => second == rank_second_type_e.COUNT_PLAY && board.CountsRuns;

    JobType_e JobOf(int character) => m_server.Data.Find<character_data>(character)?.JobType ?? 0;

    /// <summary>Returns the places of all classes or of one class, or the ranking by number of runs.</summary>
    List<Place> Places(IRankBoard board, rank_second_type_e second) =>
        IsOfRuns(board, second) ? Places(board, Now, byRuns: true)
        : RankKeys.JobOf(second) is not 0 and var job ? Places(board, Now).FindAll(place => JobOf(place.Who.MetaId) == job) : Places(board, Now);

    List<Place> Places(IRankBoard board, Season season, bool anew = false, bool byRuns = false)
    {
        if (!anew && m_places.TryGetValue((board, season.Number, byRuns), out (DateTime Until, List<Place> Places) known) && known.Until > m_server.Now)
            return known.Places;
        List<Place> places =
        [
            .. m_figures.At(season).Where(known => known.Value.Season == season.Number || !board.IsSeasonal)
                .Select(known => new Place(known.Key, known.Value, FigureOf(known.Value))).Where(place => place.Points > 0)
                .OrderByDescending(place => place.Figure).ThenBy(place => place.Id),
        ];
        m_places[(board, season.Number, byRuns)] = (m_server.Now + s_holds, places);
        return places;

        (long Points, long Fine) FigureOf(RankSnapshot rankSnapshot)
        {
            (long points, long fine) = rankSnapshot.Boards.GetValueOrDefault(board.Type);
            return byRuns ? (fine, points) : (points, fine);
        }
    }

    void List(Player player, cq_rank_list request)
    {
        if (request.Type == rank_type_e.guild)
        {
            player.Send(m_server.Get<Guilds.GuildSeasonRewards>().List(request, player.Session!.Character!));
            return;
        }
        if (Find(request.Type, request.Second_type) is not { } board)
        {
            player.Refuse<sa_rank_list>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        PayRewards();
        List<Place> places = Places(board, request.Second_type);
        int from = Math.Max(0, request.Rank_begin - 1), mine = places.FindIndex(place => place.Id == player.Session!.Character!.Id);
        player.Send(new sa_rank_list
        {
            Type = request.Type, Second_type = request.Second_type, Rank_all_count = places.Count,
            Rank_infos = [.. places.Skip(from).Take(Math.Clamp(request.Rank_end - from, 0, Longest)).Select((place, i) => Info(place, from + i + 1))],
            My_info = new()
            {
                My_rank = mine + 1, My_rank_point_64 = mine < 0 ? 0 : places[mine].Points,
                Pre_rank = Math.Max(0, mine), Pre_rank_point_64 = mine > 0 ? places[mine - 1].Points : 0,
                Next_rank = mine >= 0 && mine + 1 < places.Count ? mine + 2 : 0,
                Next_rank_point_64 = mine >= 0 && mine + 1 < places.Count ? places[mine + 1].Points : 0,
            },
        });
    }

    ardo_msg_rank.rank_info Info(Place place, int rank)
    {
        Guilds.GuildTag guild = m_server.Get<Guilds.GuildTags>().Of(place.Who.Guild);
        return new()
        {
            Rank = rank, Name = place.Who.Name, Character_meta_id = place.Who.MetaId, Character_level = place.Who.Level,
            Rank_point_64 = place.Points, Pc_db_id = place.Id,
            Job = JobOf(place.Who.MetaId), Guild_db_id = guild.Id, Guild_name = guild.Name, Guild_emblem = guild.Emblem, Guild_level = guild.Level,
        };
    }

    readonly record struct Place(long Id, RankSnapshot Who, (long Points, long Fine) Figure)
    {
        public long Points => Figure.Points;
    }

    /// <summary>The season, week and day up to which all rewards have been paid.</summary>
    [StoredAs("Paid")]
    public sealed class RankPayoutState
    {
        public int Season { get; set; }

        public int Week { get; set; }

        public int Day { get; set; }

        /// <summary>The last periods that were paid at their end.</summary>
        public (int Season, int Week, int Day) Ended { get; set; }
    }
}
