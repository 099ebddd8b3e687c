using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define_guild;
using guildwar_meta;

namespace Ardo.Guilds;

/// <summary>What a war has brought to the guild and to whoever fought in it, and the way out.</summary>
public sealed class GuildWarResultPopup : UIBase2D, IUIParam<GuildWarResultPopup.Param>
{
    const int AGAINST = 52000410;

    public Node m_objWin = null!, m_objLose = null!, m_objNobody = null!, m_objPoints = null!;
    public Label m_lbAgainst = null!, m_lbRewardGuildPoint = null!, m_lbRewardGuildContribution = null!;
    public LabelCompare m_lcSeasonRankingPoint = new(), m_lcGuildWarRankingPoint = new(), m_lcGuildWarRanking = new();
    public RowPool<RewardItem.IRewardData> m_gridRewards = null!;
    public Button m_btnOK = null!;

    /// <param name="winGuildDbId">Who has won; 0 when nobody has struck a blow.</param>
    /// <param name="guildInfoMinimal">The guild for which the player has fought as it is after the war.</param>
    /// <param name="won">That was it.</param>
    /// <param name="points">What the player has of it, for as long as he was there.</param>
    /// <param name="contribution">What it counts for as his part in the guild.</param>
    /// <param name="reward">The things that come by mail; 0 for none.</param>
    public readonly record struct Param(long winGuildDbId, GuildInfoMinimal? guildInfoMinimal, bool won = false, int points = 0, int contribution = 0,
        int reward = 0);

    static GuildManager Guilds => GuildManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarResultPopup;

    public void Set(Param param)
    {
        bool isWon = param.winGuildDbId != 0, won = isWon && param.won;
        (m_objWin.Active, m_objLose.Active, m_objNobody.Active) = (won, isWon && !won, !isWon);
        GuildInfoMinimal? other = GuildManager.Model.BattleSlotInfo?.Other_guild_info;
        m_lbAgainst.Text = other is null ? GuildLookups.BattleMeta?.Title ?? ""
            : LocalizeText.Translation(AGAINST, GuildLookups.BattleMeta?.Title, Label.Escape(other.Name ?? ""));
        (m_lbRewardGuildPoint.Text, m_lbRewardGuildContribution.Text) = (UiFormat.Number(param.points), UiFormat.Number(param.contribution));
        m_gridRewards.Fill(RewardItem.RewardTypeData.Of(param.reward));
        ShowStanding(isWon ? param.guildInfoMinimal : null);
        string? music = won ? GuildLookups.BattleMeta?.Win_bgm_path : GuildLookups.BattleMeta?.Lose_bgm_path;
        if (!string.IsNullOrEmpty(music)) SoundManager.Instance?.PlayMainAudio(music, MainAudioType.UI, usePatch: true);
    }

    public override eBACK_TYPE Back()
    {
        OnClickOK();
        return eBACK_TYPE.FALSE;
    }

    /// <summary>However it closes, it leads out.</summary>
    protected override void OnClose()
    {
        base.OnClose();
        OnClickOK();
    }

    /// <summary>It stays until the next zone takes it away: whoever can't get out may press again.</summary>
    [Bound]
    void OnClickOK() => RunExit.Ask();

    internal static IEnumerable<RewardItem.IRewardData> GetRewards(guildwar_data row, bool won) =>
        RewardItem.RewardTypeData.Of(won ? row.Winner_team_reward_meta_id : row.Loser_team_reward_meta_id);

    /// <summary>Beacons count for nobody's rank.</summary>
    void ShowStanding(GuildInfoMinimal? end)
    {
        m_objPoints.Active = end is not null && GuildManager.Model.BattleSlotInfo is not null;
        if (end is null || Guilds.GuildInfo is not { } own) return;
        m_lcSeasonRankingPoint.Set(own.Guild_rank_point, Math.Max(own.Guild_rank_point, end.Guild_rank_point), ascending: true);
        m_lcGuildWarRankingPoint.Set(own.Guildwar_ranking_point, end.Guildwar_ranking_point, ascending: true);
        // Whoever had no rank before hasn't lost one.
        m_lcGuildWarRanking.Set(own.Guildwar_ranking == 0 ? end.Guildwar_ranking : own.Guildwar_ranking, end.Guildwar_ranking, ascending: false);
    }
}
