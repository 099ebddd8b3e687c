using ardo_define;
using ardo_msg_define;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Where the player stands, and the season in which he does.</summary>
public sealed class RankingManager : Singleton<RankingManager>
{
    public const int RANKING_BEGIN = 1, RANKING_MAX = 300;

    const int SEASON_OVER = 22146, FIRST_GRADE = 22102;

    /// <summary>Grades with several steps share a name; each number is the last step of one.</summary>
    static readonly rank_grade_e[] s_names =
    [
        rank_grade_e.bronze, rank_grade_e.silver, rank_grade_e.gold3, rank_grade_e.platinum3, rank_grade_e.diamond3, rank_grade_e.crystal3, rank_grade_e.challenger2,
        rank_grade_e.master, rank_grade_e.grand, rank_grade_e.legend, rank_grade_e.champion,
    ];

    pc_records? m_RankInfo;

    /// <summary>None between seasons.</summary>
    public season_rank_info? GetSeasonInfo => m_RankInfo?.Season_info is { Season: > 0 } season ? season : null;

    /// <summary>The name under which a record is filed. Boards of seasons have the season's number behind theirs.</summary>
    public string GetKey(rank_type_e type, rank_second_type_e secondType, pc_records? record = null)
    {
        string key = $"{type}:{secondType}".Replace('_', ':');
        return type is rank_type_e.colosseum or rank_type_e.making or rank_type_e.wyrmhold ? $"{key}_{(record ?? m_RankInfo)?.Season_info?.Season ?? 0}" : key;
    }

    public rank_info? GetRank(rank_type_e type, rank_second_type_e secondType) => m_RankInfo?.Rank_points?.GetValueOrDefault(GetKey(type, secondType));

    public static rank_data? GetRankMeta(rank_type_e type) => MetaTable.Instance.All<rank_data>().FirstOrDefault(row => row.Rank_type == type);

    public static rank_grade_info? GetGradeData(rank_data? row, int rank) => row?.Grade_infos?.Find(grade => grade.Grade_rank_min <= rank && rank <= grade.Grade_rank_max);

    public static string GetGradeName(rank_grade_e grade) =>
        Array.FindIndex(s_names, last => grade <= last) is >= 0 and var name && grade > 0 ? LocalizeText.Translation(FIRST_GRADE + name) : "";

    /// <summary>The season runs; where it doesn't, the player may be told.</summary>
    public bool IsOpenSeason(bool bShowNotice)
    {
        long now = TimeManager.ServerTicks;
        bool open = m_RankInfo?.Season_info is { } season && season.Season_start <= now && now <= season.Season_end;
        if (!open && bShowNotice) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(SEASON_OVER));
        return open;
    }

    public void UpdateRanking(pc_records? record)
    {
        m_RankInfo = record;
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuRanking);
        MessageSender.Instance.RankSeasonUpdate();
    }

    public void UpdateRanking(string key, rank_info rankInfo)
    {
        if (m_RankInfo?.Rank_points is not { } points) return;
        points[key] = rankInfo;
        BadgeManager.Instance.UpdateBadge(eBadgeType.MenuRanking);
    }

    public void UpdateSeasonInfo(season_rank_info seasonInfo) => m_RankInfo?.Season_info = seasonInfo;

    /// <summary>Asks for a whole board; its windows hear when it is there.</summary>
    public static void ReqRankList(rank_type_e type, rank_second_type_e secondType) =>
        NetworkManager.Instance?.cq_rank_list(type, secondType, RANKING_BEGIN, RANKING_MAX, true);
}
