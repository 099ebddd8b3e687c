namespace Ardo.Wire;

/// <summary>The constants in <c>ardodata.json</c>, for both the client and the realm.</summary>
public abstract partial class GameConstants
{
    /// <summary>
    /// The content of the whole file. The fields have the names of the file's keys. If a key is missing, its value is 0, an empty text or an empty list.
    /// </summary>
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

        /// <summary>The character levels from which the slots of a skill deck can be used.</summary>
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

        /// <summary>Row ID of the rewards for having many titles.</summary>
        public int titlereward_meta;
        public List<CharacterDefaultEquips> character_default_equip = [];

        /// <summary>Row ID of the buff that members of a party get.</summary>
        public int party_buff;

        /// <summary>The food for pets and for vehicles that growth guides recommend, as item IDs.</summary>
        public List<int> growth_pet_food = [], growth_vehicle_food = [];

        /// <summary>Text IDs of the letters with which a player can ask another one to become a couple.</summary>
        public List<int> propose_presets = [];

        /// <summary>Milliseconds between two public chat lines of a player.</summary>
        public int chatting_delay_time;

        /// <summary>Price in diamonds for resetting all skills.</summary>
        public int skill_reset_diamond;

        /// <summary>How many points have to be spent on one skill type to get each of its bonuses.</summary>
        public SkillAddAbility skill_add_ability = new();
        public Guide_Condition notContentOpen_Guide = new();
        public Guide_Condition default_start_Guide = new();
        public Guide_Condition direct_start_Guide = new();
        public Guide_Condition contentOpen_notGuide = new();
        public Dugeon dungeon = new();

        /// <summary>
        /// Price in diamonds for restocking the guild shop for the first time in a week. The price rises by this amount with each further restocking in the
        /// same week, up to a limit.
        /// </summary>
        public int store_guild_reset_diamond;
        public player player = new();
        public guildwar guildwar = new();
        public alliance alliance = new();
        public initialization initialization = new();

        /// <summary>
        /// Number of offers of one type that a character can have in the auction house: at first, and at most. The third value is the price in diamonds for one
        /// more offer.
        /// </summary>
        public int auction_register_default_size;
        public int auction_register_max_size;
        public int auction_register_price;

        /// <summary>Lowest and highest price of an item in the auction house, as a factor of its usual price.</summary>
        public float auction_price_threshold_min_percent;
        public float auction_price_threshold_max_percent;

        /// <summary>Price in diamonds for redrawing the daily quests: for the first, the second and the third time in a day.</summary>
        public int quest_daily_random_renewal_1st;
        public int quest_daily_random_renewal_2st;
        public int quest_daily_random_renewal_3st;
        public int Skill_preset_price_2;
        public int Skill_preset_price_3;
        public int do_not_notify_get_title;
        public warp_point warp_point = new();

        /// <summary>Shop product that unlocks one of the last character slots.</summary>
        public int character_slot_storeproduct_meta_id;
        public int reconnect_try_interval;
        public Making making = new();
        public int dungeon_wait_time;
        public Sound Sound = new();

        /// <summary>
        /// ID of the item that locks an option of a socket item during grinding. The second value is how many of these items each locked option costs.
        /// </summary>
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

        /// <summary>Hours between the request to delete a character and its deletion.</summary>
        public long character_delete_interval;

        /// <summary>Local hour at which a game day begins.</summary>
        public int reset_hour;
        public chagejob changejob = new();
        public specialization specialization = new();

        /// <summary>Lowest and highest price of 100 gold in trade diamonds, and the highest price of 100 trade diamonds in gold.</summary>
        public int auction_100gold_diamond_min;
        public int auction_100gold_diamond_max;
        public int auction_100diamond_gold_max;
        public int Transcend_open_level;
        public int Transcendtransfer_open_level;
        public int UnionSkill_Minimum_Level;
        public string UnionSkill_icon = "";

        /// <summary>Number of days of absence after which a returning player gets a reward.</summary>
        public int ReturnDay;

        /// <summary>Price in diamonds for ending a pet's exploration early, for each second that is left.</summary>
        public double Explore_complete_time_reddiamond;
        public int change_guild_name_price;
        public int change_character_name_price;
        public SettingOptimization setting_optimization = new();
        public int character_slot_max_count;

        /// <summary>Price in diamonds for the better rewards of the seven-day quest chain; 0 if they can't be bought.</summary>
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
