using Ardo.Badges;
using Ardo.Data;
using skill_meta;

namespace Ardo.Combat;

sealed class SkillBadges : BadgeRules
{
    /// <summary>Marks a newly learned skill, unless the player's level is still too low to use it.</summary>
    static void SkillUnlockItem(object? packet)
    {
        if (packet is int id && MetaTable.Instance.Get<skill_data>(id) is { } skill
            && (skill.SkillType == SkillType_e.Soul || skill.LevelLimit <= DataManager.Instance.Player?.Level))
            SkillManager.Instance.AddUnlockSkill(id);
    }

    /// <summary>Updates the badges, because the player may now have enough items for the next level of a soul skill.</summary>
    static void SkillSoulTab(object? packet) => SkillManager.Instance.UpdateBadage();
}
