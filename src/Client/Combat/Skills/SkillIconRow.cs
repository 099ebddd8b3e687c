using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Icon and name of a skill.</summary>
public sealed class SkillIconRow : Row<skill_data>
{
    public Sprite m_sprSkillIcon = null!;
    public Label m_lbName = null!;

    protected override void Show(skill_data skill) => (m_sprSkillIcon.SpriteName, m_lbName.Text) = (skill.IconPath.Trim(), skill.Meta_name);
}
