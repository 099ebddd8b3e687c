/*
 * Holds the game's tunable settings as plain data, grouped by feature, with no methods and no
 * checks. Numbers start at 0, while lists, texts and nested groups start as real objects instead
 * of null, so a group can be read before anything fills it. Entry classes used by one group mostly
 * sit inside it, and those that several groups use stand beside them. The members are public
 * fields, not properties, so code that looks them up by reflection has to ask for fields, and
 * whatever matches them by name depends on the exact spelling and case.
 */
namespace Ardo.Core;

public sealed partial class ConfigManager
{
    /// <summary>
    /// Only gold is a whole number; the other three may carry fractions, so a result mixed from
    /// both is a float and must be rounded before it is used as an amount.
    /// </summary>
    public sealed class EnhanceValue
    {
        public float addexp_value;
        public float need_exp_value;
        public int gold;
        public float decrase_ratio;
    }

    /// <summary>
    /// One field per grade instead of a list, so a reader has to map the grade to a field itself. A
    /// further grade needs a new field here and a new branch wherever that choice is made.
    /// </summary>
    public sealed class GradeValue
    {
        public float gradevalue_normal;
        public float gradevalue_magic;
        public float gradevalue_rare;
        public float gradevalue_epic;
        public float gradevalue_unique;
        public float gradevalue_legend;
    }

    public sealed class TranscendValue
    {
        public int transcendequip_equip_exp_item_meta_id;
        public int transcendequip_equip_exp_item_need_exp;
    }

    public sealed class CostumeValue
    {
        public int costumegacha_ticket_storeproduct_ID;
        public int costumegacha_ticket_Wing_storeproduct_ID;
        public int costumegacha_ticket_Chair_storeproduct_ID;
        /// <summary>
        /// Starts empty, so a loop over it simply does nothing, but buff[0] throws until an entry
        /// is there.
        /// </summary>
        public List<Buff> buff = [];

        /// <summary>
        /// Known outside as CostumeValue.Buff. It is unrelated to PetBuff, which pairs the same
        /// kind of id with a rate instead of a count.
        /// </summary>
        public sealed class Buff
        {
            public int count;
            public int buff_meta_id;
        }
    }

    public sealed class HeroCardCollectionReward
    {
        public List<RewardInfo> reward = [];

        public sealed class RewardInfo
        {
            public int RewardSection;
            public int RewardCaptialType;
            public int RewardCaptialCount;
        }
    }

    public sealed class Farm
    {
        public int open_diamond;
        public int crops_spawn_meta_id;
    }

    /// <summary>
    /// Item id, stone count, cost and description key come twice, once with Wyrmhold in the name.
    /// Take them from the same set, or the player is shown one price and charged another.
    /// </summary>
    public sealed class Revive
    {
        public int free_cnt;
        public int NormalReviveItemID;
        public int WyrmholdXReviveItemID;
        public int RevivalRemainingNum;
        public int NeedRevivalStoneNum;
        public int NeedWyrmholdRevivalStoneNum;
        public int DefaultWarpPointID;
        public int ReviveCost;
        public int ReviveCost_Wyrmhold;
        /// <summary>
        /// A number, not the text itself, so it has to be looked up before it can be shown.
        /// </summary>
        public int ReviveDescriptionKey;
        public int ReviveDescriptionKey_Wyrmhold;
    }

    public sealed class Fishing
    {
        public int fishing_nomal_hooking_rate;
        public List<fishingpoint> fishingpointlist = [];

        public sealed class fishingpoint
        {
            public int occurrenceTime;
            public int weighRate;
        }
    }

    public sealed class Potential
    {
        public int goldvalue;
    }

    public sealed class SlotOpenLevel_Skill
    {
        /// <summary>
        /// An entry holds nothing but a level, so only its place tells which slot it belongs to.
        /// With levels 5, 10 and 20, list[1].openLevel is 10; sorting the list or dropping an entry
        /// moves the later levels to other slots.
        /// </summary>
        public List<SlotOpenLevelList> list = [];

