using ardo_msg_rank;
using Ardo.Data;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>One board of the season: everybody on it, the player himself, and what each grade is paid.</summary>
public sealed class SeasonRankingPopup : UIBase2D, IUIParam<SeasonRankingPopup.SeasonRankingParam>
{
    const int SEASON = 22140, TITLES = 85900;

    public Label m_lbTitle = null!, m_lbSeason = null!, m_lbTime = null!;
    public RowPool<rank_info> m_listRank = null!;
    public RankRow m_myRank = null!;
    public RowPool<rank_grade_info> m_listReward = null!;

    SeasonRankingParam m_param;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RankingSeasonPopup;

    public override void Initialize() => On<Message.RankingSeasonListRefresh>(message => OnRankingSeasonListRefresh(message.rank));

    public void Set(SeasonRankingParam param)
    {
        m_param = param;
        m_lbTitle.Text = LocalizeText.Translation(TITLES + ((int)param.type / 100 % 100));
        m_listRank.Fill([]);
        m_myRank.Node.Active = false;
        m_listReward.Fill(RankingManager.GetRankMeta(param.type)?.Grade_infos ?? []);
        if (RankingManager.Instance.GetSeasonInfo is { } season)
        {
            m_lbSeason.Text = LocalizeText.Translation(SEASON, season.Season);
            SeasonTime.Show(m_lbTime, season);
        }
        RankingManager.ReqRankList(param.type, param.secondType);
    }

    void OnRankingSeasonListRefresh(sa_rank_list? answer)
    {
        if (answer is null) SelfClose();
        if (answer?.Type != m_param.type) return;
        List<rank_info> ranks = answer.Rank_infos ?? [];
        m_listRank.Fill(ranks);
        rank_info? mine = ranks.Find(rank => rank.Rank == answer.My_info?.My_rank);
        m_myRank.Node.Active = mine is not null;
        if (mine is not null) m_myRank.Set(mine);
    }

    public readonly record struct SeasonRankingParam(rank_type_e type, rank_second_type_e secondType);
}
