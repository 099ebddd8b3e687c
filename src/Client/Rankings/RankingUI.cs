using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using character_meta;
using rank_meta;

namespace Ardo.Rankings;

/// <summary>The ranking window, with leaderboards for combat power, level, dungeons and duels.</summary>
public sealed class RankingUI : UIBaseMenuCommon, IUIParam<RankingUI.RankingParam>
{
    const int THANKS = 22144;

    /// <summary>The types in the order of their tabs. Types without a row in the table are left out.</summary>
    static readonly rank_type_e[] s_types =
        [rank_type_e.power, rank_type_e.level, rank_type_e.abyss, rank_type_e.nest, rank_type_e.hell, rank_type_e.specialwyrmhold, rank_type_e.fieldpvp];

    public RowPool<rank_type_e> m_tgType = null!;
    public RowPool<RankTab> m_secondTab = null!;
    public RankingInfo m_RankInfo = null!;

    /// <summary>The leaderboard to select when the window opens.</summary>
    rank_second_type_e m_wish;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RankingMain;

    public override void Initialize()
    {
        On<Message.RankingListRefresh>(message => m_RankInfo.OnRankingListRefresh(message.rank));
        On<Message.RankingSeasonUpdate>(m_RankInfo.ShowReward);
        On<Message.RankingRewardRefresh>(() =>
        {
            m_RankInfo.ShowReward();
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(THANKS));
        });
        m_tgType.Chosen.Add(UpdateSecondTab);
        m_secondTab.Chosen.Add(m_RankInfo.SetInfo);
    }

    public override void Set() => Set(new RankingParam());

    public void Set(RankingParam param)
    {
        m_RankInfo.Forget();
        RankingCommon.ClearSaveData();
        NetworkManager.Instance?.cq_myrank_infos();
        m_wish = param.secondType;
        m_tgType.Fill([]);
        m_secondTab.Fill([]);
        m_tgType.Fill(s_types.Where(type => RankingManager.GetRankMeta(type) is not null));
        m_tgType.Choose(type => type == param.type);
    }

    protected override void OnClose()
    {
        RankingCommon.Save();
        base.OnClose();
    }

    /// <summary>Returns the leaderboards of a type.</summary>
    static IEnumerable<rank_second_type_e> GetSecondTypeList(rank_type_e type) => type switch
    {
        rank_type_e.power or rank_type_e.level or rank_type_e.abyss => MakeJobSencodType(),
        rank_type_e.fieldpvp => [rank_second_type_e.COUNT_WIN, rank_second_type_e.COUNT_PLAY],
        _ => [RankingManager.GetJobSecondType(DataManager.Instance.Player?.JobType ?? 0), rank_second_type_e.COUNT_PLAY],
    };

    /// <summary>Returns the leaderboard of all classes, then one for each class that can be played.</summary>
    internal static IEnumerable<rank_second_type_e> MakeJobSencodType() => MetaTable.Instance.All<character_data>().Where(GameDataFunc.IsOpenCharacter)
        .Select(row => RankingManager.GetJobSecondType(row.JobType)).Prepend(rank_second_type_e.JOB_ALL).Distinct();

    void UpdateSecondTab(rank_type_e type)
    {
        m_secondTab.Fill(GetSecondTypeList(type).Select(second => new RankTab(type, second)));
        if (!m_secondTab.Choose(tab => tab.SecondType == m_wish)) m_secondTab.Choose(_ => true);
        // Other tabs begin with their first leaderboard.
        m_wish = 0;
    }

    /// <param name="type">What characters are ranked by.</param>
    /// <param name="secondType">All classes, or a single one.</param>
    public readonly record struct RankingParam(rank_type_e type = rank_type_e.power, rank_second_type_e secondType = rank_second_type_e.JOB_ALL)
    {
        public RankingParam() : this(rank_type_e.power)
        {
        }
    }
}
