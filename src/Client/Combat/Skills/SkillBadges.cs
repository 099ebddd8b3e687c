using Ardo.Badges;
using Ardo.Data;
using skill_meta;

namespace Ardo.Combat;

sealed class SkillBadges : BadgeRules
{
    /// <summary>A skill that the player has just learned; those that he can't use yet wait.</summary>
    static void SkillUnlockItem(object? packet)
    {
        if (packet is int id && MetaTable.Instance.Get<skill_data>(id) is { } skill
            && (skill.SkillType == SkillType_e.Soul || skill.LevelLimit <= DataManager.Instance.Player?.Level))
            SkillManager.Instance.AddUnlockSkill(id);
    }

    /// <summary>There may be enough for the next step now.</summary>
    static void SkillSoulTab(object? packet) => SkillManager.Instance.UpdateBadage();
}
