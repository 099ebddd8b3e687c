using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_define;
using dungeon_meta;
using dungeon_step_meta;
using guildwar_meta;

namespace Ardo.Content;

/// <summary>Badges for dungeons that the player can still enter today or has keys for, and for the colosseum while he has enough energy.</summary>
sealed class RunBadges : BadgeRules
{
    static void DungeonItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.MenuDungeon, 0);
        if (DungeonManager.Instance.DungeonSelectInfo?.Dungeon_count_info is not { } counts) return;
        foreach (dungeon_data dungeon in MetaTable.Instance.All<dungeon_data>())
            if (dungeon.Type is DungeonType_e.Abyss or DungeonType_e.SpecialDungeon && HasVisit(dungeon, counts))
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
                .OfType<dungeon_step_data>().Where(HasKey))
                Badges.AddBadgeData(dungeon.Type == DungeonType_e.Nest ? eBadgeType.DungeonNestItem : eBadgeType.DungeonNestHellItem, step.Meta_id);
    }

    static void ColosseumItem(object? packet) => Set(eBadgeType.ColosseumItem, 1, gone: !MetaTable.Instance.All<guildwar_data>().Any(HasEnergy));

    static bool HasEnergy(guildwar_data match) =>
        match.Guild_war_type is GuildWarType_e.TeamDeathmatch or GuildWarType_e.Dualmatch or GuildWarType_e.ColosseumFreeForAll
        && DataManager.Instance.Player?[SyncVar.PC_ENERGY] >= match.NeedEnergyPoint;

    static bool HasVisit(dungeon_data dungeon, List<DungeonCountInfo> counts) =>
        counts.Exists(count => count.Meta_id == dungeon.Meta_id && count.Use_count < count.Max_count)
        && (dungeon.Quest_meta_condition <= 0 || QuestManager.IsComplete(dungeon.Quest_meta_condition))
        && DungeonManager.GetStep(dungeon) is not null;

    static bool HasKey(dungeon_step_data step) =>
        DataManager.Instance.Player?.Level >= step.LimitLevel && ItemManager.GetItemTotalCount(step.Need_item_meta_id) >= step.Need_item_count;
}
