using Ardo.Data;
using ardo_msg_define;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>The player's rank and grade on one leaderboard of the season, for use in other windows.</summary>
public sealed class SeasonRankingUI : Component
{
    const int UNRANKED = 22101, RANK = 51917, POINTS = 23229, NO_SCORE = 900977319, NO_RANK = 85986;

    public Sprite m_sprRankIcon = null!;
    public Label m_lbClassName = null!, m_lbRanking = null!;

    /// <summary>Number and remaining time of the season; null in templates that don't show them.</summary>
    public Label? m_lbTimeLimit, m_lbTimeLimitNumber;

    public bool m_bShowSeasonRemainTime = true;

    /// <summary>Null in templates without a score.</summary>
    public Label? m_lbClassScore;

    /// <summary>A picture for the leaderboard; null in templates without one.</summary>
    public TextureWidget? m_texBoard;

    rank_type_e m_type;
    rank_second_type_e m_secondType;

    public void UpdateInfo(rank_type_e type, rank_second_type_e secondType)
    {
        (m_type, m_secondType) = (type, secondType);
        // A guild's rank is part of the guild's data, not of the player's ranking records.
        rank_info? mine = type != rank_type_e.guild ? RankingManager.Instance.GetRank(type, secondType)
            : DataManager.Instance.Access<Data.Guild>().Info is { Guild_rank: > 0 } guild ? new() { Rank = guild.Guild_rank, Point_64 = guild.Guild_rank_point }
            : null;
        rank_grade_info? grade = mine is null ? null : RankingManager.GetGradeData(RankingManager.GetRankMeta(type), mine.Rank);
        m_sprRankIcon.SpriteName = grade?.Iconpath ?? "rank_icon_none";
        m_lbClassName.Text = grade is null ? LocalizeText.Translation(UNRANKED) : RankingManager.GetGradeName(grade.Grade);
        m_lbClassScore?.Text = grade is null ? LocalizeText.Translation(NO_SCORE) : LocalizeText.Translation(POINTS, UiFormat.Number(mine!.Point_64));
        m_lbRanking.Text = grade is null ? LocalizeText.Translation(NO_RANK) : LocalizeText.Translation(RANK, mine!.Rank);
        m_texBoard?.mainTexture = Assets.RuntimeObjectManager.Instance?.Load<Texture>($"bundle/ui/texture/bg/rank_{type}");
        UpdateSeasonInfo();
    }

    void UpdateSeasonInfo()
    {
        if (m_lbTimeLimit is null || m_lbTimeLimitNumber is null) return;
        m_lbTimeLimit.Active = m_lbTimeLimitNumber.Active = m_bShowSeasonRemainTime;
        if (m_bShowSeasonRemainTime) SeasonTime.Show(m_lbTimeLimit, m_lbTimeLimitNumber);
    }

    [Bound]
    void OnClickShowRanking() => SeasonRankingPopup.Show(m_type, m_secondType);
}
