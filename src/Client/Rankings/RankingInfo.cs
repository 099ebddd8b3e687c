using ardo_msg_rank;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>Shows one leaderboard. If the leaderboard includes the player's class, the player's own rank is shown beside the list.</summary>
public sealed class RankingInfo : Component
{
    const int AHEAD = 82503, FIRST = 82504, FLOOR = 82518;

    /// <summary>The layout for leaderboards that include the player's class, and the one for other classes.</summary>
    public Node m_objTarget = null!, m_objNotTarget = null!;

    public RowPool<rank_info> m_scrollTarget = null!, m_scrollNotTarget = null!;

    /// <summary>The headings of the points column in both layouts.</summary>
    public List<Label> m_listPointName = [];

    public RankingExpansion m_myRank = null!;

    /// <summary>The player's own entry below the list, visible at any scroll position; hidden if he isn't on the leaderboard.</summary>
    public RankingItem m_mine = null!;

    public Label m_lbPointName = null!, m_prevRank = null!;
    public RankRewardPanel m_reward = null!;

    /// <summary>Leaderboards that have been received since the window opened.</summary>
    readonly Dictionary<RankTab, sa_rank_list> m_dicRankInfo = [];

    RankTab m_tab;

    /// <summary>Shows a leaderboard. Requests it from the server if it isn't known yet.</summary>
    public void SetInfo(RankTab tab)
    {
        m_tab = tab;
        if (m_dicRankInfo.TryGetValue(tab, out sa_rank_list? known)) ShowInfos(known);
        else RankingManager.ReqRankList(tab.Type, tab.SecondType);
    }

    public void Forget()
    {
        m_dicRankInfo.Clear();
        (m_objTarget.Active, m_objNotTarget.Active) = (false, false);
    }

    /// <summary>Stores a leaderboard that the server has sent, and shows it if it is still selected.</summary>
    public void OnRankingListRefresh(sa_rank_list? answer)
    {
        if (answer is null) return;
        RankTab tab = new(answer.Type, answer.Second_type);
        m_dicRankInfo[tab] = answer;
        if (tab == m_tab) ShowInfos(answer);
    }

    /// <summary>Formats a score for the current leaderboard. Levels begin with "Lv.".</summary>
    internal string ScoreText(long score) => m_tab.Type == rank_type_e.level ? $"Lv.{UiFormat.Number(score)}" : UiFormat.Number(score);

    public void ShowReward() => m_reward.ShowRankReward(m_tab);

    static JobType_e OwnJob => DataManager.Instance.Player?.JobType ?? 0;

    /// <summary>Whether the leaderboard can include the player. Leaderboards of a class list only characters of that class.</summary>
    static bool IsTarget(rank_second_type_e second) =>
        second == RankingManager.GetJobSecondType(OwnJob)
        || !Enum.GetValues<JobType_e>().Any(job => second != rank_second_type_e.JOB_ALL && RankingManager.GetJobSecondType(job) == second);

    void ShowInfos(sa_rank_list answer)
    {
        bool own = IsTarget(answer.Second_type);
        (m_objTarget.Active, m_objNotTarget.Active) = (own, !own);
        // The leaderboard of special dungeons counts only the floor that was reached.
        string name = answer.Type == rank_type_e.specialdungeon ? LocalizeText.Translation(FLOOR)
            : RankingManager.GetTypeName(answer.Type, answer.Second_type, OwnJob);
        foreach (Label label in m_listPointName) label.Text = name;
        RowPool<rank_info> list = own ? m_scrollTarget : m_scrollNotTarget;
        list.Fill(answer.Rank_infos ?? []);
        list.ScrollToStart();
        if (!own) return;
        m_lbPointName.Text = name;
        rank_info? line = answer.Rank_infos?.Find(RankingItem.IsMine);
        m_mine.Node.Active = line is not null;
        if (line is not null) m_mine.Set(line);
        m_myRank.SetRankingExpansion(answer);
        rank_my_info mine = answer.My_info ?? new();
        m_prevRank.Text = mine.Pre_rank > 0 ? LocalizeText.Translation(AHEAD, mine.Pre_rank, ScoreText(mine.Pre_rank_point_64))
            : mine.My_rank == 1 ? LocalizeText.Translation(FIRST) : "";
        ShowReward();
    }
}
