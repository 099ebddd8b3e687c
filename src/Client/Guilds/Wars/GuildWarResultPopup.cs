using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using ardo_define_guild;
using guildwar_meta;

namespace Ardo.Guilds;

/// <summary>Shows the result of a guild war with the rewards for the guild and the player. When the popup closes, the player leaves the war's zone.</summary>
public sealed class GuildWarResultPopup : UIBase2D, IUIParam<GuildWarResultPopup.Param>
{
    const int AGAINST = 52000410;

    public Node m_objWin = null!, m_objLose = null!, m_objNobody = null!, m_objPoints = null!;
    public Label m_lbAgainst = null!, m_lbRewardGuildPoint = null!, m_lbRewardGuildContribution = null!;
    public LabelCompare m_lcSeasonRankingPoint = new(), m_lcGuildWarRankingPoint = new(), m_lcGuildWarRanking = new();
    public RowPool<RewardItem.IRewardData> m_gridRewards = null!;
    public Button m_btnOK = null!;

    /// <param name="winGuildDbId">Id of the winning guild; 0 if nobody fought.</param>
    /// <param name="guildInfoMinimal">The guild for which the player fought, with its data after the war; null if unknown.</param>
    /// <param name="won">Whether that guild has won.</param>
    /// <param name="points">The player's guild points, which depend on the time spent in the war.</param>
    /// <param name="contribution">The player's contribution to the guild.</param>
    /// <param name="reward">Row of the items that are sent by mail; 0 if none.</param>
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
        ShowStanding(param.guildInfoMinimal);
        WidgetTween.Replay(Node);
        string? music = won ? GuildLookups.BattleMeta?.Win_bgm_path : GuildLookups.BattleMeta?.Lose_bgm_path;
        if (!string.IsNullOrEmpty(music)) SoundManager.Instance?.PlayMainAudio(music, MainAudioType.UI, usePatch: true);
    }

    public override eBACK_TYPE Back()
    {
        OnClickOK();
        return eBACK_TYPE.FALSE;
    }

    /// <summary>Leaves the war's zone, however the popup was closed.</summary>
    protected override void OnClose()
    {
        base.OnClose();
        OnClickOK();
    }

    /// <summary>Requests to leave. The popup stays open until the zone changes, so that the player can try again if the request fails.</summary>
    [Bound]
    void OnClickOK() => RunExit.Ask();

    internal static IEnumerable<RewardItem.IRewardData> GetRewards(guildwar_data row, bool won) =>
        RewardItem.RewardTypeData.Of(won ? row.Winner_team_reward_meta_id : row.Loser_team_reward_meta_id);

    /// <summary>Shows the guild's ranking points before and after the war, unless the player has left the guild meanwhile.</summary>
    void ShowStanding(GuildInfoMinimal? end)
    {
        m_objPoints.Active = end is not null && Guilds.IsMyGuild(end.Db_id);
        if (end is null || !m_objPoints.Active || Guilds.GuildInfo is not { } own) return;
        m_lcSeasonRankingPoint.Set(own.Guild_rank_point, Math.Max(own.Guild_rank_point, end.Guild_rank_point), ascending: true);
        m_lcGuildWarRankingPoint.Set(own.Guildwar_ranking_point, end.Guildwar_ranking_point, ascending: true);
        // For a guild that had no rank before, both values are the new rank, so that no change is shown.
        m_lcGuildWarRanking.Set(own.Guildwar_ranking == 0 ? end.Guildwar_ranking : own.Guildwar_ranking, end.Guildwar_ranking, ascending: false);
        // A guild that has only fought for territories has no rank.
        if (end.Guildwar_ranking == 0) m_lcGuildWarRanking.m_lbValue.Text = "–";
    }
}
