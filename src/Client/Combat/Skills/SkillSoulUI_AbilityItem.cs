/*
 * Turns one line of the stat list into label texts and a sprite. A heading number other than 0
 * makes it a heading, a soul skill makes it a skill line, and anything else is a stat.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>A line of <see cref="SkillSoulUI_AbilityCompnent"/>: a heading, a soul skill or a stat.</summary>
public sealed class SkillSoulUI_AbilityItem : Row<SkillSoulUI_AbilityCompnent.Line>
{
    public Label m_lbHeading = null!, m_lbName = null!, m_lbValue = null!, m_lbCompare = null!;
    public Sprite m_sprCompare = null!;

    /// <summary>Icon and name of a soul skill. Null where the list shows only one.</summary>
    public Sprite? m_sprIcon;

    public Label? m_lbSoul;

    static Stat Names => DataManager.Instance.Access<Stat>();

    protected override void Show(SkillSoulUI_AbilityCompnent.Line line)
    {
        m_lbHeading.Text = LocalizeText.Translation(line.Heading);
        m_lbName.Node.Active = m_lbValue.Node.Active = line.Heading == 0 && line.Soul is null;
        m_sprIcon?.SpriteName = line.Soul?.IconPath ?? "";
        m_lbSoul?.Text = line.Soul is { } soul ? $"{soul.Meta_name}  Lv.{line.Before}" : "";
        // Cleared for each kind of line, because a stat in Plain mode sets neither of the two
        // below and would otherwise keep what an earlier call showed.
        m_lbCompare.Text = "";
        m_sprCompare.Node.Active = false;
        if (line.Heading != 0 || line.Soul is not null) return;
        if (line.Mode == SkillSoulUI_AbilityCompnent.eMode.Compare)
            Names.SetStatStringToLabelCompare(line.Type, line.Before, line.After, m_lbName, m_lbValue, m_lbCompare, m_sprCompare);
        else Names.SetStatStringToLabel(line.Type, line.Before, m_lbName, m_lbValue);
        // After holds the value at the second level, 0 if the stat is missing there.
        if (line.Mode == SkillSoulUI_AbilityCompnent.eMode.Target) m_lbCompare.Text = Stat.GetStatValueString(Names.GetStatNotationType(line.Type), line.After);
    }
}
