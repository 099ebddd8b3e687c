using Ardo.Badges;
using ardo_define;

namespace Ardo.Quests;

/// <summary>The dots of contents that have just opened.</summary>
sealed class ContentUnlockBadges : BadgeRules
{
    /// <summary>A quest has opened a menu.</summary>
    static void MainMenuOpen(object? packet)
    {
        if (packet is not MenuContentsPreviewData preview) return;
        // A soul that a quest has opened is a skill that is new.
        if (BadgeHierarchy.GetBadgeType(preview.menuType) == eBadgeType.SkillUnlockItem) Badges.AddBadgePacket(eBadgeType.SkillUnlockItem, preview.nMetaID);
        else MarkOpen(BadgeHierarchy.GetBadgeType(preview.menuType), preview.menuType);
    }

    /// <summary>A new level has opened something.</summary>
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
