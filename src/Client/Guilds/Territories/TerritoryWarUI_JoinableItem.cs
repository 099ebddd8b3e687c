using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using territory_meta;

namespace Ardo.Guilds;

/// <summary>Shows a territory battle in which a guild of the alliance takes part.</summary>
public sealed class TerritoryWarUI_JoinableItem : Row<territory_bid_info>
{
    const int KEPT_BY = 52000212;

    public Sprite m_sprMark = null!;

    /// <summary>Visible if the territory is a castle.</summary>
    public Node m_objCastle = null!;
    public Label m_lbZone = null!, m_lbGuild = null!, m_lbMaster = null!, m_lbPower = null!, m_lbDeployment = null!;

    protected override void Show(territory_bid_info data)
    {
        GuildMarks.SetGuildMark(m_sprMark, data.Bid_guild_emblem);
        m_objCastle.Active = MetaTable.Instance.Get<territory_data>(data.Territory_meta_id)?.Territory_type == TerritoryType.Castle;
        m_lbZone.Text = Node.GetAbove<Pages.AllianceBaseStatus>() is null ? TerritoryInfoEx.NameOf(data.Territory_meta_id)
            : TerritoryInfoEx.FullNameOf(data.Territory_meta_id);
        m_lbGuild.Text = $"Lv.{data.Bid_guild_level}  {Label.Escape(data.Bid_guild_name ?? "")}";
        m_lbMaster.Text = LocalizeText.Translation(KEPT_BY, Label.Escape(data.Bid_guild_master_name ?? ""));
        m_lbPower.Text = UiFormat.Number(data.Total_cp);
        m_lbDeployment.Text = $"{data.Deployment}/{MaxPlayersAt(data.Territory_meta_id)}";
    }

    /// <summary>Returns how many players of one guild can take part in the battle.</summary>
    static int MaxPlayersAt(int beacon) => MetaTable.Instance.Get<territory_data>(beacon) is { } row
        ? GuildManager.GetWarMeta(GuildWarType_e.TerritoryWar, row.Zone_meta_id)?.Match_max_player_count ?? 0 : 0;
}
