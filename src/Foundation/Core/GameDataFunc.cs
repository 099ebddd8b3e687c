/*
 * Looks up names, icons, tooltips and related rows for game data, mostly by searching the meta
 * tables again on each call, with no state kept here. Currency and reward functions ask
 * GetGamegoods first and turn to a fallback such as MoneySprite or RewardTexture only if that
 * gives null. Where a search goes through a whole table, the first matching row wins, so row order
 * matters if keys repeat. A missing row leads to an empty text, a default value or null instead of
 * an exception.
 */
using ardo_define;
using ardo_msg_inventory;
using Ardo.Data;
using character_meta;
using costume_extraction_meta;
using dungeon_meta;
using dungeon_step_meta;
using gamegoods_meta;
using money_meta;
using tooltip_meta;
using quest_meta;
using zone_meta;

namespace Ardo.Core;

/// <summary>
/// Returns texts, sprites and colours for game data. Most of these functions are generated from Lookups.txt; those that search tables are here.
/// </summary>
public static partial class GameDataFunc
{
    /// <summary>
    /// Item ID behind the currency petbaby_upgrade, which is held as an item: GetMoneyValue counts
    /// that item, and GetMoneyLocalizeName can take its name from the item table.
    /// </summary>
    const int BABY_PET_UPGRADE = 81925004;
    const int PET_NAME_CHANGE = 81925005;

    public static string GetCostumeSlotBGSpriteName() => "slot_7_costume";

    public static string GetItemySlotEmptyBGSpriteName() => "slot_defalt";

    public static Color GetItemGradeColor(int eGrade) => GetItemGradeColor((ItemGrade_e)eGrade);

    /// <summary>
    /// bAutoPlay matters only for main quests with Retry_and_popup; all other combinations go to
    /// the overload that ignores it.
    /// </summary>
    public static string GetSymbolName(QuestType_e eQuestType, QuestCategory_e eType, bool bAutoPlay, RetryType_e eRepeatType) =>
        eQuestType == QuestType_e.Main && eRepeatType == RetryType_e.Retry_and_popup
            ? bAutoPlay ? "quest_icon_active" : "quest_icon_active_hard"
            : GetSymbolName(eQuestType, eType);

    /// <summary>
    /// The first limit is inclusive and the others exclusive: 0.25 still gives d, but 0.5 gives b,
    /// 0.75 gives a and 1 gives s. The arms are tested from top to bottom, so their order must stay
    /// ascending.
    /// </summary>
    public static string GetGrowthRankSpriteName(float fRatio) => fRatio switch
    {
        <= 0.25f => "icon_grade_d",
        < 0.5f => "icon_grade_c",
        < 0.75f => "icon_grade_b",
        < 1 => "icon_grade_a",
        _ => "icon_grade_s",
    };

    public static string GetMainClassName(JobType_e eType) =>
        MetaTable.Instance.All<character_data>().FirstOrDefault(row => row.JobType == eType)?.Meta_name ?? "";

    /// <summary>Returns the icon of the class that can equip the weapon.</summary>
    public static string GetItemEquipImpossibleSpriteName(WeaponType_e weaponType) =>
        GetClassIconName(MetaTable.Instance.All<character_data>()
            .FirstOrDefault(row => row.Weapon_type1 == weaponType || row.Weapon_type2 == weaponType)?.JobType ?? JobType_e._BEGIN);

    public static string GetItemTypeString(item_meta.item_data itemMeta) => itemMeta.Type_name;

    /// <summary>Returns the number of stats that an ability changes, including those with the value 0.</summary>
    public static int GetAbilityCount(int nAbilityMetaID) =>
        MetaTable.Instance.Get<ability_meta.ability_data>(nAbilityMetaID) is { } row ? Stat.GetStats(row).Count() : 0;

    public static gamegoods_data? GetGamegoods(RewardType_e eType) =>
        MetaTable.Instance.All<gamegoods_data>().FirstOrDefault(row => row.Reward_type == eType);

    public static gamegoods_data? GetGamegoods(money_type_e eType) =>
        MetaTable.Instance.All<gamegoods_data>().FirstOrDefault(row => row.Type == eType);

    /// <summary>
    /// The fallback also applies if the row exists but its texture is null. An empty string in the
    /// row is kept, since ?? tests only for null.
    /// </summary>
    public static string GetMoneyTextureName(money_type_e eType) => GetGamegoods(eType)?.Icon_texture ?? MoneyTexture(eType);

    public static string GetMoneyImgName(money_type_e eType) => GetGamegoods(eType)?.Icon_sprite ?? MoneySprite(eType);

    public static string GetMoneyDisableTextureName(money_type_e eType) =>
        GetGamegoods(eType)?.Icon_spritedisable ?? MoneyDisabledSprite(eType);

