/*
 * Keeps two lists that are filled from messages. Open subscribes first, then empties both lists
 * and sends the requests for their data. Choosing a row in either list hands its territory id to
 * GuildManager.
 */
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the alliance's territories and its upcoming territory battles. Selecting an entry shows its territory on the map.</summary>
public sealed class AllianceBaseStatus : GuildBase
{
    const int ALLIANCE = 900984892;

    public RowPool<territory_info> m_lodgments = null!;
    public RowPool<territory_bid_info> m_tickets = null!;

    public override int Title => ALLIANCE;

    /// <summary>
    /// Nothing is redrawn here, because the handlers set in Open fill the lists themselves.
    /// </summary>
    public override void Refresh()
    {
    }

    protected override void Open()
    {
        On<Message.AllianceLodgmentInfo>(message => m_lodgments.Fill(message.lodgments));
        On<Message.AllianceLodgmentJoinInfo>(message => m_tickets.Fill(message.joinInfos));
        On(m_lodgments.Chosen, beacon => Guilds.LinkTerritoryWarUI(beacon.Territory_meta_id));
        On(m_tickets.Chosen, fight => Guilds.LinkTerritoryWarUI(fight.Territory_meta_id));
        // Clears both lists so that no earlier rows stay visible while the requests are pending.
        m_lodgments.Fill([]);
        m_tickets.Fill([]);
        NetworkManager.Instance?.cq_alliance_territory_info(Guilds.PCAllianceDbId);
        NetworkManager.Instance?.cq_territory_joinable_info();
        NetworkManager.Instance?.WaitFor(ardo_msg.Id_e.sa_territory_joinable_info);
    }
}
