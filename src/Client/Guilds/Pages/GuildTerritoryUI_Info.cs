/*
 * Shows the territory battles that the guild data holds, earliest start first. Open subscribes to
 * the full list and to single updates, both of which refill the rows, then requests the slots; a
 * timer refreshes the existing rows each second between messages.
 */
using Ardo.Net;
using ardo_define;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the battles for territories in which the player's guild takes part.</summary>
public sealed class GuildTerritoryUI_Info : GuildBase
{
    const int TERRITORIES = 23204;

    public Ui.RowPool<TerritoryBattleSlotInfo> m_listSlots = null!;

    public override int Title => TERRITORIES;

    public override DisplayUIType_e Assets => DisplayUIType_e.GuildWar;

    public override void Refresh() => m_listSlots.Fill(Guilds.TerritoryBattleSlots.OrderBy(slot => slot.Start_time));

    protected override void Open()
    {
        On<Message.GuildTerritoryBattleSlotInfos>(Refresh);
        On<Message.GuildTerritoryBattleSlotUpdate>(Refresh);
        Repeat(1, m_listSlots.Refresh);
        NetworkManager.Instance?.cq_guildwar_battleslots(Guilds.PCGuildDbId);
    }
}