    public static string GetMoneyLocalizeName(money_type_e eType, int typeValue = 0)
    {
        // Items skip the goods row because their name depends on typeValue, which one row for the
        // whole currency can't express.
        if (eType != money_type_e.item && GetGamegoods(eType) is { } goods) return LocalizeText.Translation(goods.Name_localkey);
        // A text ID of 0 means that the currency has no text here, so the search goes on with an
        // item name.
        if (MoneyName(eType) is not 0 and int text) return LocalizeText.Translation(text);
        int item = eType switch
        {
            money_type_e.petbaby_upgrade => BABY_PET_UPGRADE,
            money_type_e.pet_name_change => PET_NAME_CHANGE,
            money_type_e.item => typeValue,
            _ => 0,
        };
        // Currencies without an item look up ID 0. If no row or only an empty name is found, the
        // enum member's own name is returned, so the result is never empty.
        return MetaTable.Instance.Get<item_meta.item_data>(item)?.ItemName is { Length: > 0 } name ? name : eType.ToString();
    }

    /// <summary>
    /// typeValue is read only for the type item, where it is the item's meta ID.
    /// </summary>
    public static item_meta.ItemType_e GetItemTypeFromMoneyType(money_type_e moneyType, int typeValue) => moneyType switch
    {
        money_type_e.energy => item_meta.ItemType_e.EnergyChargePotion,
        money_type_e.item => MetaTable.Instance.Get<item_meta.item_data>(typeValue)?.Item_type ?? default,
        _ => default,
    };

    public static string GetRewardTypeImgName(RewardType_e eType) => GetGamegoods(eType)?.Icon_texture ?? RewardTexture(eType);

    public static money_type_e ToMoneyType(RewardType_e eRewardType) => GetGamegoods(eRewardType)?.Type ?? RewardMoney(eRewardType);

    public static int GetToolTipMetaID(money_type_e eType) => GetGamegoods(eType)?.Tooltip ?? 0;

    /// <summary>
    /// Searches by reward type first, then converts the reward to a currency and searches by that.
    /// The result is 0 if neither search finds a row.
    /// </summary>
    public static int GetToolTipMetaID(RewardType_e eRewardType) =>
        GetGamegoods(eRewardType)?.Tooltip ?? GetToolTipMetaID(ToMoneyType(eRewardType));

    public static tooltip_data? GetToolTipMeta(money_type_e eType) => MetaTable.Instance.Get<tooltip_data>(GetToolTipMetaID(eType));

    public static tooltip_data? GetToolTipMeta(RewardType_e eRewardType) =>
        MetaTable.Instance.Get<tooltip_data>(GetToolTipMetaID(eRewardType));

    /// <summary>Returns the grade of a costume's extracted ability; 0 if there is none.</summary>
    public static ItemGrade_e GetExtractionGrade(costume_extraction_info? extractionInfo)
    {
        if (extractionInfo is null) return default;
        if (MetaTable.Instance.Get<costume_extraction_data>(extractionInfo.Costume_extraction_meta_id) is not { } row) return default;
        // List_idx counts from 0 while the columns count from 1: index 1 searches Ability02_list.
        // Any other index gives null and thus the default grade.
        List<ability_info>? abilities = extractionInfo.List_idx switch
        {
            0 => row.Ability01_list,
            1 => row.Ability02_list,
            2 => row.Ability03_list,
            _ => null,
        };
        return abilities?.Find(ability => ability.Ability_meta_id == extractionInfo.Ability_meta_id)?.Grade ?? default;
    }

    /// <summary>Finds the dungeon and the dungeon step to which a zone belongs. Both are null if there is none.</summary>
    public static bool FindMetasFromZone(int zoneMetaId, out dungeon_data? dungeonMeta, out dungeon_step_data? dungeonStepMeta)
    {
        dungeonMeta = null;
        dungeonStepMeta = MetaTable.Instance.Get<zone_data>(zoneMetaId) is { } zone
            ? MetaTable.Instance.Get<dungeon_step_data>(zone.Step_meta_id) : null;
        if (dungeonStepMeta is null) return false;
        // Copied to a local variable because a lambda can't capture an out parameter.
        int step = dungeonStepMeta.Meta_id;
        // Steps don't lead back to their dungeon here, so the dungeon is found by searching the
        // step lists; a null list counts as no match.
        dungeonMeta = MetaTable.Instance.All<dungeon_data>().FirstOrDefault(row => row.Step_meta_ids?.Contains(step) == true);
        // A step without a dungeon is dropped too, so that callers get either both rows or
        // neither.
        if (dungeonMeta is null) dungeonStepMeta = null;
        return dungeonMeta is not null;
    }
}
