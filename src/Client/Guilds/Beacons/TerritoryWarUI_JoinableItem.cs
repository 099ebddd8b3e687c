using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>A beacon at which a guild of the own alliance takes part.</summary>
public sealed class TerritoryWarUI_JoinableItem : Row<territory_bid_info>
{
    const int EVERYBODY = 52000513, OF_ALL = 52000515;

    public Sprite m_sprMark = null!;
    public Node m_objPeople = null!;
    public Label m_lbZone = null!, m_lbGuild = null!, m_lbPower = null!, m_lbDeployment = null!;

    protected override void Show(territory_bid_info data)
    {
        // Without a guild it stands for all of them.
        bool isOne = data.Bid_guild_db_id != 0;
        (m_sprMark.Active, m_lbPower.Active, m_objPeople.Active) = (isOne, isOne, isOne);
        GuildMarks.SetGuildMark(m_sprMark, data.Bid_guild_emblem);
        m_lbZone.Text = isOne ? TerritoryInfoEx.NameOf(data.Territory_meta_id) : LocalizeText.Translation(EVERYBODY);
        m_lbGuild.Text = isOne ? Label.Escape(data.Bid_guild_name ?? "") : LocalizeText.Translation(OF_ALL);
        m_lbPower.Text = Say.Number(data.Total_cp);
        m_lbDeployment.Text = Say.Number(data.Deployment);
    }
}