        /// <summary>
        /// One entry, despite its name; the list is the field above.
        /// </summary>
        public sealed class SlotOpenLevelList
        {
            public int openLevel;
        }
    }

    public sealed class Spirit
    {
        public float Max_Size;
        public float Decrease;
    }

    public sealed class Social
    {
        public int max_friend;
    }

    public sealed class Field_Pvp
    {
        public int radius;
        public int ask_distance;
        public int match_time;
        public int countdown_time;
    }

    public sealed class HotSpot
    {
        public int hotspot_meta_id;
        public int buff_group_meta_id;
        /// <summary>
        /// Uses the same entry type as Bath.list, but the two lists are separate objects, so
        /// filling one leaves the other as it is.
        /// </summary>
        public List<bathtime> list = [];
    }

    /// <summary>
    /// Stands outside HotSpot and Bath because both use it; a field added here appears in both.
    /// </summary>
    public sealed class bathtime
    {
        public int stay_time_sec;
    }

    public sealed class Pet
    {
        public int pet_name_change_item;
        public int pet_name_change_need_item_count;
        public List<PetFood> pet_feed = [];
        public List<PetBuff> pet_buff = [];
        public List<PetPlayItem> pet_play_item = [];
        /// <summary>
        /// Type and count form one price: the count means nothing without the type that says what
        /// is paid.
        /// </summary>
        public int petmatingcostType;
        public int petmatingcostCount;
        public int petmatingmaxcount;
        public int petmatinglimitlevel;
        public int petRequestWaitSeconds;
    }

    public sealed class PetFood
    {
        /// <summary>
        /// A stored number that nothing here ties to the place in the list: the entry at place 0
        /// may carry index 3. Search by this field instead of using it as a subscript.
        /// </summary>
        public int index;
        public int item_meta_id;
    }

    public sealed class PetBuff
    {
        public int buff_meta_id;
        public int rate;
    }

    /// <summary>
    /// Like PetFood it has an index and an item, but it also says how many of the item are needed,
    /// so the two lists of Pet cannot stand in for each other.
    /// </summary>
    public sealed class PetPlayItem
    {
        public int index;
        public int item_meta_id;
        public int play_need_item_count;
        public int expected_buff;
        public int expected_buff_desc;
    }

    public sealed class VehicleCoolTime
    {
        public int normal;
        public int pvp;
    }

    public sealed class Bath
    {
        /// <summary>
        /// This and the next field are set independently; neither is worked out from the other, so
        /// a change to one has to be weighed against the other by hand.
        /// </summary>
        public int bathitem_duration;
        public int bathitem_durationMin;
        public int buff_group_meta_id;
        public List<bathtime> list = [];
        public int hotspot_trigger_max_count;
        public List<BathBuffBoardIcon> bath_buff_board_icon = [];
    }

    public sealed class BathBuffBoardIcon
    {
        public int buff_meta_id;
        public string board_icon = "";
    }

    public sealed class inventory
    {
        public int max_inventory;
        public int base_inventory_item;
        public int base_inventory_vehicle;
        public int expansion_inventory;
        public int cost_add_inventory;
        public int max_inventory_pet;
    }

    public sealed class GuildStorage
    {
        public int expansion_max_size;
        public int size_per_expansion;
        public int cost_per_expansion;
    }

    /// <summary>
    /// The nested rewardinfo is a different type from HeroCardCollectionReward.RewardInfo, in case
    /// as well as in fields, so code written for one does not take the other.
    /// </summary>
    public sealed class title
    {
        public List<rewardinfo> acquireReward = [];

        public sealed class rewardinfo
        {
            public int count;
            public int reward_id;
            public int reward_value;
        }
    }

    public sealed class CharacterDefaultEquips
    {
        public int character_meta_id;
        public List<EquipIndex> equips = [];

        /// <summary>
        /// Five fixed fields instead of a list, so they cannot be looped over, and one left out of
        /// the data reads as 0, just like one set to 0.
        /// </summary>
        public sealed class EquipIndex
        {
            public int index_0;
            public int index_1;
            public int index_2;
            public int index_3;
            public int index_4;
        }
    }

