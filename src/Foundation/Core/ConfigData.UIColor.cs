/*
 * Defines the interface palette in two forms: Color values built by Of from 0-255 components, and
 * bracketed hexadecimal tags for coloring parts of a text. Many entries repeat the same components
 * under different names, with no link between them, so changing one leaves its twins as they were.
 * The colors are created once, when the class is initialized. The fields are readonly, but the
 * elements of the BOSS_HP_BAR array can still be overwritten, which would affect all its users.
 */
namespace Ardo.Core;

public static partial class ConfigData
{
    /// <summary>Colours of the UI.</summary>
    public static partial class UIColor
    {
        /// <summary>
        /// These are static readonly and not const because Color values are computed at run time.
        /// Code that uses them therefore picks up a changed value without being rebuilt, unlike
        /// with the string constants.
        /// </summary>
        public static readonly Color DEBUG_NORMAL_COLOR = Of(0, 255, 0);
        public static readonly Color DEBUG_WARNING_COLOR = Of(255, 128, 38);
        public static readonly Color DEBUG_ERROR_COLOR = Of(255, 0, 0);
        public static readonly Color UNIT_NAME_PC_MEMBER = Of(181, 255, 51);
        public static readonly Color UNIT_NAME_PC_MEMBER_NOT = Of(232, 235, 173);
        public static readonly Color UNIT_NAME_NPC = Of(250, 217, 82);
        /// <summary>
        /// Same red as UNIT_NAME_PVP and ITEM_GRADE_COLOR_LEGEND, so color alone doesn't tell a
        /// boss from a PvP opponent.
        /// </summary>
        public static readonly Color UNIT_NAME_BOSS = Of(241, 59, 59);
        public static readonly Color UNIT_NAME_WORLD_BOSS = Of(181, 0, 0);
        /// <summary>
        /// Equal to the passive color below; a monster's name stands out from this default only
        /// with the active color.
        /// </summary>
        public static readonly Color UNIT_NAME_MONSTER = Of(211, 193, 156);
        public static readonly Color UNIT_NAME_MONSTER_PASSIVE = Of(211, 193, 156);
        public static readonly Color UNIT_NAME_MONSTER_ACTIVE = Of(204, 138, 68);
        /// <summary>
        /// Equal to ITEM_GRADE_COLOR_EPIC, as UNIT_NAME_FIELD_BOSS_MONSTER is to
        /// ITEM_GRADE_COLOR_UNIQUE. Adjust the pairs together if they are to keep matching.
        /// </summary>
        public static readonly Color UNIT_NAME_ELITE_MONSTER = Of(218, 140, 58);
        public static readonly Color UNIT_NAME_SUMMON_MONSTER = Of(255, 36, 36);
        public static readonly Color UNIT_NAME_FIELD_BOSS_MONSTER = Of(203, 135, 255);
        public static readonly Color UNIT_NAME_DEFAULT = Of(71, 211, 20);
        public static readonly Color UNIT_NAME_PARTY_MEMBER = Of(104, 224, 255);
        public static readonly Color UNIT_NAME_GUILD_MEMBER = Of(119, 236, 131);
        public static readonly Color UNIT_NAME_OTHER_MEMBER = Of(255, 240, 205);
        /// <summary>
        /// Uses 254 for each component, so it is a shade below pure white and doesn't compare equal
        /// to it.
        /// </summary>
        public static readonly Color UNIT_NAME_PC = Of(254, 254, 254);
        public static readonly Color UNIT_NAME_PVP = Of(241, 59, 59);
        public static readonly Color UNIT_NAME_FIELD_PK = Of(255, 0, 0);
        public static readonly Color UNIT_QUEST_NPC = Of(240, 199, 92);
        public static readonly Color UNIT_QUEST_MONSTER = Of(245, 150, 14);
        public static readonly Color ROLE_TYPE_DEALER = Of(255, 91, 91);
        public static readonly Color ROLE_TYPE_TANKER = Of(74, 152, 231);
        public static readonly Color ROLE_TYPE_SUPPOTER = Of(123, 217, 3);
        /// <summary>
        /// This warm white (255, 243, 214) recurs below as the usual color for available or
        /// unchanged things, for example PRICE_ABLE, NORMAL_COLOR and COLOR_NORMAL. Restyling
        /// normal text means changing each of them.
        /// </summary>
        public static readonly Color ITEM_GRADE_COLOR_NORMAL = Of(255, 243, 214);
        public static readonly Color ITEM_GRADE_COLOR_MAGIC = Of(127, 222, 90);
        public static readonly Color ITEM_GRADE_COLOR_RARE = Of(105, 184, 252);
        public static readonly Color ITEM_GRADE_COLOR_EPIC = Of(218, 140, 58);
        public static readonly Color ITEM_GRADE_COLOR_UNIQUE = Of(203, 135, 255);
        public static readonly Color ITEM_GRADE_COLOR_LEGEND = Of(241, 59, 59);
        /// <summary>
        /// Grey for no rating, followed by five steps from very easy to very difficult.
        /// TERRITORY_COLOR_SELECT_ZONE marks a selection and is not a further step.
        /// </summary>
        public static readonly Color TERRITORY_COLOR_NONE = Of(160, 160, 160);
        public static readonly Color TERRITORY_COLOR_VERY_EASY = Of(219, 236, 170);
        public static readonly Color TERRITORY_COLOR_EASY = Of(63, 245, 54);
        public static readonly Color TERRITORY_COLOR_NORMAL = Of(255, 220, 100);
        public static readonly Color TERRITORY_COLOR_DIFFICULT = Of(255, 150, 26);
        public static readonly Color TERRITORY_COLOR_VERY_DIFFICULT = Of(254, 48, 48);
        public static readonly Color TERRITORY_COLOR_SELECT_ZONE = Of(157, 129, 60);
        /// <summary>
        /// Slightly brighter than the red (232, 34, 34) of CAN_NOT_MAKING_RED and the
        /// COLOR_..._IMPOSSIBLE entries, so these are not interchangeable.
        /// </summary>
        public static readonly Color PRICE_DISABLE = Of(255, 34, 34);
        public static readonly Color PRICE_ABLE = Of(255, 243, 214);
        public static readonly Color EXP_ABLE = Of(255, 183, 79);
        public static readonly Color EQUIP_ABLE = Of(101, 242, 210);
        /// <summary>
        /// This green (126, 195, 6) returns below for success, increase and completion, and the red
        /// of STAT_DOWN_COLOR (245, 24, 24) for failure and decrease.
        /// </summary>
        public static readonly Color STAT_UP_COLOR = Of(126, 195, 6);
        public static readonly Color STAT_DOWN_COLOR = Of(245, 24, 24);
        /// <summary>
        /// A darker, more orange red than STAT_DOWN_COLOR; the two similar names give different
        /// colors.
        /// </summary>
        public static readonly Color STAT_DOWN = Of(210, 50, 6);
        public static readonly Color STAT_NONE_COLOR = Of(139, 119, 71);

