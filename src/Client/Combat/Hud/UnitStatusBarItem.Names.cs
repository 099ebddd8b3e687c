/*
 * Fills in the name, guild, title and wanted mark over a unit and stacks them. Each update method
 * reads the unit's current data; those that show or hide a guild, title or wanted mark then call
 * LayOut, because that can shift what stands above. Guild, title and wanted mark appear only if
 * IsPlayer holds.
 */
using Ardo.World;

namespace Ardo.Combat;

// Who the unit is.
public sealed partial class UnitStatusBarItem
{
    const float ICON_GAP = 26;

    public void UpdateName()
    {
        if (Unit is not { } unit) return;
        m_lbName.Text = Label.Escape(IsPlayer ? unit.p_UnitData.UnitName : unit.p_UnitData.UnitMetaData.Meta_name ?? "");
        UpdateUnitNameColor();
    }

    public void UpdateGuild()
    {
        string guild = IsPlayer ? Unit!.p_UnitData.GuildName : "";
        m_lbGuildName.Active = guild.Length > 0;
        m_lbGuildName.Text = Label.Escape(guild);
        // Has to follow the change of Active above, because the colour is set only on a visible
        // guild line.
        UpdateUnitGuildColor();
        LayOut();
    }

    public void UpdateTitle()
    {
        string? title = IsPlayer ? CommonFunc.GetTitleNameColor(Unit!.p_UnitData.Title) : null;
        m_lbTitleName.Active = title is not null;
        m_lbTitleName.Text = title ?? "";
        LayOut();
    }

    /// <summary>There is a price on the head of whoever attacks others.</summary>
    public void UpdateWanted()
    {
        m_sprFieldPkWantedIcon.Active = IsPlayer && Unit!.p_UnitData.IsWanted;
        LayOut();
    }

    public void UpdateUnitNameColor()
    {
        if (IsUnit()) m_lbName.Color = UnitNameColor.Of(Unit!);
    }

    public void UpdateUnitGuildColor()
    {
        if (m_lbGuildName.Active && !UnitManager.Instance!.IsPc(UnitInstantId))
            m_lbGuildName.Color = UnitNameColor.IsFieldPk(Unit!.p_UnitData) ? ConfigData.UIColor.UNIT_NAME_FIELD_PK : Color.White;
    }

    /// <summary>Guild, title and marks stand above each other; what doesn't show leaves no gap.</summary>
    void LayOut()
    {
        float y = m_lbName.Node.LocalPosition.Y;
        foreach (Label line in (ReadOnlySpan<Label>)[m_lbGuildName, m_lbTitleName])
        {
            if (!line.Active) continue;
            y += line.Height;
            line.Node.LocalPosition = line.Node.LocalPosition with { Y = y };
        }
        y += ICON_GAP;
        // Hidden marks are placed too, so ChangeStatus can show m_sprIcon without a new layout.
        foreach (Sprite mark in (ReadOnlySpan<Sprite>)[m_sprIcon, m_sprFieldPkWantedIcon, m_sprAggro]) mark.Node.LocalPosition = mark.Node.LocalPosition with { Y = y };
    }
}
