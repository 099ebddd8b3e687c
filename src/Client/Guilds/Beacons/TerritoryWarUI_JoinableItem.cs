using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>A beacon at which a guild of the own alliance takes part.</summary>
public sealed class TerritoryWarUI_JoinableItem : Row<territory_bid_info>
{
    public Sprite m_sprMark = null!;
    public Label m_lbZone = null!, m_lbGuild = null!, m_lbPower = null!, m_lbDeployment = null!;

    protected override void Show(territory_bid_info data)
    {
        GuildManager.SetGuildMark(m_sprMark, data.Bid_guild_emblem);
        m_lbZone.Text = TerritoryInfoEx.NameOf(data.Territory_meta_id);
        m_lbGuild.Text = Label.Escape(data.Bid_guild_name ?? "");
        m_lbPower.Text = data.Total_cp.ToString("n0");
        m_lbDeployment.Text = data.Deployment.ToString("n0");
    }
}
