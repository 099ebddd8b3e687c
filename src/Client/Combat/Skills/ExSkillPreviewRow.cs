/*
 * Fills one line of a skill list, trimming the icon path so that white space around it doesn't get
 * into the sprite name.
 */
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>A skill of an advanced job.</summary>
public sealed class ExSkillPreviewRow : Row<skill_data>
{
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbText = null!;

    protected override void Show(skill_data skill) =>
        (m_sprIcon.SpriteName, m_lbName.Text, m_lbText.Text) = (skill.IconPath.Trim(), skill.Meta_name, skill.Meta_note);
}
