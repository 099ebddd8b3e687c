using ardo_define;
using Ardo.Data;
using dungeon_meta;
using dungeon_step_meta;
using pet_meta;
using quest_meta;
using zone_meta;

namespace Ardo.Core;

/// <summary>Helper functions for rows of the game's tables.</summary>
public static class ArdoEx
{
    /// <summary>Whether a dungeon has been released. With bChkStep all its steps must have been released, too.</summary>
    public static bool CheckMilestone(dungeon_data dungeonData, bool bChkStep)
    {
        if (!dungeonData.Milestone.IsReached()) return false;
        bool open = true;
        foreach (int id in bChkStep ? dungeonData.Step_meta_ids ?? [] : [])
            if (MetaTable.Instance.Get<dungeon_step_data>(id) is { } step) open &= step.Milestone.IsReached();
            else Debug.LogErrorFormat("step == null // step meta id : {0}", id);
        return open;
    }

    /// <summary>
    /// Whether no released quest follows this main quest. Also true for a quest of any type that has the objective Impossible and no next quest.
    /// </summary>
    public static bool CheckLastQuest(quest_data questData)
    {
        if (questData.Quest_meta_next == 0 && questData.Objective_type1 == QuestCategory_e.Impossible) return true;
        return questData.Type == QuestType_e.Main
            && !(MetaTable.Instance.Get<quest_data>(questData.Quest_meta_next) is { } next && next.Milestone.IsReached());
    }

    public static bool ChkCanRevive(dungeon_data dungeonData) =>
        dungeonData.Type is not (DungeonType_e.SpecialDungeon or DungeonType_e.DarkLair);

    public static bool isTimeSpace(DungeonType_e dungeonType) =>
        dungeonType is DungeonType_e.Darknest or DungeonType_e.Wyrmhold || isHardcore(dungeonType) || IsLightMode(dungeonType);

    public static bool isHardcore(DungeonType_e dungeonType) =>
        dungeonType is DungeonType_e.Darknest_Hardcore or DungeonType_e.Wyrmhold_Hardcore;

    public static bool IsLightMode(DungeonType_e dungeonType) =>
        dungeonType is DungeonType_e.Darknest_Light or DungeonType_e.Wyrmhold_Light;

    public static bool IsNestDungeon(DungeonType_e type) => type is DungeonType_e.Nest or DungeonType_e.Hell;

    public static bool CheckActive(ardo_msg_dungeon.active_info activeInfo, long curTime) =>
        activeInfo.Open_time <= curTime && curTime < activeInfo.Close_time;

    public static zone_data? GetZoneMeta(territory_meta.territory_data? territoryData) =>
        territoryData is null ? null : MetaTable.Instance.Get<zone_data>(territoryData.Zone_meta_id);

    /// <summary>Returns the sprite for a player's class and sex; "" for other units.</summary>
    public static string GetCharacterSpriteName(unit_meta.unit_data? metaData) =>
        metaData is not null && MetaTable.Instance.Get<character_meta.character_data>(metaData.Unit_ex_meta_id) is { } character
            ? GameDataFunc.GetThumbnail(metaData.JobType, character.Sex) : "";

    /// <summary>Returns by how much a pet of this level shortens an exploration, in ten-thousandths; −1 if the pet's table row has no value.</summary>
    public static int GetPetExploreVal(Item.Element itemEle)
    {
        pet_data? pet = MetaTable.Instance.Get<pet_data>(itemEle.Meta.Extra_value);
        if (pet?.Pet_explores?.Find(band => band.Min_level <= itemEle.Level && itemEle.Level <= band.Max_level) is { } explore)
            return explore.Explore_time;
        Debug.LogError(pet is null ? "petMeta == null" : "petexplore == null");
        return -1;
    }
}
