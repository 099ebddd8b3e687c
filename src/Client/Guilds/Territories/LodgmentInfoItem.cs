using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using world_meta;

namespace Ardo.Guilds;

/// <summary>Shows a territory of the alliance with its owner and the duration of the ownership.</summary>
public sealed class LodgmentInfoItem : Row<territory_info>
{
    const int WEEK = 52000499;

    public Sprite m_sprGuildMark = null!;
    public Label m_lbLocate = null!, m_lbGuildName = null!, m_lbterm = null!;

    protected override void Show(territory_info beacon)
    {
        GuildMarks.SetGuildMark(m_sprGuildMark, beacon.Owner_guild_emblem);
        m_lbLocate.Text = TerritoryInfoEx.Create(beacon) is { zoneMeta: var zone } && MetaTable.Instance.Get<world_data>(zone.World_meta_id) is { } world
            ? $"[{world.WorldName}] {zone.ZoneName}" : "";
        m_lbGuildName.Text = $"Lv.{beacon.Owner_guild_level}  {Label.Escape(beacon.Owner_guild_name ?? "")}";
        m_lbterm.Text = LocalizeText.Translation(WEEK, beacon.Occupation_cycle + 1);
    }
}
