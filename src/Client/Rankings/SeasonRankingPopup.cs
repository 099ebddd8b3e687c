using ardo_msg_rank;
using Ardo.Data;
using Ardo.Ui;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>A leaderboard of the season: its first three characters, all entries, the player's own rank, and the rewards of each grade.</summary>
public sealed class SeasonRankingPopup : UIBase2D, IUIParam<SeasonRankingPopup.SeasonRankingParam>
{
    const int AHEAD = 82503, BEHIND = 88618, POINTS = 23229, AWARD_COUNT = 3, DAILY = 85984, WEEKLY = 85981, AT_THE_END = 85982;
    const int PAID = 51934, GUILD_IS_PAID = 900975252;

    /// <summary>Text id of the first leaderboard's name. The names of the other leaderboards have the ids after it.</summary>
    const int TITLES = 85900;

    public UIToggleGroup m_tgMenu = null!;

    /// <summary>The pages, in the order of their tabs.</summary>
    public List<Node> m_objMenus = [];

    public SeasonRankingAward m_award = null!;

    public Label m_lbTitle = null!, m_lbSeason = null!, m_lbTime = null!;
    public RowPool<RankRow.Entry> m_listRank = null!;

    /// <summary>The player's own rank, and how it has changed.</summary>
    public RankingExpansion m_myRank = null!;

    /// <summary>Rank and score of the entries above and below the player.</summary>
    public Label m_prevRank = null!, m_nextRank = null!;

    public RowPool<rank_grade_info> m_listReward = null!;

    /// <summary>The headings that say when the two rewards of a grade are paid.</summary>
    public Label m_lbOften = null!, m_lbSeldom = null!;

    /// <summary>Explains who gets the rewards.</summary>
    public Label m_lbTip = null!;

    SeasonRankingParam m_param;
    List<rank_info> m_listInfo = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.RankingSeasonPopup;

    internal static string NameOf(rank_type_e board) => LocalizeText.Translation(TITLES + ((int)board / 100 % 100));

    /// <summary>Opens a leaderboard. If no season is running, tells the player so instead.</summary>
    public static void Show(rank_type_e type, rank_second_type_e secondType)
    {
        if (RankingManager.Instance.IsOpenSeason(bShowNotice: true))
            UIManager.Instance?.Open<SeasonRankingPopup, SeasonRankingParam>(eUI_TYPE.RankingSeasonPopup, new(type, secondType));
    }

    public override void Initialize()
    {
        On<Message.RankingSeasonListRefresh>(message => OnRankingSeasonListRefresh(message.rank));
        On<Message.RankingAwardCharacterInfos>(message => m_award.UpdateInfo(m_listInfo, message.listInfos));
        m_tgMenu.SetEvent((index, on) => m_objMenus[index].Active = on);
    }

    public void Set(SeasonRankingParam param)
    {
        m_param = param;
        m_tgMenu.ForceCheck(0);
        m_award.HideAll();
        m_lbTitle.Text = NameOf(param.type);
        m_listRank.Fill([]);
        m_myRank.Node.Active = false;
        (m_prevRank.Text, m_nextRank.Text) = ("", "");
        bool daily = param.type == rank_type_e.donation;
        (m_lbOften.Text, m_lbSeldom.Text) = (LocalizeText.Translation(daily ? DAILY : WEEKLY), LocalizeText.Translation(daily ? WEEKLY : AT_THE_END));
        m_lbTip.Text = LocalizeText.Translation(param.type == rank_type_e.guild ? GUILD_IS_PAID : PAID);
        m_listReward.Fill(RankingManager.GetRankMeta(param.type)?.Grade_infos ?? []);
        SeasonTime.Show(m_lbSeason, m_lbTime);
        RankingManager.ReqRankList(param.type, param.secondType);
    }

    protected override void OnClose()
    {
        m_award.Release();
        // The ranking window compares with the last ranks until it closes, and saves them then.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.RankingMain) != true) RankingCommon.Save();
        base.OnClose();
    }

    void OnRankingSeasonListRefresh(sa_rank_list? answer)
    {
        if (answer is null) SelfClose();
        if (answer?.Type != m_param.type) return;
        List<rank_info> ranks = m_listInfo = answer.Rank_infos ?? [];
        if (ranks.Count == 0 || answer.Type == rank_type_e.guild) m_award.UpdateInfo(ranks, []);
        else RankingManager.ReqRankAwardCharacterInfos([.. ranks.Take(AWARD_COUNT).Select(rank => rank.Pc_db_id)]);
        m_listRank.Fill(answer.Type == rank_type_e.guild ? (answer.Rank_guild_infos ?? []).Select(RankRow.Entry.Of)
            : ranks.Select(rank => new RankRow.Entry(rank, null)));
        rank_my_info mine = answer.My_info ?? new();
        m_myRank.Node.Active = true;
        m_myRank.SetRankingExpansion(answer);
        m_myRank.lbPoint.Text = LocalizeText.Translation(POINTS, m_myRank.lbPoint.Text);
        m_prevRank.Text = mine.Pre_rank > 0 ? LocalizeText.Translation(AHEAD, mine.Pre_rank, UiFormat.Number(mine.Pre_rank_point_64)) : "";
        m_nextRank.Text = mine.Next_rank > 0 ? LocalizeText.Translation(BEHIND, mine.Next_rank, UiFormat.Number(mine.Next_rank_point_64)) : "";
        // For a player without a rank, the lowest grade is selected.
        if (!m_listReward.Choose(grade => grade.Grade_rank_min <= mine.My_rank && mine.My_rank <= grade.Grade_rank_max))
            m_listReward.Choose(grade => grade == m_listReward.Data[^1]);
    }

    public readonly record struct SeasonRankingParam(rank_type_e type, rank_second_type_e secondType);
}
