using ardo_define;
using ardo_msg_define;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Holds the player's ranks and the current ranking season.</summary>
public sealed partial class RankingManager : Singleton<RankingManager>, IDestroyable
{
    public const int RANKING_BEGIN = 1, RANKING_MAX = 300;

    const int SEASON_OVER = 22146, FIRST_GRADE = 22102, POWER = 22120, LEVEL = 22121, POINTS = 22122, OWN_JOB = 22133;

    /// <summary>
    /// The last grade of each group of grades with the same name, such as gold to gold3. The ids of the names' texts are consecutive, in this order.
    /// </summary>
    static readonly rank_grade_e[] s_names =
    [
        rank_grade_e.bronze, rank_grade_e.silver, rank_grade_e.gold3, rank_grade_e.platinum3, rank_grade_e.diamond3, rank_grade_e.crystal3,
        rank_grade_e.challenger2,
        rank_grade_e.master, rank_grade_e.grand, rank_grade_e.legend, rank_grade_e.champion,
    ];

    pc_records? m_RankInfo;

    /// <summary>The current ranking season; null between seasons.</summary>
    public season_rank_info? GetSeasonInfo => m_RankInfo?.Season_info is { Season: > 0 } season ? season : null;

    /// <summary>The keys of the player's ranking records.</summary>
    public IReadOnlyCollection<string> GetRankTypes => m_RankInfo?.Rank_points?.Keys ?? (IReadOnlyCollection<string>)[];

    /// <summary>Returns the key of a ranking record. The keys of season leaderboards end with the season's number.</summary>
    public string GetKey(rank_type_e type, rank_second_type_e secondType, pc_records? record = null)
    {
        string key = $"{type}:{secondType}".Replace('_', ':');
        return type is rank_type_e.colosseum or rank_type_e.making or rank_type_e.wyrmhold && (record ?? m_RankInfo)?.Season_info is { } season
            ? $"{key}_{season.Season}" : key;
    }

    public rank_info? GetRank(rank_type_e type, rank_second_type_e secondType) => m_RankInfo?.Rank_points?.GetValueOrDefault(GetKey(type, secondType));

    /// <summary>Parses the key of a ranking record. Returns false for the keys of season leaderboards.</summary>
    public static bool GetRankTypeFromString(string key, out rank_type_e type, out rank_second_type_e secondType)
    {
        (type, secondType) = (0, 0);
        string[] parts = key.Split(':');
        if (parts.Length < 2) return false;
        string second = parts.Length == 3 ? $"{parts[1]}_{parts[2]}" : parts[1];
        if (!Enum.IsDefined(typeof(rank_type_e), parts[0]) || !Enum.IsDefined(typeof(rank_second_type_e), second)) return false;
        (type, secondType) = (Enum.Parse<rank_type_e>(parts[0]), Enum.Parse<rank_second_type_e>(second));
        return true;
    }

    /// <summary>Returns the name of the value that a leaderboard ranks.</summary>
    public static string GetTypeName(rank_type_e type, rank_second_type_e secondType, JobType_e jobType) => type switch
    {
        rank_type_e.power => LocalizeText.Translation(POWER),
        rank_type_e.level => LocalizeText.Translation(LEVEL),
        rank_type_e.abyss => LocalizeText.Translation(POINTS),
        rank_type_e.nest or rank_type_e.specialwyrmhold or rank_type_e.hell or rank_type_e.guild =>
            secondType == GetJobSecondType(jobType) ? LocalizeText.Translation(OWN_JOB) : GetSecondName(secondType),
        rank_type_e.fieldpvp or rank_type_e.colosseum or rank_type_e.making or rank_type_e.wyrmhold => GetSecondName(secondType),
        _ => "",
    };

    public static rank_data? GetRankMeta(rank_type_e type, rank_second_type_e secondType) =>
        MetaTable.Instance.All<rank_data>().FirstOrDefault(row => row.Rank_type == type && row.Rank_second_type == secondType);

    /// <summary>Returns the rewards for points on a leaderboard; empty if it has none.</summary>
    public static List<rank_point_info> GetPointInfoList(rank_type_e type, rank_second_type_e secondType) => GetRankMeta(type, secondType)?.Point_infos ?? [];

    public static rank_data? GetRankMeta(rank_type_e type) => MetaTable.Instance.All<rank_data>().FirstOrDefault(row => row.Rank_type == type);

    public static rank_grade_info? GetGradeData(rank_data? row, int rank) =>
        row?.Grade_infos?.Find(grade => grade.Grade_rank_min <= rank && rank <= grade.Grade_rank_max);

    public static string GetGradeName(rank_grade_e grade) =>
        Array.FindIndex(s_names, last => grade <= last) is >= 0 and var name && grade > 0 ? LocalizeText.Translation(FIRST_GRADE + name) : "";

    /// <summary>Whether a season is running. If not, and if <paramref name="bShowNotice"/> is set, tells the player so.</summary>
    public bool IsOpenSeason(bool bShowNotice)
    {
        long now = TimeManager.ServerTicks;
        bool open = m_RankInfo?.Season_info is { } season && season.Season_start <= now && now <= season.Season_end;
        if (!open && bShowNotice) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SEASON_OVER));
        return open;
    }

    public void Destroy() => m_RankInfo = null;

    public void UpdateRanking(pc_records? record)
    {
        m_RankInfo = record;
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuRanking);
        MessageSender.Instance.RankSeasonUpdate();
    }

    public void UpdateRanking(string key, rank_info rankInfo)
    {
        if (m_RankInfo is not { } record) return;
        (record.Rank_points ??= [])[key] = rankInfo;
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuRanking);
    }

    /// <summary>Sets how many point rewards of a leaderboard have been taken.</summary>
    public void UpdateRankingIndex(rank_type_e type, rank_second_type_e secondType, int index)
    {
        if (GetRank(type, secondType) is not { } rank) return;
        rank.Point_reward_recv_index = index;
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuRanking);
    }

    public void UpdateSeasonInfo(season_rank_info seasonInfo) => m_RankInfo?.Season_info = seasonInfo;

    /// <summary>Requests a whole leaderboard. Windows get the answer by a message.</summary>
    public static void ReqRankList(rank_type_e type, rank_second_type_e secondType) =>
        NetworkManager.Instance?.cq_rank_list(type, secondType, RANKING_BEGIN, RANKING_MAX, true);

    /// <summary>Requests the appearance of characters.</summary>
    public static void ReqRankAwardCharacterInfos(List<long> listDbIds) => NetworkManager.Instance?.cq_other_pc_db_info(listDbIds);

    /// <summary>Requests the next point reward of a leaderboard.</summary>
    public static void ReqRankReward(rank_type_e type, rank_second_type_e secondType) =>
        NetworkManager.Instance?.cq_conduct_reward(0, 0, 0, ConductReward_e.Rank, type, secondType);
}
