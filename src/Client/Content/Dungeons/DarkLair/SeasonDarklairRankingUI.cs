/*
 * Shows the specialdungeon ranking with one tab for each entry of MakeJobSencodType. Choosing a
 * tab passes it to m_rankingInfo, which also receives the refreshed lists through a message.
 */
using Ardo.Rankings;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Content;

/// <summary>The ranking of the dark lair for the present season: all players, or one class.</summary>
public sealed class SeasonDarklairRankingUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    public RowPool<RankTab> m_grpTabs = null!;
    public RankingInfo m_rankingInfo = null!;
    public Label m_lbSeason = null!, m_lbTime = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DarklairRank;

    public override void Initialize()
    {
        On<Message.RankingListRefresh>(message => m_rankingInfo.OnRankingListRefresh(message.rank));
        m_grpTabs.Chosen.Add(m_rankingInfo.SetInfo);
    }

    public void Set(UIEmptyParam param)
    {
        // Drops what an earlier opening left behind before the tabs are rebuilt.
        m_rankingInfo.Forget();
        RankingCommon.ClearSaveData();
        SeasonTime.Show(m_lbSeason, m_lbTime);
        m_grpTabs.Fill([]);
        m_grpTabs.Fill(RankingUI.MakeJobSencodType().Select(job => new RankTab(rank_type_e.specialdungeon, job)));
        // Comes after Fill, because the choice needs existing rows and triggers SetInfo through
        // Chosen.
        m_grpTabs.Choose(_ => true);
    }

    protected override void OnClose()
    {
        RankingCommon.Save();
        base.OnClose();
    }
}
