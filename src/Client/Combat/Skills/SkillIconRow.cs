/*
 * Fills one line with a skill's icon, name and type, trimming the icon path and taking the type's
 * text from SkillUI_Ex.
 */
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Icon, name and type of a skill.</summary>
public sealed class SkillIconRow : Row<skill_data>
{
    public Sprite m_sprSkillIcon = null!;
    public Label m_lbName = null!, m_lbType = null!;

    protected override void Show(skill_data skill) =>
        (m_sprSkillIcon.SpriteName, m_lbName.Text, m_lbType.Text) =
        (skill.IconPath.Trim(), skill.Meta_name, SkillUI_Ex.TypeName(skill.SkillType));
}
