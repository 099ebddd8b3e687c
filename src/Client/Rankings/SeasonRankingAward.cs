using ardo_msg_rank;
using ardo_msg_social;

namespace Ardo.Rankings;

/// <summary>The first three of a leaderboard, shown as characters.</summary>
public sealed class SeasonRankingAward : Component
{
    /// <summary>The views of the first three characters, in the order of their ranks.</summary>
    public List<SeasonAwardPlace> m_awards = [];

    /// <summary>Shown if the leaderboard is empty.</summary>
    public Label m_lbNoData = null!;

    public void HideAll()
    {
        m_lbNoData.Active = false;
        foreach (SeasonAwardPlace place in m_awards) place.Hide();
    }

    /// <param name="listInfos">The entries of the leaderboard.</param>
    /// <param name="listPCInfos">The appearance of the first characters.</param>
    public void UpdateInfo(List<rank_info> listInfos, List<other_pc_db_info> listPCInfos)
    {
        m_lbNoData.Active = listInfos.Count == 0;
        for (int i = 0; i < m_awards.Count; i++)
        {
            if (i < listInfos.Count) m_awards[i].SetInfo(listInfos[i], listPCInfos.Find(look => look.Pc_db_id == listInfos[i].Pc_db_id));
            else m_awards[i].Hide();
        }
    }

    public void Release()
    {
        foreach (SeasonAwardPlace place in m_awards) place.m_playerView.Release();
    }
}