        /// <summary>Colours for the layers of a boss's health bar. The first one is the background below the last layer.</summary>
        public static readonly Color[] BOSS_HP_BAR =
        [
            Of(0, 0, 0),
            Of(171, 0, 1), Of(234, 110, 0), Of(234, 176, 0), Of(89, 218, 180), Of(134, 80, 209),
            Of(171, 0, 1), Of(234, 110, 0), Of(234, 176, 0), Of(89, 218, 180), Of(134, 80, 209),
        ];

        /// <summary>
        /// Close to LIMIT_TIME_COLOR (234, 12, 12) but not equal, so the two time warnings can be
        /// tuned separately.
        /// </summary>
        public static readonly Color COLOR_IMMINENT_TIME = Of(233, 0, 0);
        public static readonly Color COLOR_BLUE_TEAM = Of(87, 178, 255);
        public static readonly Color COLOR_RED_TEAM = Of(253, 90, 83);
        public static readonly Color ENABLE_TEXT_COLOR = Of(242, 200, 94);
        /// <summary>
        /// This brown (145, 127, 83) is the common color for disabled or locked entries further
        /// down, such as LOCK_COLOR, INVEN_DISABLE_COLOR and CAN_NOT_MAKING.
        /// </summary>
        public static readonly Color DISABLE_TEXT_COLOR = Of(145, 127, 83);
        public static readonly Color DISABLE_COLOR = Of(145, 127, 83);
        public static readonly Color INIT_TIME_COLOR = Of(255, 240, 140);
        public static readonly Color DEFAULT_TIME_COLOR = Of(255, 243, 214);
        public static readonly Color LIMIT_TIME_COLOR = Of(234, 12, 12);
        /// <summary>
        /// Icons and labels are numbered alike, so the same number selects a matching pair: 1 is
        /// gold with a warm white label, 2 is grey with light grey, 3 is brown with tan.
        /// </summary>
        public static readonly Color DUGEON_RESULT_ICON_1 = Of(205, 166, 57);
        public static readonly Color DUGEON_RESULT_ICON_2 = Of(165, 165, 165);
        public static readonly Color DUGEON_RESULT_ICON_3 = Of(147, 123, 59);
        public static readonly Color DUGEON_RESULT_DEFAULT = Of(139, 119, 71);
        public static readonly Color DUGEON_RESULT_LABEL_1 = Of(255, 243, 214);
        public static readonly Color DUGEON_RESULT_LABEL_2 = Of(212, 212, 212);
        public static readonly Color DUGEON_RESULT_LABEL_3 = Of(175, 152, 95);
        public static readonly Color QUEST_ITEM_COLOR_1 = Of(255, 72, 82);
        public static readonly Color QUEST_ITEM_COLOR_2 = Of(255, 220, 82);
        public static readonly Color QUEST_ITEM_COLOR_3 = Of(212, 255, 95);
        public static readonly Color QUEST_ITEM_COLOR_4 = Of(104, 170, 0);
        /// <summary>
        /// Equal to ITEM_GRADE_COLOR_RARE and SMELTING_UPGRADE_SOCKET, but the numbered quest
        /// colors as a whole don't follow the item grades.
        /// </summary>
        public static readonly Color QUEST_ITEM_COLOR_5 = Of(105, 184, 252);
        public static readonly Color QUEST_ITEM_COLOR_6 = Of(211, 194, 153);
        public static readonly Color CAN_APPLY = Of(251, 254, 173);
        public static readonly Color CAN_NOT_APPLY = Of(212, 212, 212);
        public static readonly Color LIGHT_NOMAL_IMG_NAME_GRADE = Of(255, 243, 214);
        public static readonly Color LIGHT_NOMAL_IMG_NAME_QUEST = Of(255, 243, 214);
        public static readonly Color LIGHT_DISABLE_IMG_NAME = Of(145, 127, 83);
        public static readonly Color NORMAL_COLOR = Of(255, 243, 214);
        public static readonly Color LOCK_COLOR = Of(145, 127, 83);
        /// <summary>
        /// The six minimap colors all differ, which lets markers be told apart by color alone; keep
        /// a new one distinct from them.
        /// </summary>
        public static readonly Color MINIMAP_MAIN_QUEST = Of(237, 89, 43);
        public static readonly Color MINIMAP_NPC_QUEST = Of(64, 161, 0);
        public static readonly Color MINIMAP_LOCAL_QUEST = Of(99, 206, 219);
        public static readonly Color MINIMAP_OUTBREAK_QUEST = Of(135, 56, 4);
        public static readonly Color MINIMAP_FIELD_PVP = Of(196, 0, 0);
        public static readonly Color MINIMAP_TREASURE = Of(126, 54, 168);
        public static readonly Color INVEN_ENABLE_COLOR = Of(255, 243, 214);
        public static readonly Color INVEN_DISABLE_COLOR = Of(145, 127, 83);
        public static readonly Color ITEM_COLOR_SUCCESS = Of(126, 195, 6);
        public static readonly Color ITEM_COLOR_FAIL = Of(245, 24, 24);
        public static readonly Color EQUIP_ITEM_STAT_CHANGE_EQUAL = Of(255, 243, 214);
        public static readonly Color EQUIP_ITEM_STAT_CHANGE_UPWARD = Of(126, 195, 6);
        public static readonly Color EQUIP_ITEM_STAT_CHANGE_DOWNWARD = Of(245, 24, 24);
        /// <summary>
        /// The ETCCOLOR entries hold the same values as GREENCOLOR and REDCOLOR, so each pair must
        /// be edited together to stay equal.
        /// </summary>
        public static readonly Color MAIL_ETCCOLORGREEN = Of(126, 195, 6);
        public static readonly Color MAIL_GREENCOLOR = Of(126, 195, 6);
        public static readonly Color MAIL_ETCCOLORRED = Of(245, 24, 24);
        public static readonly Color MAIL_REDCOLOR = Of(245, 24, 24);
        public static readonly Color MAIL_DISABLEETCCOLOR = Of(145, 127, 83);
        public static readonly Color CAN_MAKING = Of(255, 243, 214);
        public static readonly Color CAN_NOT_MAKING = Of(145, 127, 83);
        /// <summary>
        /// A red alternative to the brown CAN_NOT_MAKING for the same condition; the caller decides
        /// which one to show.
        /// </summary>
        public static readonly Color CAN_NOT_MAKING_RED = Of(232, 34, 34);
        public static readonly Color ENABLE_NAME_COLOR = Of(255, 243, 214);
        public static readonly Color DISABLE_NAME_COLOR = Of(145, 127, 83);
        public static readonly Color SELECTED_NAME_COLOR = Of(255, 220, 100);
        public static readonly Color QUEST_DISABLE_COLOR = Of(145, 127, 83);
        public static readonly Color RANK_COLOR_NOT_GUILD_TAB = Of(145, 127, 83);
        /// <summary>
        /// Both guild entries repeat UNIT_NAME_GUILD_MEMBER, so a guild has the same green in
        /// rankings as above its members.
        /// </summary>
        public static readonly Color RANK_COLOR_GUILD_ZONE_NAME = Of(119, 236, 131);
        public static readonly Color RANK_COLOR_GUILD_NAME = Of(119, 236, 131);
        /// <summary>
        /// Tan, unlike the warm white of COLOR_GOLD_POSSIBLE, while the two impossible cases share
        /// one red.
        /// </summary>
        public static readonly Color COLOR_LEVEL_POSSIBLE = Of(175, 152, 95);
        public static readonly Color COLOR_LEVEL_IMPOSSIBLE = Of(232, 34, 34);
        public static readonly Color COLOR_GOLD_POSSIBLE = Of(255, 243, 214);
        public static readonly Color COLOR_GOLD_IMPOSSIBLE = Of(232, 34, 34);
        public static readonly Color COLOR_NORMAL = Of(255, 243, 214);
        public static readonly Color COLOR_INCREASE = Of(126, 195, 6);
        public static readonly Color COLOR_DECREASE = Of(245, 24, 24);
        public static readonly Color SMELTING_UPGRADE_EQUIPMENT = Of(255, 220, 100);
        public static readonly Color SMELTING_UPGRADE_SOCKET = Of(105, 184, 252);
        public static readonly Color SMELTING_UPGRADE_SKILLPALTE = Of(203, 135, 255);
        /// <summary>
        /// The number is the only key to the meaning of these six colors, so reordering the values
        /// changes what callers display.
        /// </summary>
        public static readonly Color UNIT_DAMAGE_FONT_COLOR_1 = Of(255, 218, 116);
        public static readonly Color UNIT_DAMAGE_FONT_COLOR_2 = Of(253, 54, 0);
        public static readonly Color UNIT_DAMAGE_FONT_COLOR_3 = Of(255, 113, 0);
        public static readonly Color UNIT_DAMAGE_FONT_COLOR_4 = Of(191, 255, 39);
        public static readonly Color UNIT_DAMAGE_FONT_COLOR_5 = Of(151, 231, 21);
        public static readonly Color UNIT_DAMAGE_FONT_COLOR_6 = Of(250, 63, 63);
        /// <summary>
        /// Runs from green through orange to red; the orange equals EXP_ABLE.
        /// </summary>
        public static readonly Color LOGIN_SERVER_STATE_1 = Of(126, 195, 6);
        public static readonly Color LOGIN_SERVER_STATE_2 = Of(255, 183, 79);
        public static readonly Color LOGIN_SERVER_STATE_3 = Of(245, 24, 24);
        public static readonly Color VEHICLE_CHECK_CORLOR = Of(126, 195, 6);
        public static readonly Color QUEST_JOURNAL_COMPLETE = Of(126, 195, 6);
        public static readonly Color QUEST_JOURNAL_PROGRESS = Of(255, 220, 100);
        /// <summary>
        /// A pale red, not the brown of QUEST_DISABLE_COLOR, so a disabled journal entry looks
        /// different from other disabled quest text.
        /// </summary>
        public static readonly Color QUEST_JOURNAL_DISABLE = Of(214, 108, 88);
        public static readonly Color PET_NO_NAME = Of(205, 186, 142);

