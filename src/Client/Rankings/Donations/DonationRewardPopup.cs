using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Lists the daily and weekly rewards for donations by rank, and marks the player's own rank.</summary>
public sealed class DonationRewardPopup : UIBase2D, IUIParam<DonationRewardPopup.Param>
{
    public UIToggleGroup grpToggles = null!;
    public RowPool<DonationRewardItem.Data> m_reuseGrid = null!;

    /// <summary>The description on each tab.</summary>
    public List<Node> m_objDesc = [];

    int m_MyRank;

    public enum eTab
    {
        Weekly = 0,
        Daily = 1,
    }

    public readonly record struct Param(int myRank);

    public override eUI_TYPE GetUIType() => eUI_TYPE.DonationRewardPopup;

    public override void Initialize() => grpToggles.SetEvent((index, on) =>
    {
        if (on) Show((eTab)index);
    });

    public void Set(Param param)
    {
        m_MyRank = param.myRank;
        grpToggles.ForceCheck((int)eTab.Weekly);
    }

    void Show(eTab tab)
    {
        for (int i = 0; i < m_objDesc.Count; i++) m_objDesc[i].Active = i == (int)tab;
        m_reuseGrid.Fill((RankingManager.GetRankMeta(rank_type_e.donation)?.Grade_infos ?? [])
            .Select(grade => new DonationRewardItem.Data(grade, tab == eTab.Weekly ? grade.Season_reward_meta_id : grade.Week_reward_meta_id,
                grade.Grade_rank_min <= m_MyRank && m_MyRank <= grade.Grade_rank_max)));
        m_reuseGrid.ScrollToStart();
        // If two ranges contain the player's rank, the later one counts.
        m_reuseGrid.Choose(row => row.IsMine && row == m_reuseGrid.Data.Last(own => own.IsMine));
    }
}
