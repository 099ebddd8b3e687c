/*
 * Collects the string constants by which code names what it loads: templates, unit models, map
 * data, sounds, scenes and sprites, along with suffixes, a file extension and grade colours.
 * Nothing is loaded or checked here, so a wrong name shows only when a caller uses it. Some values
 * are complete, others are pieces: suffixes go behind a name, and texts with {0} go through
 * string.Format first. Constants are compiled into the code that uses them, so that code must be
 * built again after a change.
 */
namespace Ardo.Core;

/// <summary>
/// Constant names and paths of templates, scenes and folders. Game constants that can change with the content are in <see cref="ConfigManager"/>.
/// </summary>
public static partial class ConfigData
{
    // Templates that come with the program.
    public const string SCENE_MANAGER = "Common/SceneManager";
    public const string NETWORK = "Common/Network";
    public const string MESSAGE = "Common/Message";
    public const string GAME_UI = "Common/GameUI";
    public const string UI_MANAGER = "Common/UIManager";
    public const string MAIN_CAMERA = "Common/Main Camera";
    public const string DEV_STATS = "Common/DevStats";
    public const string SOUND_MANAGER = "Common/SoundManager";
    public const string PLAYER_INPUT = "Common/PlayerInput";
    public const string BATTLE_SETTING = "Common/BattleSetting";
    public const string ASSETBUNDLE_MANAGER = "Common/AssetbundleManager";
    public const string TIMELINE_MANAGER = "Common/TimelineCutSceneManager";
    public const string RUNTIME_OBJECT_PATH = "common/RuntimeObjectManager";
    public const string ROOTMOTION_OBJECT_PATH = "common/RootMotionManager";
    public const string INTRO_OBJECT_PATH = "common/Intro";
    public const string PATCH_OBJECT = "Common/Patch";
    public const string LOGIN_OBJECT = "Common/Login";
    public const string LOBBY_OBJECT_PATH = "Common/Lobby";
    public const string GAME_OBJECT_PATH = "common/InGame";
    public const string TESTGAME_OBJECT_PATH = "common/TestInGame";
    public const string MEDIA_PLAYER_OBJECT_PATH = "common/MediaPlayer";
    public const string CINEMATIC_UI = "common/CinematicUI";

    // Unit templates.
    public const string PC_OBJECT_PATH = "bundle/unit/controller/pc";
    public const string OTHER_PC_OBJECT_PATH = "bundle/unit/controller/other_pc";
    public const string MONSTER_OBJECT_PATH = "bundle/unit/controller/monster";
    public const string NPC_OBJECT_PATH = "bundle/unit/controller/npc";
    public const string BATTLE_NPC_OBJECT_PATH = "bundle/unit/controller/battle_npc";
    public const string PROP_OBJECT_PATH = "bundle/unit/controller/prop";
    public const string GIMMICK_OBJECT_PATH = "bundle/unit/controller/gimmick";
    public const string CROP_OBJECT_PATH = "bundle/unit/controller/crop";
    public const string MAP_ITEM_OBJECT_PATH = "bundle/unit/controller/map_item";
    public const string FLAG_OBJECT_PATH = "bundle/unit/controller/flag";
    public const string SHADOW_OBJECT_PATH = "bundle/unit/shadow/shadow";

    // Suffixes for variants of a model.
    public const string _INGAME = "_ingame";
    /// <summary>
    /// The suffix brings its own underscore, so it is joined directly to a model's name: "x"
    /// becomes "x_inlobby".
    /// </summary>
    public const string _INLOBBY = "_inlobby";
    public const string _VEHICLE = "_vehicle";
    public const string _PET = "_pet";

    // Paths with placeholders.
    public const string RECAST_PATH = "bundle/bg/nav/{0}_nav";
    /// <summary>
    /// Needs two arguments: "a" and "b" give "bundle/map/a/b", while string.Format throws a
    /// FormatException if it gets only one. The next two constants have the same value, so only the
    /// arguments can tell the three kinds of path apart.
    /// </summary>
    public const string MAP_OBJECT_PATH = "bundle/map/{0}/{1}";
    public const string MAP_ENVIRONMENT_PATH = "bundle/map/{0}/{1}";
    public const string MAP_ATTRIBUTE_PATH = "bundle/map/{0}/{1}";
    public const string PROB_SHADER_PATH = "shader/character/{0}_Probes";
    public const string SOUND_COMMON_PATH = "bundle/sound/defalut/{0}";

    // Engine scenes.
    public const string LOBBY_SCENE_LOBBY_NAME = "character_lobby";
    public const string LOBBY_SCENE_CREATE_NAME = "character_select";
    public const string LOBBY_MAP_CREATE_NAME = "character_select";
    public const string INTRO_CINEMATIC_SCENE = "cinema_opening_f_effect_7";

    /// <summary>
    /// Ends with a slash so that a relative name can follow directly. The bundle paths above spell
    /// this prefix out themselves, so changing it here doesn't move them.
    /// </summary>
    public const string BundleRootPath = "bundle/";
    /// <summary>
    /// Includes the dot, so it goes straight behind a file name.
    /// </summary>
    public const string AssetBundleExpend = ".ardo";
    public const string DEFINE_USE_ASSETBUNDLE = "EDIT_USE_ASSETBUNDLE";

    // Colours of item grades as hexadecimal numbers.
    public const string ITEM_LEGENT_COLOR = "ff0000";
    /// <summary>
    /// Six digits without a leading #, two each for red, green and blue: ffbb00 is 255, 187 and 0.
    /// </summary>
    public const string ITEM_UNIQUE_COLOR = "ffbb00";
    public const string ITEM_EPIC_COLOR = "5f00ff";
    public const string ITEM_RARE_COLOR = "0054ff";
    public const string ITEM_NORMAL_COLOR = "bdbdbd";

    // Sprites.
    public const string STAT_UP_ARROW_SPRITE_NAME = "icon_stat_up";
    public const string STAT_DOWN_ARROW_SPRITE_NAME = "icon_stat_down";
    public const string STAT_NONE_ARROW_SPRITE_NAME = "icon_stat_none";
}
