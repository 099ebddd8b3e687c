/*
 * Fills a popup from the level before the increase, the skill type and whether this is the first
 * bonus. Set writes the titles and the text, then lists the skills of that type that fit the
 * character's weapons. Each list row gets the new level and the character's two roles, from which
 * it builds its own bonus texts.
 */
using Ardo.Data;
using Ardo.Ui;
using character_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Tells the player that a skill type's bonus for spent points has reached a new level.</summary>
public sealed class SkillUI_LevelUpReward : UIBase2D, IUIParam<SkillUI_LevelUpReward.SkillLevelUpReward>
{
    const int LEVEL = 900970992, FIRST = 900970990, MORE = 900970991;

    public Button m_btnClose = null!;
    public Node m_objOnceTitle = null!, m_objTwoTitle = null!;
    public Label m_lbOnceTitle = null!, m_lbTwoPrevTitle = null!, m_lbTwoAfterTitle = null!, m_lbRewardText = null!;
    public RowPool<SkillUI_LevelUpRewardListItem.Gift> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillLevelUpReward;

    public void Set(SkillLevelUpReward param)
    {
        // The parameter holds the old level: with currentLevel 2 the titles show 2 and 3, and the
        // rows describe level 3.
        int level = param.currentLevel + 1;
        (m_objOnceTitle.Active, m_objTwoTitle.Active) = (param.isFirst, !param.isFirst);
        m_lbOnceTitle.Text = m_lbTwoAfterTitle.Text = LocalizeText.Translation(LEVEL, level);
        m_lbTwoPrevTitle.Text = LocalizeText.Translation(LEVEL, param.currentLevel);
        m_lbRewardText.Text = LocalizeText.Translation(param.isFirst ? FIRST : MORE, SkillManager.GetBuffSkillTypeText(param.skillType));
        // Without a player or a character row the titles are already set, but the list isn't
        // filled.
        if (DataManager.Instance.Player is not { } player || MetaTable.Instance.Get<character_data>(player.UnitMetaData.Unit_ex_meta_id) is not { } row) return;
        m_grid.Fill(SkillManager.Instance.p_dicSkill.Values
            .Where(skill => skill.SkillType == param.skillType && (skill.Weapon_type == row.Weapon_type1 || skill.Weapon_type == row.Weapon_type2))
            .OrderBy(skill => skill.LevelLimit).ThenBy(skill => skill.Meta_id)
            .Select(skill => new SkillUI_LevelUpRewardListItem.Gift(skill, level, param.isFirst, row.Role1, row.Role2)));
    }

    public readonly record struct SkillLevelUpReward(SkillType_e skillType, int currentLevel, bool isFirst);
}
