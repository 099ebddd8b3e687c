using Ardo.Badges;
using Ardo.Data;
using ardo_define;
using soul_meta;

namespace Ardo.Quests;

/// <summary>Notification badges for newly unlocked features.</summary>
sealed class ContentUnlockBadges : BadgeRules
{
    /// <summary>Marks a menu that a quest has unlocked.</summary>
    static void MainMenuOpen(object? packet)
    {
        if (packet is not MenuContentsPreviewData preview) return;
        // If the quest has unlocked a soul, the soul's skill is marked instead of the menu.
        if (preview.menuType == DisplayUIType_e.Skill
            && MetaTable.Instance.All<soul_data>().FirstOrDefault(soul => soul.Quest_meta_id == preview.nMetaID) is { } soul)
            Badges.AddBadgePacket(eBadgeType.SkillUnlockItem, soul.Skill_meta_id);
        else MarkOpen(BadgeHierarchy.GetBadgeType(preview.menuType), preview.menuType);
    }

    /// <summary>Marks features that a new level has unlocked.</summary>
    static void LevelUpOpenContent(object? packet)
    {
        foreach (LevelContentsPreviewData preview in packet as List<LevelContentsPreviewData> ?? [])
            switch (BadgeHierarchy.GetBadgeType(preview.contentType))
            {
                case eBadgeType.SkillUnlockItem: Badges.AddBadgePacket(eBadgeType.SkillUnlockItem, preview.nMetaID); break;
                case eBadgeType.MenuSkillOpen: MarkOpen(eBadgeType.MenuSkillOpen, DisplayUIType_e.Skill); break;
                case eBadgeType.MenuDungeonOpen: MarkOpen(eBadgeType.MenuDungeonOpen, DisplayUIType_e.Dungeon); break;
            }
    }

    static void MarkOpen(eBadgeType badge, DisplayUIType_e menu) => Badges.AddBadgeData(badge, (long)menu);
}
