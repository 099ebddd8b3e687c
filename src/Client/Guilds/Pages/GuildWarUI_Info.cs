using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>The guild's wars, each in its place: those that run, those that are arranged, and room for more.</summary>
public sealed class GuildWarUI_Info : GuildBase
{
    const int WAR = 57049, RANK = 23228, UNRANKED = 22101, NO_WARS = 23306, GUILD_RESTS = 23307, GRADE_TOO_LOW = 900973294;

    public Label m_lbRank = null!, m_lbBattleScore = null!, m_lbProgress = null!;
    public RowPool<GuildWarBattleCard.CellData> m_reuseGrid = null!;

    public override int Title => WAR;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildWar;

    /// <summary>One card for each place that the guild has, and one for the next that it will have.</summary>
    public override void Refresh()
    {
        if (Guilds.GuildInfo is not { } guild) return;
        List<BattleSlotInfo> wars = [.. Guilds.BattleSlots];
        GuildManager.SortBattleSlots(wars);
        int places = GuildManager.GetBattleSlotCount(guild.Level), most = GuildManager.GetBattleSlotCount(int.MaxValue);
        // What is over leaves its place free, and is shown behind those that are taken.
        int cards = Math.Max(wars.Count, places) + (places < most ? 1 : 0);
        m_reuseGrid.Fill(Enumerable.Range(0, cards).Select(i => new GuildWarBattleCard.CellData(i, wars.ElementAtOrDefault(i))));
        m_lbRank.Text = guild.Guildwar_ranking == 0 ? LocalizeText.Translation(UNRANKED) : LocalizeText.Translation(RANK, guild.Guildwar_ranking.ToString("n0"));
        m_lbBattleScore.Text = GuildManager.GetGuildWinRateText(guild);
        m_lbProgress.Text = $"{wars.Count(war => war.Battle_slot_state < BattleSlotState_e.End)}/{places}";
    }

    protected override void Open()
    {
        On<Message.GuildWarBattleSlotInfos>(Refresh);
        On<Message.GuildWarBattleSlotUpdate>(Refresh);
        Repeat(1, () =>
        {
            foreach (Row<GuildWarBattleCard.CellData> card in m_reuseGrid.Rows) ((GuildWarBattleCard)card).ShowTime();
        });
        NetworkManager.Instance?.cq_guildwar_battleslots(Guilds.PCGuildDbId);
    }

    [Bound]
    void OnClickRewardInfo() => UIManager.Instance?.Open<GuildUI_WarRewardInfoPopup, UIEmptyParam>(eUI_TYPE.GuildWarRewardInfoPopup, default);

    /// <summary>Whoever may not begin a war learns why.</summary>
    [Bound]
    void OnClickSearch()
    {
        if (!GuildManager.CheckWaitAndShowMessage() || Guilds.GuildInfo is not { } guild) return;
        if (Guilds.IsAbleToChallengeWar()) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.WarSearch, Guilds.PCGuildDbId));
        else if (!guild.Guildwar_enabled) MsgBoxUI.Show(LocalizeText.Translation(NO_WARS), LocalizeText.Translation(GUILD_RESTS));
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GRADE_TOO_LOW));
    }
}
