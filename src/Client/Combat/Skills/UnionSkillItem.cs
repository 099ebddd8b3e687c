/*
 * Turns a union skill's state into the look of its row: the equipped mark, the lock, the icon's
 * opacity and a level hint. The state arrives ready in the info, so a change shows only when the
 * row is filled again.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>A union skill in the list.</summary>
public sealed class UnionSkillItem : Row<UnionSkillUI.UnionSkillInfo>
{
    const int NEEDS_TOGETHER = 900986377, NEEDS_LEVEL = 900994949;

    public Label m_lbTitle = null!, m_lbLevel = null!;
    public Sprite m_sprIcon = null!, m_sprTypeIcon = null!;
    public Node m_objEquip = null!, m_objLock = null!, m_objSelect = null!;

    protected override void Show(UnionSkillUI.UnionSkillInfo info)
    {
        (m_lbTitle.Text, m_sprIcon.SpriteName) = (info.Row.Meta_name, info.Row.Unionskill_icon);
        // Slot values 0, 1 and 2 give the endings a, b and c; any other value throws an exception.
        m_sprTypeIcon.SpriteName = $"icon_total_{"abc"[(int)info.Row.Equip_slot]}";
        bool locked = info.State is UnionSkillUI.eSkillState.Lock or UnionSkillUI.eSkillState.UnderUnionLevel;
        (m_objEquip.Active, m_objLock.Active) = (info.State == UnionSkillUI.eSkillState.Equip, locked);
        // Disable dims the icon without a lock, while Under keeps it bright and only adds the
        // level hint below.
        m_sprIcon.Color = info.State == UnionSkillUI.eSkillState.Disable || locked ? Color.White with { A = 0.5f } : Color.White;
        m_lbLevel.Text = locked ? LocalizeText.Translation(NEEDS_TOGETHER, info.Row.Unionskill_openlevel)
            : info.State == UnionSkillUI.eSkillState.Under ? LocalizeText.Translation(NEEDS_LEVEL, info.Row.Unionskill_equiplevel) : "";
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
