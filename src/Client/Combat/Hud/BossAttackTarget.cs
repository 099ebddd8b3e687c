/*
 * Fills a panel with the portrait, role icon, name and level of the unit given to Set, and hides
 * it for null or a unit without character data.
 */
using Ardo.Wire;
using Ardo.World;
using ardo_define;

namespace Ardo.Combat;

/// <summary>Shows the character that a boss attacks.</summary>
public sealed class BossAttackTarget : Component
{
    public Sprite m_spPortrait = null!, m_spRole = null!;
    public Label m_lbLevel = null!, m_lbName = null!;

    UnitController? m_pCurrentUnit;

    public void Set(UnitController? unit)
    {
        if (unit is not null && unit == m_pCurrentUnit) return;
        // Stored as null when character data is missing, so the node hides and the portrait lookup
        // below has its data.
        m_pCurrentUnit = unit?.p_UnitData.CharacterMetaData is null ? null : unit;
        Node.Active = m_pCurrentUnit is not null;
        if (m_pCurrentUnit?.p_UnitData is not { } data) return;
        m_spPortrait.SpriteName = GameDataFunc.GetPortrait(data.CharacterMetaData!);
        m_spRole.SpriteName = GameDataFunc.GetRolTypeSmallIcon((Role_e)data[SyncVar.PC_ROLE]);
        m_lbName.Text = Label.Escape(data.UnitName);
        m_lbLevel.Text = $"{data.Level}";
    }

    public void Destroy() => m_pCurrentUnit = null;
}
