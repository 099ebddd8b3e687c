/*
 * Fills one row with a territory's emblem, location, owner and time held, taken from the
 * territory_info it receives, except for the location's name, which TerritoryInfoEx looks up in
 * the tables.
 */
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds;

/// <summary>Shows a territory of the alliance with its owner and the duration of the ownership.</summary>
public sealed class LodgmentInfoItem : Row<territory_info>
{
    const int WEEKS = 52000499;

    public Sprite m_sprGuildMark = null!;
    public Label m_lbLocate = null!, m_lbGuildName = null!, m_lbterm = null!;

    protected override void Show(territory_info beacon)
    {
        GuildMarks.SetGuildMark(m_sprGuildMark, beacon.Owner_guild_emblem);
        // Empty if the territory or its world isn't in the tables.
        m_lbLocate.Text = TerritoryInfoEx.FullNameOf(beacon.Territory_meta_id);
        m_lbGuildName.Text = $"Lv.{beacon.Owner_guild_level}  {Label.Escape(beacon.Owner_guild_name ?? "")}";
        m_lbterm.Text = LocalizeText.Translation(WEEKS, beacon.Occupation_cycle);
    }
}
