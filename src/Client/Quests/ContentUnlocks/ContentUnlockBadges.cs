using Ardo.Badges;
using ardo_define;

namespace Ardo.Quests;

/// <summary>Notification badges for newly unlocked features.</summary>
sealed class ContentUnlockBadges : BadgeRules
{
    /// <summary>Marks a menu that a quest has unlocked.</summary>
    static void MainMenuOpen(object? packet)
    {
        if (packet is not MenuContentsPreviewData preview) return;
        // Features that count as new skills get the badge for skills instead of the one for menus.
        if (BadgeHierarchy.GetBadgeType(preview.menuType) == eBadgeType.SkillUnlockItem) Badges.AddBadgePacket(eBadgeType.SkillUnlockItem, preview.nMetaID);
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