    /// <summary>
    /// The three lists share one entry type, so the same lookup can serve them; which kind of skill
    /// an entry is for is known only from the list it came from.
    /// </summary>
    public sealed class SkillAddAbility
    {
        public List<SkillAdd> Active = [];
        public List<SkillAdd> RelateActive = [];
        public List<SkillAdd> Special = [];
    }

    public sealed class SkillAdd
    {
        public int accumulate_point;
        public int combat_power;
    }

    public sealed class Guide_Condition
    {
        public List<ContentsType> list = [];

        public sealed class ContentsType
        {
            public string condition = "";
        }
    }

    public sealed class Dugeon
    {
        public int complete_1st_addDP;
    }

    public sealed class player
    {
        public int revival_protect_skill;
        public int revival_protect_buff;
        public int duration_time;
        public int invite_deny_time;
    }

    public sealed class guildwar
    {
        public int system_skill_id;
        public int protect_buff_meta_id;
        public int start_day;
        public int default_elo;
        public int guild_contribution_winner_base;
        public int guild_contribution_loser_base;
        public int guild_contribution_acc;
        public int guild_point_winner_base;
        public int guild_point_loser_base;
        public int guild_point_acc;
    }

    public sealed class alliance
    {
        public int create_level;
        public int create_gold;
    }

    /// <summary>
    /// Three pairs of number and price. Both halves have to come from the same prefix.
    /// </summary>
    public sealed class initialization
    {
        public int Abyss_initialization_num;
        public int Abyss_initialization_price;
        public int SpecialDungeon_initialization_num;
        public int SpecialDungeon_initialization_price;
        public int darklair_initialization_num;
        public int darklair_initialization_price;
    }

    public sealed class warp_point
    {
        public int farm_warp_point_ID;
        public int fishing_warp_point_ID;
        public int hotspot_warp_point_ID;
    }

    public sealed class Making
    {
        /// <summary>
        /// A float, unlike room_diamond below, so a price worked out from it needs rounding to
        /// whole diamonds.
        /// </summary>
        public float time_diamond;
        public int default_room_count;
        public int max_room_count;
        public int room_diamond;
    }

    public sealed class Sound
    {
        public string Cultivation_Sound_Seed_progress = "";
        public string Cultivation_Sound_Seed_complete = "";
        public string Cultivation_Sound_Compost_progress = "";
        public string Cultivation_Sound_Compost_complete = "";
    }

    public sealed class Plate
    {
        public int plateslot_count_in_page;
        public int special_plate_default_per;
        public int special_plate_per;
        /// <summary>
        /// The suffix counts from 1 to 6. Code that counts slots from 0 has to add one: slot 0
        /// reads slot_1 and slot 5 reads slot_6.
        /// </summary>
        public int plateslot_rate_meta_id_slot_1;
        public int plateslot_rate_meta_id_slot_2;
        public int plateslot_rate_meta_id_slot_3;
        public int plateslot_rate_meta_id_slot_4;
        public int plateslot_rate_meta_id_slot_5;
        public int plateslot_rate_meta_id_slot_6;
        /// <summary>
        /// An entry has only a cost, so its place in the list is what links it to a page; keep the
        /// order.
        /// </summary>
        public List<PlatePageCost> listPageCost = [];
    }

    public sealed class PlatePageCost
    {
        public int cost_add_page;
    }

    /// <summary>
    /// Making this makes its groups too, and Racing in turn makes its Boost, so
    /// racing.boost.max_size can be read at once without null checks. That holds until something
    /// assigns null to a group.
    /// </summary>
    public sealed class Minigame
    {
        public int Main_lock_Quest;
        public Racing racing = new();
        public HideAndSeek hideandseek = new();
        public CrazyDuck crazy_duck = new();
        public Delivery delivery = new();
        public FunkyFunky funkyfunky = new();
        public Minigame_Sound minigame_sound = new();
    }

