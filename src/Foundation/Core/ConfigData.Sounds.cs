/*
 * Holds the full paths of sound assets as compile-time constants, all below "bundle/sound/" and
 * without a file extension. The next folder separates combat and vehicle effects ("effect"),
 * interface sounds ("ui") and music ("bgm" and "prologue_bgm"). The strings select the assets, so
 * a renamed or moved asset needs its constant changed as well.
 */
namespace Ardo.Core;

/// <summary>Paths of sounds and music.</summary>
public static partial class ConfigData
{
    public const string SOUND_HIT_A = "bundle/sound/effect/hit_a";
    public const string SOUND_HIT_B = "bundle/sound/effect/hit_b";
    /// <summary>
    /// Sits in the "ui" folder although it is listed among the effects; SOUND_UI_SKILL_LEVEL_UP is
    /// a separate asset.
    /// </summary>
    public const string SOUND_LEVEL_UP_UI = "bundle/sound/ui/level_up";
    public const string SOUND_VEHICLE_ON = "bundle/sound/effect/vehicle_on";
    public const string SOUND_VEHICLE_OFF = "bundle/sound/effect/vehicle_off";
    public const string SOUND_SUPER_ARMOR_BREAK = "bundle/sound/effect/super_armor_break";
    public const string SOUND_SHIELD_BREAK = "bundle/sound/effect/shield_break";
    /// <summary>
    /// Comes from "prologue_bgm", whereas the other three music tracks come from "bgm", so the
    /// folder can't be derived from the _BGM suffix.
    /// </summary>
    public const string SOUND_LOGIN_BGM = "bundle/sound/prologue_bgm/wyrmhold_bgm_93lv_titlelogin";
    public const string SOUND_LOBBY_BGM = "bundle/sound/bgm/bgm_title_newcharacter";
    public const string SOUND_FIGHT_BGM = "bundle/sound/bgm/bgm_fight";
    public const string SOUND_DEAD_BGM = "bundle/sound/bgm/bgm_dead";
    public const string SOUND_UI_BTN_LOGIN = "bundle/sound/ui/ui_btn_login";
    public const string SOUND_UI_BTN_CREATE_CHAR = "bundle/sound/ui/ui_btn_create_char";
    public const string SOUND_UI_BTN_GAMESTART = "bundle/sound/ui/ui_btn_gamestart";
    /// <summary>
    /// The asset is "ui_button_ok", which doesn't follow the "ui_btn_" pattern of its neighbours.
    /// Building a path from the constant's name would therefore miss it.
    /// </summary>
    public const string SOUND_UI_BTN_DEFAULT = "bundle/sound/ui/ui_button_ok";
    public const string SOUND_UI_BTN_WINDOW_OPEN = "bundle/sound/ui/ui_btn_window_open";
    public const string SOUND_UI_BTN_WINDOW_CLOSE = "bundle/sound/ui/ui_btn_window_close";
    public const string SOUND_UI_DIALOGUE_OPEN = "bundle/sound/ui/ui_dialogue_open";
    public const string SOUND_UI_DIALOGUE_CLOSE = "bundle/sound/ui/ui_dialogue_close";
    public const string SOUND_UI_DIALOGUE_NEXT = "bundle/sound/ui/ui_dialogue_next";
    public const string SOUND_UI_MAINQUEST_START = "bundle/sound/ui/ui_mainquest_start";
    public const string SOUND_UI_MAINQUEST_END = "bundle/sound/ui/ui_mainquest_end";
    public const string SOUND_UI_DYNAMICQUEST_START = "bundle/sound/ui/ui_dynamicquest_start";
    public const string SOUND_UI_DYNAMICQUEST_END = "bundle/sound/ui/ui_dynamicquest_end";
    public const string SOUND_UI_DYNAMICQUEST_CANCEL = "bundle/sound/ui/ui_dynamicquest_cancel";
    public const string SOUND_UI_TUTORIAL_MISSION = "bundle/sound/ui/ui_tutorial_mission";
    public const string SOUND_UI_DYNAMICNAVI_START = "bundle/sound/ui/ui_dynamicnavi_start";
    /// <summary>
    /// The path must match the asset's name letter for letter, so it can't be changed without
    /// renaming the asset too.
    /// </summary>
    public const string SOUND_UI_DYNAMICNAIV_PROCESS = "bundle/sound/ui/ui_dynamicnaiv_process";
    public const string SOUND_UI_GET_QUESTREWARD = "bundle/sound/ui/ui_get_questreward";
    public const string SOUND_UI_SKILL_LEVEL_UP = "bundle/sound/ui/ui_skill_level_up";
    /// <summary>
    /// Enchanting, evolving and upgrading each have their own assets. Success, "greate" and upgrade
    /// are separate results of enchanting, while a failure sound exists here for upgrading.
    /// </summary>
    public const string SOUND_UI_ITEM_ENCHANT_SUCCESS = "bundle/sound/ui/ui_item_enchant_success";
    public const string SOUND_UI_ITEM_ENCHANT_GREATE = "bundle/sound/ui/ui_item_enchant_greate";
    public const string SOUND_UI_ITEM_ENCHANT_UPGRADE = "bundle/sound/ui/ui_item_enchant_upgrade";
    public const string SOUND_UI_ITEM_EVOLVE_UPGRADE = "bundle/sound/ui/ui_item_evolve_upgrade";
    public const string SOUND_UI_ITEM_UPGRADE_SUCCESS = "bundle/sound/ui/ui_item_upgrade_success";
    public const string SOUND_UI_ITEM_UPGRADE_FAIL = "bundle/sound/ui/ui_item_upgrade_fail";
    public const string SOUND_UI_EQUIP_ITEM = "bundle/sound/ui/ui_equip_item";
    public const string SOUND_UI_GET_GOLD = "bundle/sound/ui/ui_get_gold";
    /// <summary>
    /// One sound for each of six grades, from normal to legend, with the same grade names and order
    /// as the ITEM_GRADE_COLOR_ values in UIColor. A new grade needs an entry in both places.
    /// </summary>
    public const string SOUND_UI_GET_ITEM_NORMAL = "bundle/sound/ui/ui_get_item_normal";
    public const string SOUND_UI_GET_ITEM_MAGIC = "bundle/sound/ui/ui_get_item_magic";
    public const string SOUND_UI_GET_ITEM_RARE = "bundle/sound/ui/ui_get_item_rare";
    public const string SOUND_UI_GET_ITEM_EPIC = "bundle/sound/ui/ui_get_item_epic";
    public const string SOUND_UI_GET_ITEM_UNIQUE = "bundle/sound/ui/ui_get_item_unique";
    public const string SOUND_UI_GET_ITEM_LEGEND = "bundle/sound/ui/ui_get_item_legend";
    public const string SOUND_UI_WARING = "bundle/sound/ui/ui_waring";
    public const string SOUND_UI_HP_WARING = "bundle/sound/ui/ui_hp_waring";
    public const string SOUND_UI_DUNGEON_READY = "bundle/sound/ui/ui_dungeon_ready";
    public const string SOUND_UI_QUESET_REWARD_NOTICE = "bundle/sound/ui/ui_queset_reward_notice";
    public const string SOUND_UI_VEHICLE_CHANGE = "bundle/sound/ui/ui_vehicle_change";
    /// <summary>
    /// Has no grade in its name and is a different asset from the six graded sounds above.
    /// </summary>
    public const string SOUND_UI_GET_ITEM = "bundle/sound/ui/ui_get_item";
}
