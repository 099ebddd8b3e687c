/*
 * Presents the end of a match from the param that its processor builds. Set switches the parts of
 * the window by result and match type, fills labels and rewards, and starts the music. The ranking
 * may be refreshed after that, so Set keeps the previous rank in m_prevRank and a
 * RankingColosseumRewardRefresh message draws the rank again. The button, the back action and
 * closing the window all run OnClickConfirm, which starts leaving the match.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Rankings;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define_guild;
using guildwar_meta;
using money_meta;
using rank_meta;

namespace Ardo.Content;

/// <summary>The result of a colosseum match, with rewards and the button to leave.</summary>
public sealed class ColosseumResultUI : UIBase2D, IUIParam<ColosseumResultUI.ColosseumResultParam>
{
    public Node m_objWin = null!, m_objLose = null!, m_objDodge = null!, m_objInfo = null!, m_objPractice = null!, m_objDeeds = null!, m_objDamage = null!,
        m_objAssist = null!;
    public LabelCompare m_lbRank = new(), m_lbTotalRankPoint = new();
    public RowPool<RewardItem.IRewardData> m_gridReward = null!;
    public Label m_lbContributionRank = null!, m_lbMVPContribution = null!;
    public Label m_lbKillCount = null!, m_lbDeathCount = null!, m_lbAssistCount = null!, m_lbDamage = null!, m_lbContribution = null!, m_lbWinPoint = null!;
    public Button m_btnConfirm = null!;

    const int PLACE = 23365, BEST = 23366, BEST_GETS = 23364;

    /// <summary>
    /// The rank before this match, kept for each later call of ShowRank; 0 means that there is none
    /// to compare with.
    /// </summary>
    int m_prevRank;

    public enum ResultType
    {
        Win = 0,
        Lose = 1,
        Dodge = 2,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumResult;

    public override void Initialize()
    {
        On<Message.RankingColosseumRewardRefresh>(() =>
        {
            if (RankingManager.Instance.GetRank(rank_type_e.colosseum, rank_second_type_e.RANK_POINT) is { } now) ShowRank(now.Rank);
        });
    }

    public override eBACK_TYPE Back()
    {
        // Back works like the button. It requests the exit but doesn't close the window itself.
        OnClickConfirm();
        return eBACK_TYPE.FALSE;
    }

    public void Set(ColosseumResultParam param)
    {
        m_objWin.Active = param.Type == ResultType.Win;
        m_objLose.Active = param.Type == ResultType.Lose;
        m_objDodge.Active = param.Type == ResultType.Dodge;
        m_objPractice.Active = param.GuildWarType == GuildWarType_e.Bot_Dualmatch;
        m_objInfo.Active = !m_objPractice.Active;
        // The processors of duels fill in no kills, deaths or assists, so this part would only
        // show zeros.
        m_objDeeds.Active = param.GuildWarType is GuildWarType_e.TeamDeathmatch or GuildWarType_e.ColosseumFreeForAll;
        m_objDamage.Active = param.Damage > 0;
        m_objAssist.Active = m_lbAssistCount.Active = PvpUnits.HasAssists;
        // Place 0 stands for no place and gives an empty text. Place 1 has its own text, and from
        // 2 on the number is inserted.
        m_lbContributionRank.Text = param.ConstributionRank switch { 0 => "", 1 => LocalizeText.Translation(BEST),
            var place => LocalizeText.Translation(PLACE, place) };
        m_lbMVPContribution.Text = param.ConstributionRank == 1 ? LocalizeText.Translation(BEST_GETS, ColosseumRewards.Best) : "";
        m_prevRank = param.RankPrev;
        // The ranking's own value comes first; the rank from the match is used only while the
        // ranking has no entry.
        ShowRank(RankingManager.Instance.GetRank(rank_type_e.colosseum, rank_second_type_e.RANK_POINT)?.Rank ?? param.Rank);
        // Uses the points of this match, because the ranking holds the points of the player's best type of match.
        m_lbTotalRankPoint.Set(param.RankPointPrev, param.RankPoint, ascending: true);
        m_gridReward.Fill(RewardsOf(param));
        NativeManager.Instance.EventLog(NativeFirebase.Key.colosseum_end, new NativeFirebase.Params(NativeFirebase.Key.colosseum_result, $"{param.Type}"));
        (m_lbKillCount.Text, m_lbDeathCount.Text, m_lbAssistCount.Text) = ($"{param.KillPoint}", $"{param.DeathPoint}", $"{param.AssistPoint}");
        (m_lbDamage.Text, m_lbContribution.Text) = (UiFormat.Number(param.Damage), $"{param.Constribution:0.00}%");
        // Duels bring their change in ChangePoint. For the other types it is the difference of the
        // totals: from 1200 to 1185 gives -15.
        long won = param.GuildWarType is GuildWarType_e.Dualmatch or GuildWarType_e.Bot_Dualmatch ? param.ChangePoint : param.RankPoint - param.RankPointPrev;
        // Only a gain needs an added sign, because a negative number already has its own and 0
        // gets none.
        m_lbWinPoint.Text = won > 0 ? $"+{UiFormat.Number(won)}" : UiFormat.Number(won);
        string? music = MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Zone_ex_meta_id ?? 0)?.Win_bgm_path;
        // Without a path for the music, whatever is playing goes on.
        if (!string.IsNullOrEmpty(music)) SoundManager.Instance?.PlayMainAudio(music, MainAudioType.UI, usePatch: true);
    }

    /// <summary>Shows the rank with its change. Without a previous rank no change is shown.</summary>
    void ShowRank(int rank) => m_lbRank.Set(m_prevRank > 0 ? m_prevRank : rank, rank, ascending: false);

    /// <summary>
    /// Builds the rewards one by one, in the order points, refunded energy, items.
    /// </summary>
    static IEnumerable<RewardItem.IRewardData> RewardsOf(ColosseumResultParam param)
    {
        // Tests for any value but 0, so a negative amount is listed too, whereas energy must be
        // above 0.
        if (param.ColosseumPoint != 0) yield return RewardItem.RewardMoney.GetRewardData(money_type_e.colosseum_point, param.ColosseumPoint);
        if (param.RefundsEnergyPoint > 0) yield return RewardItem.RewardMoney.GetRewardData(money_type_e.energy, param.RefundsEnergyPoint);
        // The param holds only database ids. An item that ItemManager can't find is left out of
        // the list.
        foreach (long id in param.ListRewardItemDbId)
            if (ItemManager.GetElement(id, out Item.Element item))
                yield return RewardItem.RewardItemData.GetRewardItemData(item.MetaId, item.Grade, item.Count);
    }

    /// <summary>Leaves the match, no matter how the window was closed.</summary>
    protected override void OnClose()
    {
        base.OnClose();
        OnClickConfirm();
    }

    /// <summary>Asks to leave the match. The window stays open until the next zone, so that the player can try again after a failure.</summary>
    [Bound]
    void OnClickConfirm()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // If a zone change is already waiting, it is carried out now. Only without one is the
        // player's exit requested.
        if (world.IsWaitZoneChange) world.MoveNextZone(isWaitZoneChange: false, null);
        else RunExit.Ask();
    }

    /// <summary>
    /// A processor sets only the values that its match type has. The others keep 0 or an empty
    /// list, which Set uses to hide the damage or to leave a text blank.
    /// </summary>
    public sealed record ColosseumResultParam(GuildWarType_e GuildWarType, ResultType Type)
    {
        public double Constribution { get; init; }
        public int Damage { get; init; }
        public int ConstributionRank { get; init; }
        public int Rank { get; init; }
        public int RankPrev { get; init; }
        public long RankPointPrev { get; init; }
        public long RankPoint { get; init; }
        public int ColosseumPoint { get; init; }
        public int RefundsEnergyPoint { get; init; }
        public IReadOnlyList<long> ListRewardItemDbId { get; init; } = [];
        public int KillPoint { get; init; }
        public int DeathPoint { get; init; }
        public int AssistPoint { get; init; }
        public int ChangePoint { get; init; }
    }
}
