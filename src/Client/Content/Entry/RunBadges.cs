/*
 * Decides which dungeon, nest and colosseum badges are set by running entry requirements through
 * EntryProblems. Each check first blanks the requirements that shouldn't matter for its badge, so
 * a badge can appear although entering would still fail, for instance for lack of energy. The
 * dungeon methods remove badges and add them anew from the tables.
 */
using Ardo.Badges;
using Ardo.Data;
using Ardo.Wire;
using ardo_define_guild;
using dungeon_meta;
using dungeon_step_meta;
using guildwar_meta;

namespace Ardo.Content;

/// <summary>Badges for dungeons that the player can still enter today or has keys for, and for the colosseum while he has enough energy.</summary>
sealed class RunBadges : BadgeRules
{
    /// <summary>
    /// Nothing is read from the packet; the state comes from DungeonManager and the tables. Without
    /// entry counts the method ends after the removal, and nests aren't updated either.
    /// </summary>
    static void DungeonItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.MenuDungeon, 0);
        if (DungeonManager.Instance.DungeonSelectInfo?.Dungeon_count_info is null) return;
        foreach (dungeon_data dungeon in MetaTable.Instance.All<dungeon_data>())
            if (dungeon.Type is DungeonType_e.Abyss or DungeonType_e.SpecialDungeon && HasVisit(dungeon))
                Badges.AddBadgeData(dungeon.Type == DungeonType_e.Abyss ? eBadgeType.DungeonAbyssItem : eBadgeType.DungeonSpecialItem, dungeon.Meta_id);
        DungeonNestTab(packet);
    }

    /// <summary>Updates the badges of nests. Also called when the player finds a key.</summary>
    static void DungeonNestTab(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.DungeonNestTab, 0);
        Badges.RemoveBadge(eBadgeType.DungeonNestHellTab, 0);
        foreach (dungeon_data dungeon in MetaTable.Instance.All<dungeon_data>().Where(dungeon => ArdoEx.IsNestDungeon(dungeon.Type)))
            foreach (dungeon_step_data step in (dungeon.Step_meta_ids ?? []).Select(MetaTable.Instance.Get<dungeon_step_data>)
                .OfType<dungeon_step_data>().Where(step => HasKey(dungeon, step)))
                Badges.AddBadgeData(dungeon.Type == DungeonType_e.Nest ? eBadgeType.DungeonNestItem : eBadgeType.DungeonNestHellItem, step.Meta_id);
    }

    /// <summary>
    /// The condition is negated because Set takes whether the badge should go: one affordable match
    /// is enough to keep it.
    /// </summary>
    static void ColosseumItem(object? packet) => Set(eBadgeType.ColosseumItem, 1, gone: !MetaTable.Instance.All<guildwar_data>().Any(HasEnergy));

    /// <summary>
    /// Energy is the only requirement filled in, so level or quest don't matter here.
    /// </summary>
    static bool HasEnergy(guildwar_data match) =>
        match.Guild_war_type is GuildWarType_e.TeamDeathmatch or GuildWarType_e.Dualmatch or GuildWarType_e.ColosseumFreeForAll
        && CanPass(new() { Energy = match.NeedEnergyPoint });

    /// <summary>
    /// Dungeons without an entry limit above 0 get no badge. Energy and keys are ignored, and the
    /// quest is taken from the dungeon itself.
    /// </summary>
    static bool HasVisit(dungeon_data dungeon) =>
        DungeonManager.GetStep(dungeon) is { } step && DungeonManager.EntryRequirementsOf(dungeon, step) is { Entries: > 0 } requirements
        && CanPass(requirements with { Quest = dungeon.Quest_meta_condition, Energy = 0, Keys = 0 });

    /// <summary>
    /// Keys stay in the requirements, unlike in HasVisit; only energy is ignored.
    /// </summary>
    static bool HasKey(dungeon_data nest, dungeon_step_data step) => CanPass(EntryRequirements.Of(nest, step) with { Energy = 0 });

    static bool CanPass(EntryRequirements requirements) => !EntryProblems.Of(requirements).Any();
}
