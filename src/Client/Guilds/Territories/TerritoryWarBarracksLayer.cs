using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Lists the territory battles of the alliance and the players who can take part.</summary>
public sealed class TerritoryWarBarracksLayer : Page
{
    public RowPool<territory_bid_info> m_joinLayer = null!;
    public RowPool<TerritoryWarUI_AllianceMemberItem.MemberData> m_memberLayer = null!;

    protected override void OnShow()
    {
        On<Message.AllianceLodgmentJoinInfo>(message => m_joinLayer.Fill(message.joinInfos));
        On(m_joinLayer.Chosen, fight =>
        {
            ShowPeople();
            if (MetaTable.Instance.Get<territory_meta.territory_data>(fight.Territory_meta_id) is { } row)
                NetworkManager.Instance?.cq_territory_troops_deployment_info(row.Zone_meta_id);
        });
        On<Message.GuildPageRefresh>(() =>
        {
            ShowPeople();
            Node.Get<Widget>()!.Alpha = 1;
        });
        // Hides the page until the list of members arrives, which is the last response.
        Node.Get<Widget>()!.Alpha = 0;
        m_joinLayer.Fill([]);
        ShowPeople();
        NetworkManager.Instance?.cq_territory_joinable_info();
        NetworkManager.Instance?.cq_alliance_member_list();
    }

    /// <summary>Lists the members of all guilds in the alliance. Those who take part in the selected battle are marked.</summary>
    void ShowPeople() => m_memberLayer.Fill(GuildManager.Instance.AllianceMembers.Select(member =>
        new TerritoryWarUI_AllianceMemberItem.MemberData(member, member.Territory_meta_id == m_joinLayer.ChosenData?.Territory_meta_id)));
}
