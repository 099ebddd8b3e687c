/*
 * Requests the donation ranking when the window is set, when the season changes and after each
 * donation, and fills itself when the list arrives as a message. OnRankRefresh keeps the player's
 * rank and points, which are later handed to the reward list and the donation window. ShowSeason
 * switches between the look of a running season and that between seasons.
 */
using ardo_msg_rank;
using Ardo.Data;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>The ranking of this season's donations, and the button to donate.</summary>
public sealed class DonationUI : UIBaseMenuCommon, IUIParam<UIEmptyParam>
{
    const int RANK = 51917, THANKS = 901004977, SEASON_OVER = 22146;

    public RowPool<rank_info> m_reuseGrid = null!;
    public Label m_lblMyRank = null!, m_lblMyDonation = null!, m_lblRemainTime = null!;
    public Button m_btnDonationNow = null!;

    /// <summary>Nodes that are shown while a season is running, and those shown between seasons.</summary>
    public List<Node> m_SeasonObjs = [], m_noSeasonObj = [];

    long m_myPoint;
    int m_MyRank;

    public override eUI_TYPE GetUIType() => eUI_TYPE.Donation;

    public override void Initialize()
    {
        // Shows a dash until an answer arrives during an open season.
        m_lblRemainTime.Text = "–";
        On<Message.RankingListRefresh>(message => OnRankRefresh(message.rank));
        On<Message.RankingSeasonUpdate>(Ask);
        // The list is requested again because the message carries only the donated amount, not the
        // new rank or total.
        On<Message.DonationResult>(message =>
        {
            UIManager.Instance?.Close(eUI_TYPE.DonationPopup);
            Ask();
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(THANKS, UiFormat.Number(message.donationVal)));
        });
    }

    public void Set(UIEmptyParam param) => Ask();

    static void Ask() => RankingManager.ReqRankList(rank_type_e.donation, rank_second_type_e.RANK_POINT);

    void OnRankRefresh(sa_rank_list? answer)
    {
        // The message is shared by other rankings, so answers of another type, and null, are
        // ignored.
        if (answer?.Type != rank_type_e.donation) return;
        (m_MyRank, m_myPoint) = (answer.My_info?.My_rank ?? 0, answer.My_info?.My_rank_point_64 ?? 0);
        // Rank 0 stands for a player without a rank, including an answer without My_info, and is
        // shown as a dash.
        m_lblMyRank.Text = m_MyRank < 1 ? "–" : LocalizeText.Translation(RANK, UiFormat.Number(m_MyRank));
        m_lblMyDonation.Text = UiFormat.Number(m_myPoint);
        bool open = RankingManager.Instance.IsOpenSeason(bShowNotice: false);
        ShowSeason(open);
        // Between seasons the list stays empty even if the answer contains ranks.
        m_reuseGrid.Fill(open ? answer.Rank_infos ?? [] : []);
        m_reuseGrid.Choose(RankingItem.IsMine);
        // The callback changes the window to its look between seasons and empties the list without
        // another request.
        if (open) SeasonTime.Show(m_lblRemainTime, RankingManager.Instance.GetSeasonInfo!, () =>
        {
            ShowSeason(false);
            m_reuseGrid.Fill([]);
        });
    }

    void ShowSeason(bool open)
    {
        m_btnDonationNow.DisabledReason = open ? "" : LocalizeText.Translation(SEASON_OVER);
        foreach (Node shown in m_SeasonObjs) shown.Active = open;
        foreach (Node shown in m_noSeasonObj) shown.Active = !open;
    }

    [Bound]
    void OnClick_Donation() => UIManager.Instance?.Open<DonationPopup, DonationPopup.Param>(eUI_TYPE.DonationPopup, new(m_myPoint));

    [Bound]
    void OnClick_ShowReward() => UIManager.Instance?.Open<DonationRewardPopup, DonationRewardPopup.Param>(eUI_TYPE.DonationRewardPopup, new(m_MyRank));
}
