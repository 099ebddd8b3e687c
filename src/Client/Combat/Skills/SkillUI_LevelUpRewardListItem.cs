using ardo_define;
using Ardo.Data;
using Ardo.Ui;
using skill_meta;

namespace Ardo.Combat;

/// <summary>A skill, and its present bonus for each of the two roles.</summary>
public sealed class SkillUI_LevelUpRewardListItem : Row<SkillUI_LevelUpRewardListItem.Gift>
{
    public Label m_lbStkillName = null!, m_lbFirst = null!, m_lbSecond = null!;
    public Sprite m_sprSkillIcon = null!, m_sprWeaponFirstIcon = null!, m_sprWeaponSecondIcon = null!;

    protected override void Show(Gift gift)
    {
        (m_sprSkillIcon.SpriteName, m_lbStkillName.Text) = (gift.Skill.IconPath, gift.Skill.Meta_name);
        (m_sprWeaponFirstIcon.SpriteName, m_sprWeaponSecondIcon.SpriteName) = (GameDataFunc.GetRolTypeIcon(gift.First),
            GameDataFunc.GetRolTypeIcon(gift.Second));
        (m_lbFirst.Text, m_lbSecond.Text) = (Text(gift, gift.First), Text(gift, gift.Second));
    }

    static string Text(Gift gift, Role_e role) => string.Join("\n", (MetaTable.Instance.GetSkillRoleBuff(gift.Skill.Meta_id, role) ?? [])
        .Select(buff => BuffManager.GetBuffDescription(buff, gift.Level) + (gift.IsFirst ? "" : More(buff, gift.Level))));

    /// <summary>Returns the increase of a bonus as green text, without the trailing spaces that are meant for an arrow icon.</summary>
    static string More(buff_meta.buff_data buff, int level) => $" [7EC306]{BuffManager.GetChangedAddAbilityDiscription(buff, level).TrimEnd(' ', ')')})[-]";

    public readonly record struct Gift(skill_data Skill, int Level, bool IsFirst, Role_e First, Role_e Second);
}