        // Markup tags that colour the text after them.
        public const string COLOR_NORMAL_KUI = "[8AE2F6]";
        /// <summary>
        /// The tags hold red, green and blue as two hexadecimal digits each: A8FF68 is (168, 255,
        /// 104). They are separate from the Color fields and don't follow changes there.
        /// </summary>
        public const string COLOR_PARTY_KUI = "[A8FF68]";
        public const string COLOR_WHISPER_KUI = "[E0A6F3]";
        public const string COLOR_GUILD_KUI = "[F5A43C]";
        public const string COLOR_SERVER_KUI = "[FF97D1]";
        public const string COLOR_GM_KUI = "[FFF3D6]";
        public const string COLOR_WHOLE_KUI = "[FFDC52]";
        public const string COLOR_RECRUIT_KUI = "[6ce6b9]";
        /// <summary>
        /// Same digits as COLOR_GM_KUI, and the text form of the warm white (255, 243, 214).
        /// COLOR_DATE_KUI likewise matches the brown (145, 127, 83).
        /// </summary>
        public const string COLOR_NAME_KUI = "[FFF3D6]";
        public const string COLOR_DATE_KUI = "[917F53]";
        /// <summary>
        /// 7EC306 is (126, 195, 6), the same as STAT_UP_COLOR. The tag for a decrease is E82222, or
        /// (232, 34, 34), which equals CAN_NOT_MAKING_RED and not STAT_DOWN_COLOR.
        /// </summary>
        public const string COLOR_POWER_UP = "[7EC306]";
        public const string COLOR_POWER_DOWN = "[E82222]";

        /// <summary>
        /// Scales components from 0-255 to 0-1. The divisor must be a float, since integer division
        /// would turn every value below 255 into 0; 128 becomes about 0.502. Arguments are not
        /// checked, so 510 would give 2.
        /// </summary>
        static Color Of(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
    }
}