    public sealed class Racing
    {
        public int attackitem_apply_delay;
        public int hit_debuff_meta_id;
        public int complete_count_down;
        public Boost boost = new();
        public List<RacingItem> item = [];
        public string use_shield_item = "";
        public string use_missile_item = "";
        public string missile_warning = "";
        public string missile_hit = "";
        public string get_item = "";
        public string get_boost_item = "";
        public string use_boost = "";
        public string use_boost_potion = "";
        public string goal = "";
        public string race_potion = "";
        /// <summary>
        /// Bare numbers without a key, so their order carries the meaning.
        /// </summary>
        public List<int> target_rate = [];
    }

    /// <summary>
    /// Resembles Spirit, with a maximum and a decrease, but shares nothing with it; tuning one does
    /// not touch the other.
    /// </summary>
    public sealed class Boost
    {
        public float max_size;
        public float default_size;
        public float decrease;
        public float increase;
        public float gaugeup_size;
        public int speedup_buff_meta_id;
        public int speeddown_buff_meta_id;
    }

    public sealed class RacingItem
    {
        public int meta_id;
        public int weight;
        public string icon_path = "";
    }

    public sealed class HideAndSeek
    {
        public string hide_seek_transfer = "";
        public string hide_seek_non_transfer = "";
        public int hide_seek_transfer_auto_cooltime;
        public int hide_seek_transfer_cooltime;
        public int hide_seek_start_wait_time;
        public int hide_seek_start_half_wait_time;
        public int hide_seek_runner_alarm_time;
        public string hide_seek_transfer_sound_progress = "";
    }

    public sealed class CrazyDuck
    {
        public int buff_meta_id_1;
        public int buff_meta_id_2;
        public int approach_distance;
    }

    public sealed class Delivery
    {
        public int casting_meta_id;
    }

    public sealed class FunkyFunky
    {
        public int funky_pos_move_time;
        public string funky_fail_ani = "";
        public string funky_great_sound = "";
        public string funky_good_sound = "";
        public string funky_bad_sound = "";
        public string funky_note_success_sound = "";
        public string funky_note_fail_sound = "";
        public string funky_timing_bar_sound = "";
    }

    /// <summary>
    /// Kept beside the games instead of within one, while FunkyFunky holds further sounds of its
    /// own.
    /// </summary>
    public sealed class Minigame_Sound
    {
        public string count_number = "";
        public string count_start = "";
        public string result_success = "";
        public string result_fail = "";
    }

    /// <summary>
    /// Both times are texts and nothing here checks their form, so they have to be parsed before
    /// they can be compared with a clock.
    /// </summary>
    public sealed class LocalPushTimeCbt
    {
        public string local_push_start = "";
        public string local_push_end = "";
    }

    /// <summary>
    /// Mail form and reward come in two sets, with and without first in the name; use both ids from
    /// the same set.
    /// </summary>
    public sealed class FixedCharge
    {
        public int FixedCharge_storeproduct_meta_ID;
        public int FixedCharge_first_mailForm_meta_ID;
        public int FixedCharge_first_reward_meta_ID;
        public int FixedCharge_mailForm_meta_ID;
        public int FixedCharge_reward_meta_ID;
    }

    public sealed class chagejob
    {
        public int changejob_need_skill_point;
        public int changejob_need_level;
        /// <summary>
        /// Says what is paid, and the next field how much; change them together.
        /// </summary>
        public int rechangejob_need_price_type;
        public int rechangejob_need_prive_value;
    }

    public sealed class specialization
    {
        public int enhance_material_reset_hour;
        public int enhance_material_reset_diamond;
        public int deploy_level_keepcost;
        public int enhance_material_reset_count_max;
        public int allocate_reset_diamond;
        public int specialization_level_metaid;
    }

    public sealed class SettingOptimization
    {
        public List<SettingOption> setting_optimization_fever = [];
        public List<SettingOption> setting_optimization_memory = [];
    }

    public sealed class SettingOption
    {
        /// <summary>
        /// The display settings are ints, not bools, so they must be compared with a number.
        /// </summary>
        public int display_effect;
        public int display_shadow;
        public int frame_settings_aos;
        public int frame_settings_ios;
        public int show_other_players;
        /// <summary>
        /// Belongs to this one option; options do not share the list, as a new one is made with
        /// each object.
        /// </summary>
        public List<int> graphics = [];
    }
}
