namespace Ardo.Wire;

/// <summary>What <c>ardodata.json</c> says, for game and realm alike.</summary>
public abstract partial class GameConstants
{
    /// <summary>The whole file. The names are its keys; a missing key leaves zero, an empty text or list.</summary>
    public record Config
    {
        public EnhanceValue enhance = new();
        public GradeValue grade = new();
        public TranscendValue transcend = new();
        public CostumeValue costume = new();
        public HeroCardCollectionReward herocard = new();
        public Farm farm = new();
        public Revive revive = new();
        public Fishing fishing = new();
        public Potential potential = new();

        /// <summary>From which level each slot of a set takes a skill.</summary>
        public SlotOpenLevel_Skill slotOpenLevel_Skill = new();
        public Spirit spirit = new();
        public Social social = new();
        public Field_Pvp field_pvp = new();
        public HotSpot hotspot = new();
        public Pet pet = new();
        public VehicleCoolTime vehicle_cooltime = new();
        public Bath bath = new();
        public float cutSceneRetentionTime;
        public inventory inventory = new();
        public GuildStorage guild_storage = new();
        public title title = new();

        /// <summary>The row of the rewards for many titles.</summary>
        public int titlereward_meta;
        public List<CharacterDefaultEquips> character_default_equip = [];

        /// <summary>The row of what a party gives its people.</summary>
        public int party_buff;

        /// <summary>Milliseconds between two lines that somebody says to everybody.</summary>
        public int chatting_delay_time;

        /// <summary>What it costs in diamonds to forget all skills, and to have a second and a third set of them ready.</summary>
        public int skill_reset_diamond;

        /// <summary>After how many points in one kind of skill there are thanks.</summary>
        public SkillAddAbility skill_add_ability = new();
        public Guide_Condition notContentOpen_Guide = new();
        public Guide_Condition default_start_Guide = new();
        public Guide_Condition direct_start_Guide = new();
        public Guide_Condition contentOpen_notGuide = new();
        public Dugeon dungeon = new();

        /// <summary>What new goods on the guild's shelves cost at once, in diamonds; each time of a week as much more.</summary>
        public int store_guild_reset_diamond;
        public player player = new();
        public guildwar guildwar = new();
        public alliance alliance = new();
        public initialization initialization = new();

        /// <summary>
        /// How many offers a character may have in the auction house at first and at most, of each sort, and what one more costs in diamonds.
        /// </summary>
        public int auction_register_default_size;
        public int auction_register_max_size;
        public int auction_register_price;

        /// <summary>The lowest and the highest price of a thing there, as a share of what it usually goes for.</summary>
        public float auction_price_threshold_min_percent;
        public float auction_price_threshold_max_percent;

        /// <summary>What it costs in diamonds to draw the daily quests anew, the first, the second and the third time of a day.</summary>
        public int quest_daily_random_renewal_1st;
        public int quest_daily_random_renewal_2st;
        public int quest_daily_random_renewal_3st;
        public int Skill_preset_price_2;
        public int Skill_preset_price_3;
        public int do_not_notify_get_title;
        public warp_point warp_point = new();

        /// <summary>The product of the shop that opens one of the last places.</summary>
        public int character_slot_storeproduct_meta_id;
        public int reconnect_try_interval;
        public Making making = new();
        public int dungeon_wait_time;
        public Sound Sound = new();

        /// <summary>What holds a value of a jewel while the others are polished, and how many of it each value takes.</summary>
        public int grind_lock_item_meta_id;
        public int grind_lock_item_need_count;
        public Plate plate = new();
        public Minigame minigame = new();
        public List<string> money_type_short = [];
        public int cresthollow_zone_meta_id;
        public int characterlevel_max;
        public string portar_server_tarvel_url = "";
        public string portar_server_tarvel2_url = "";
        public string portar_server_tarvel_live_url = "";
        public string portar_server_tarvel_review_url = "";
        public string portar_server_tarvel_str_url = "";
        public string portar_server_dev_url = "";
        public string portar_server_qa_url = "";
        public string portar_server_qa2_url = "";
        public string portar_server_orlenda_url = "";
        public string portar_server_orlenda_live_url = "";
        public string portar_server_orlenda_review_url = "";
        public string portar_server_orlenda_stage02_url = "";
        public string portar_server_outdoor_url = "";
        public string portar_server_vietnam_url = "";
        public string portar_server_quenby_url = "";
        public LocalPushTimeCbt local_push = new();
        public int mini_game_reward_gold_max;
        public FixedCharge FixedCharge = new();

        /// <summary>Hours between the wish to delete a character and its end.</summary>
        public long character_delete_interval;

        /// <summary>The hour at which a day of the game begins.</summary>
        public int reset_hour;
        public chagejob changejob = new();
        public specialization specialization = new();

        /// <summary>The most trade diamonds that somebody may ask for 100 gold, and the other way round.</summary>
        public int auction_100gold_diamond_max;
        public int auction_100diamond_gold_max;
        public int Transcend_open_level;
        public int Transcendtransfer_open_level;
        public int UnionSkill_Minimum_Level;
        public string UnionSkill_icon = "";

        /// <summary>After how many days somebody is thanked for coming back.</summary>
        public int ReturnDay;

        /// <summary>What it costs to call a pet back from its journey, in diamonds for each second that is left.</summary>
        public double Explore_complete_time_reddiamond;
        public int change_guild_name_price;
        public int change_character_name_price;
        public SettingOptimization setting_optimization = new();
        public int character_slot_max_count;

        /// <summary>What opens the greater rewards of a cycle of evenings, in diamonds; 0 while they can't be opened.</summary>
        public int maribelquest_quality_price;
        public int maribelquest_quality_reward;
        public int button_enable_cooltime;
        public int pc_name_length_min;
        public int pc_name_length_max;
        public int guild_name_length_min;
        public int guild_name_length_max;
        public int pet_name_length_min;
        public int pet_name_length_max;
    }
}
