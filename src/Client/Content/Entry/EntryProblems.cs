using Ardo.Data;
using Ardo.Items;
using Ardo.Quests;
using Ardo.Wire;
using ardo_define;
using dungeon_meta;
using dungeon_step_meta;
using guildwar_meta;
using minigame_meta;
using quest_meta;
using result_code;
using zone_meta;

namespace Ardo.Content;

/// <summary>Explains why the player can't enter a run. The server checks the same <see cref="EntryRequirements"/>.</summary>
public static class EntryProblems
{
    const int LEVEL = 52086, AFTER_QUEST = 21133, NO_KEY = 901022535, NO_ENERGY = 901022539, NO_PET = 87402, NO_MOUNT = 87403;

    static EntryCandidate Player
    {
        get
        {
            IPlayerUnit? player = DataManager.Instance.Player;
            World.UnitData? unit = World.UnitManager.Instance?.PC?.p_UnitData;
            return new(
                player?.Level ?? 0, player?[SyncVar.PC_ENERGY] ?? 0, QuestManager.IsComplete, item => ItemManager.GetItemTotalCount(item),
                unit is { PetDbId: > 0 }, unit is { VehicleDbId: > 0 });
        }
    }

    /// <summary>Returns all reasons why the player can't enter, the most important one first.</summary>
    public static IEnumerable<ResultCode_e> Of(EntryRequirements entryRequirements) => entryRequirements.ProblemsOf(Player);

    /// <summary>Returns all reasons why the player can't enter the dungeon or match of a zone, the most important one first.</summary>
    public static IEnumerable<ResultCode_e> Of(zone_data zone) => RequirementsOf(zone) is { } entryRequirements ? Of(entryRequirements) : [];

    /// <summary>Returns why the player can't enter, as text; empty if he can.</summary>
    public static string TextOf(EntryRequirements entryRequirements) => entryRequirements.ProblemOf(Player) switch
    {
        null => "",
        ResultCode_e.LEVEL_ERROR => LocalizeText.Translation(LEVEL, entryRequirements.Level),
        ResultCode_e.ZONE_ENTER_PRIOR_QUEST_UNCLEAR =>
            LocalizeText.Translation(AFTER_QUEST, MetaTable.Instance.Get<quest_data>(entryRequirements.Quest)?.Meta_name ?? ""),
        ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY => LocalizeText.Translation(NO_ENERGY),
        ResultCode_e.NOT_ENOUGH_MONEY => LocalizeText.Translation(NO_KEY),
        ResultCode_e.PET_EQUIP_ERROR => LocalizeText.Translation(NO_PET),
        ResultCode_e.VEHICLE_USE_NOT_EQUIP_STATUS => LocalizeText.Translation(NO_MOUNT),
        { } code => LocalizeText.Translation((int)code),
    };

    /// <summary>Returns why the player can't enter the dungeon or match of a zone; empty if he can, or if the zone has no dungeon or match.</summary>
    public static string TextOf(zone_data zone) => RequirementsOf(zone) is { } entryRequirements ? TextOf(entryRequirements) : "";

    static EntryRequirements? RequirementsOf(zone_data zone) => zone.Type switch
    {
        AreaType_e.Dungeon when Row<dungeon_data>(zone) is { } dungeon && MetaTable.Instance.Get<dungeon_step_data>(zone.Step_meta_id) is { } step =>
            DungeonManager.EntryRequirementsOf(dungeon, step),
        AreaType_e.MiniGame when Row<minigame_data>(zone) is { } game => EntryRequirements.Of(game),
        AreaType_e.Colosseum when Row<guildwar_data>(zone) is { } match => EntryRequirements.Of(match, zone),
        _ => null,
    };

    static T? Row<T>(zone_data zone)
        where T : Schema.Record => MetaTable.Instance.Get<T>(zone.Zone_ex_meta_id);
}
