/*
 * Builds the war cards from the guild data shared through GuildBase, so the messages about war and
 * territory slots only trigger Refresh and their content isn't read here. Between messages, a
 * timer updates just the times on the existing cards. The buttons lead to the search for
 * opponents, the territory battles and the reward popup.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guild's war slots: current, scheduled and free ones.</summary>
public sealed class GuildWarUI_Info : GuildBase
{
    const int WAR = 57049, RANK = 23228, UNRANKED = 22101, GUILD_RESTS = 23307, GRADE_TOO_LOW = 900973294;

    public Label m_lbRank = null!, m_lbBattleScore = null!, m_lbProgress = null!;
    public RowPool<GuildWarBattleCard.CellData> m_reuseGrid = null!;
    public Button m_btnSearch = null!;

    /// <summary>A light on the button while the player may challenge a guild.</summary>
    public Node m_objFxSearch = null!;

    /// <summary>Opens the guild's battles for territories.</summary>
    public Button m_btnTerritory = null!;

    public override int Title => WAR;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildWar;

    /// <summary>Fills the list with one card for each war, for each free slot, and for the next slot that the guild can unlock.</summary>
    public override void Refresh()
    {
        if (Guilds.GuildInfo is not { } guild) return;
        // Sorts a copy, so that the order of the shared slots stays as it is.
        List<BattleSlotInfo> wars = [.. Guilds.BattleSlots];
        GuildManager.SortBattleSlots(wars);
        int places = GuildManager.GetBattleSlotCount(guild.Level), most = GuildManager.GetBattleSlotCount(int.MaxValue);
        // Free cards start after the occupied slots, and one more card follows if a higher level
        // gives more slots. With 3 places of at most 5 and 1 taken, first is 1 and end is 4: cards
        // 1 and 2 are free, card 3 is the next to unlock. Capping first at places keeps the count
        // passed to Range from going negative if more wars than places are counted.
        int taken = wars.Count(GuildManager.OccupiesSlot), first = Math.Min(taken, places), end = places < most ? places + 1 : places;
        // Only the first war in sorted order that can be entered gets the mark; the index is -1 if
        // there is none, which matches no card.
        int open = wars.FindIndex(GuildWarBattleCard.CanEnter);
        m_reuseGrid.Fill([.. wars.Select((war, i) => new GuildWarBattleCard.CellData(i, war, i == open)),
            .. Enumerable.Range(first, end - first).Select(place => new GuildWarBattleCard.CellData(place, null))]);
        m_lbRank.Text = guild.Guildwar_ranking == 0 ? LocalizeText.Translation(UNRANKED)
            : LocalizeText.Translation(RANK, UiFormat.Number(guild.Guildwar_ranking));
        m_lbBattleScore.Text = GuildManager.GetGuildWinRateText(guild);
        m_lbProgress.Text = $"{wars.Count(war => war.Battle_slot_state == BattleSlotState_e.Game)}/{places}";
        m_btnTerritory.Active = Guilds.TerritoryBattleSlots.Count > 0;
        m_objFxSearch.Active = Guilds.IsAbleToChallengeWar();
        // An empty reason leaves the button enabled. Otherwise a player with the required grade is
        // told that the guild rests, others that their grade is too low.
        m_btnSearch.DisabledReason = Guilds.IsAbleToChallengeWar() ? ""
            : LocalizeText.Translation(Guilds.CheckPermission(guild.Guildwar_req_grade) ? GUILD_RESTS : GRADE_TOO_LOW);
    }

    protected override void Open()
    {
        On<Message.GuildWarBattleSlotInfos>(Refresh);
        On<Message.GuildWarBattleSlotUpdate>(Refresh);
        On<Message.GuildTerritoryBattleSlotUpdate>(Refresh);
        Repeat(1, () =>
        {
            foreach (Row<GuildWarBattleCard.CellData> card in m_reuseGrid.Rows) ((GuildWarBattleCard)card).ShowTime();
        });
        NetworkManager.Instance?.cq_guildwar_battleslots(Guilds.PCGuildDbId);
    }

    [Bound]
    void OnClickRewardInfo() => UIManager.Instance?.Open<GuildUI_WarRewardInfoPopup, UIEmptyParam>(eUI_TYPE.GuildWarRewardInfoPopup, default);

    [Bound]
    void OnClickTerritory() => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.WarTerritory, Guilds.PCGuildDbId));

    [Bound]
    void OnClickSearch()
    {
        if (GuildManager.CheckWaitAndShowMessage()) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.WarSearch, Guilds.PCGuildDbId));
    }
}
