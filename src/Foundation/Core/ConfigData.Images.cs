/*
 * Holds asset paths as compile-time constants, without file extensions. Those ending in "/" are
 * folder prefixes to which a name can be appended directly; the others name an asset or a folder
 * without its closing slash. The values are compiled into the assemblies that use them, so those
 * must be rebuilt after a change.
 */
namespace Ardo.Core;

/// <summary>Paths of textures, UI parts and other assets.</summary>
public static partial class ConfigData
{
    public const string IMAGE_NPC_DIALOGUE_PATH = "bundle/ui/texture/npc_dialogue/";
    public const string IMAGE_NPC_DIALGOUE_SIMPLE_PATH = "bundle/ui/texture/npc_dialogue_simple/";
    public const string IMAGE_MAP_PATH = "bundle/ui/texture/map/";
    public const string IMAGE_WORLDMAP_PATH = "bundle/ui/texture/worldmap/";
    public const string IMAGE_ITEM_PATH = "bundle/ui/texture/item/";
    public const string IMAGE_DUNGEON_PATH = "bundle/ui/texture/dungeon/";
    public const string IMAGE_LOADING_PATH = "bundle/ui/texture/loading/";
    /// <summary>
    /// Lies outside "bundle/", unlike the texture folders around it, and contains a capital letter,
    /// which matters wherever paths are case-sensitive.
    /// </summary>
    public const string IMAGE_PATCH_LOADING_PATH = "ui/Patcher/texture/";
    public const string IMAGE_MINIGAME_PATH = "bundle/ui/texture/minigame/";
    public const string BADGE_ICON_PATH = "bundle/ui/common/ui_badge";
    public const string ITEMSLOT_PATH = "bundle/ui/common/ui_itemslot";
    public const string PLAYER_VIEW = "bundle/ui/common/playerview";
    public const string UI_BILLBOARD_MARK = "bundle/ui/billboard/ui_billboard_mark";
    public const string UI_INVEN_FORM_ITEMLIST_PATH = "bundle/ui/inventory/form/ui_inventory_itemlist";
    public const string UI_INVEN_FORM_UNIT_PATH = "bundle/ui/inventory/form/ui_inventory_unit";
    public const string UI_INVEN_FORM_EQUIPMENT_PATH = "bundle/ui/inventory/form/ui_inventory_equipment";
    public const string UI_INVEN_FORM_COSTUME_PATH = "bundle/ui/inventory/form/ui_inventory_costume";
    public const string UI_INVEN_FORM_SOCKET_PATH = "bundle/ui/inventory/form/ui_inventory_socket";
    public const string EYE_LOGO_PATH = "bundle/ui/texture/logo/";
    public const string ITEM_ICON_PATH = "bundle/ui/texture/icon/";
    public const string DIALOG_IMG_PATH = "bundle/ui/texture/dialog/";
    /// <summary>
    /// Ends in the start of a file name instead of a slash, so the text appended completes the
    /// name: "01" gives ".../bg/episode_bg_01".
    /// </summary>
    public const string EPISODE_BG_PATH = "bundle/ui/texture/bg/episode_bg_";
    public const string EVENT_BANNER_PATH = "bundle/ui/texture/banner/";

    public const string LOBBY_MAP_PATH = "bundle/bg/character_lobby/character_lobby";
    public const string ITEM_DROPBOX_PATH = "bundle/item/item_drop_box";
    public const string CUBEMAP_OBJECT_PATH = "shader/cubemap";
    /// <summary>
    /// Has no closing slash, so a "/" is needed before a name. SKYBOX_OBJECT_DEFAULT is a full path
    /// below this folder.
    /// </summary>
    public const string SKYBOX_OBJECT_PATH = "bundle/skybox";
    public const string SKYBOX_OBJECT_DEFAULT = "bundle/skybox/base/sky_default";
    /// <summary>
    /// Parent folder of the SOUND_ constants, which already include it and must not be appended to
    /// it.
    /// </summary>
    public const string BGM_CLIP_PATH = "bundle/sound";
    public const string WORLD_PROP_PATH = "bundle/world_prop/";
    public const string VEHICLE_OBJECT_PATH = "bundle/unit/vehicle/";
    public const string QUEST_COMPLETE_PATH = "bundle/effect/prefabs/ui/fx_quest_complete";
}
