/*
 * Fills one list row from an ExSkill record. Show takes the name, icon and type from the skill and
 * builds the two requirement texts from the missing levels and steps, while ShowChosen touches
 * only the selection mark.
 */
using Ardo.Data;
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>An advanced skill in the list, with its requirements while it is locked.</summary>
public sealed class SkillUI_ExSkillItem : Row<SkillUI_Ex.ExSkill>
{
    const int LEVEL = 900983227;
    const string OpenTextColor = "[FFF3D6]", CloseTextColor = "[95896A]";

    public Sprite m_listSprSkill = null!;
    public Node m_objBadge = null!, m_objSelect = null!;
    public Label m_lbOpenSkill = null!, m_lbType = null!;
    public List<Label> m_lbCategry = [];

    protected override void Show(SkillUI_Ex.ExSkill ex)
    {
        bool has = SkillManager.Instance.IsUnlockExSkill(ex.Skill.Meta_id);
        m_listSprSkill.SpriteName = ex.Skill.IconPath.Trim();
        // The badge shows only between the two states: requirements met, but skill not yet
        // unlocked.
        m_objBadge.Active = !has && ex.CanOpen;
        (m_lbOpenSkill.Text, m_lbType.Text) = (ex.Skill.Meta_name, SkillUI_Ex.TypeName(ex.Skill.SkillType));
        m_lbCategry[0].Text = has ? "" : LocalizeText.Translation(LEVEL, Tag(ex.MissingLevels), ex.Need.NeedLevel);
        m_lbCategry[1].Text = has ? "" : $"{Tag(ex.MissingSteps)}{MetaTable.Instance.Get<skill_data>(ex.Normal)?.Meta_name} Lv.{ex.Need.NeedSkillLevel}";
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;

    /// <summary>
    /// The tag precedes the text it colours: 0 missing gives OpenTextColor, 2 missing gives
    /// CloseTextColor.
    /// </summary>
    static string Tag(int missing) => missing < 1 ? OpenTextColor : CloseTextColor;
}
