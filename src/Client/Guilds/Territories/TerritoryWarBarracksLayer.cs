using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Lists the territory battles of the alliance and the players who can take part.</summary>
public sealed class TerritoryWarBarracksLayer : Page
{
    public RowPool<territory_bid_info> m_joinLayer = null!;
    public RowPool<alliance_member_mini_info> m_memberLayer = null!;

    protected override void OnShow()
    {
        On<Message.AllianceLodgmentJoinInfo>(message =>
        {
            // The first entry is empty and stands for all battles.
            m_joinLayer.Fill(message.joinInfos.Count == 0 ? [] : [new(), .. message.joinInfos]);
            if (!m_joinLayer.HasChosen) m_joinLayer.Choose(_ => true);
        });
        On(m_joinLayer.Chosen, fight =>
        {
            ShowPeople();
            if (MetaTable.Instance.Get<territory_meta.territory_data>(fight.Territory_meta_id) is { } row)
                NetworkManager.Instance?.cq_territory_troops_deployment_info(row.Zone_meta_id);
        });
        On<Message.GuildPageRefresh>(ShowPeople);
        m_joinLayer.Fill([]);
        ShowPeople();
        NetworkManager.Instance?.cq_territory_joinable_info();
        NetworkManager.Instance?.cq_alliance_member_list();
    }

    /// <summary>Lists the members of the selected guild or, for the first entry, of all guilds in the alliance.</summary>
    void ShowPeople() => m_memberLayer.Fill(GuildManager.Instance.AllianceMembers
        .Where(member => m_joinLayer.ChosenData is not { Bid_guild_db_id: not 0 and var guild } || member.Guild_db_id == guild)
        .OrderByDescending(member => member.Cp));
}
