using System.Text.Json.Serialization;
using Ardo.Realm.Crafts;
using Ardo.Realm.Skills;

namespace Ardo.Realm.Rules;

/// <summary>The values of the game's configuration that the realm checks too.</summary>
public sealed record Limits
{
    [JsonPropertyName("pc_name_length_min")]
    public int NameLengthMin { get; init; } = 4;

    [JsonPropertyName("pc_name_length_max")]
    public int NameLengthMax { get; init; } = 16;

    [JsonPropertyName("guild_name_length_min")]
    public int GuildNameMin { get; init; } = 2;

    [JsonPropertyName("guild_name_length_max")]
    public int GuildNameMax { get; init; } = 12;

    [JsonPropertyName("change_guild_name_price")]
    public int GuildNamePrice { get; init; }

    [JsonPropertyName("guildwar")]
    public Guilds.WarRules War { get; init; } = new();

    [JsonPropertyName("guild_storage")]
    public Guilds.GuildStorageRules GuildStorage { get; init; } = new();

    /// <summary>What new goods on the guild's shelves cost at once, in diamonds; each time of a week as much more.</summary>
    [JsonPropertyName("store_guild_reset_diamond")]
    public int GuildShelfPrice { get; init; }

    [JsonPropertyName("initialization")]
    public Dungeons.DungeonResets DungeonResets { get; init; } = new();

    /// <summary>Fights between players.</summary>
    [JsonPropertyName("among_players")]
    public Contests.FairRules Fair { get; init; } = new();

    [JsonPropertyName("minigame")]
    public Games.GameRules Games { get; init; } = new();

    [JsonPropertyName("field_pvp")]
    public Contests.DuelRules Duel { get; init; } = new();

    [JsonPropertyName("character_slot_max_count")]
    public int CharacterSlots { get; init; } = 6;

    /// <summary>The product of the shop that opens one of the last places.</summary>
    [JsonPropertyName("character_slot_storeproduct_meta_id")]
    public int CharacterSlotProduct { get; init; }

    /// <summary>Hours between the wish to delete a character and its end.</summary>
    [JsonPropertyName("character_delete_interval")]
    public long DeleteHours { get; init; } = 12;

    [JsonPropertyName("characterlevel_max")]
    public int LevelMax { get; init; } = 99;

    /// <summary>How often a mount learns twice as much from its food, in hundredths of a percent.</summary>
    [JsonPropertyName("vehicle_double_rate")]
    public int MountTreat { get; init; }

    /// <summary>The row of what a party gives its people.</summary>
    [JsonPropertyName("party_buff")]
    public int PartyBuff { get; init; }

    /// <summary>Milliseconds between two lines that somebody says to everybody.</summary>
    [JsonPropertyName("chatting_delay_time")]
    public int ChatPause { get; init; } = 1000;

    [JsonPropertyName("hotspot")]
    public World.BathRules Bath { get; init; } = new();

    [JsonPropertyName("bath")]
    public World.BathRules Pool { get; init; } = new();

    [JsonPropertyName("mini_game_reward_gold_max")]
    public int MiniGameGoldMax { get; init; } = 1000;

    /// <summary>The row of the rewards for many titles.</summary>
    [JsonPropertyName("titlereward_meta")]
    public int TitleRewards { get; init; }

    [JsonPropertyName("change_character_name_price")]
    public int NamePrice { get; init; }

    /// <summary>The hour at which a day of the game begins.</summary>
    [JsonPropertyName("reset_hour")]
    public int ResetHour { get; init; }

    /// <summary>What it costs in diamonds to draw the daily quests anew, the first, the second and the third time of a day.</summary>
    [JsonPropertyName("quest_daily_random_renewal_1st")]
    public int FirstRedraw { get; init; }

    [JsonPropertyName("quest_daily_random_renewal_2st")]
    public int SecondRedraw { get; init; }

    [JsonPropertyName("quest_daily_random_renewal_3st")]
    public int ThirdRedraw { get; init; }

    /// <summary>What opens the greater rewards of a cycle of evenings, in diamonds; 0 while they can't be opened.</summary>
    [JsonPropertyName("maribelquest_quality_price")]
    public int PremiumPrice { get; init; }

    /// <summary>What it costs in diamonds to forget all skills, and to have a second and a third set of them ready.</summary>
    [JsonPropertyName("skill_reset_diamond")]
    public int ForgetPrice { get; init; }

    [JsonPropertyName("Skill_preset_price_2")]
    public int SecondDeckPrice { get; init; }

    [JsonPropertyName("Skill_preset_price_3")]
    public int ThirdDeckPrice { get; init; }

    /// <summary>From which level each slot of a set takes a skill.</summary>
    [JsonPropertyName("slotOpenLevel_Skill")]
    public SkillSlotLevels Slots { get; init; } = new();

    /// <summary>After how many points in one kind of skill there are thanks.</summary>
    [JsonPropertyName("skill_add_ability")]
    public LoyaltySteps Loyalty { get; init; } = new();

    [JsonPropertyName("spirit")]
    public SpiritRules Spirit { get; init; } = new();

    [JsonPropertyName("inventory")]
    public Items.BagRules Bag { get; init; } = new();

    [JsonPropertyName("revive")]
    public RevivalRules Revival { get; init; } = new();

    [JsonPropertyName("making")]
    public MakingRules Making { get; init; } = new();

    /// <summary>What holds a value of a jewel while the others are polished, and how many of it each value takes.</summary>
    [JsonPropertyName("grind_lock_item_meta_id")]
    public int PolishLock { get; init; }

    [JsonPropertyName("grind_lock_item_need_count")]
    public int PolishLockCount { get; init; }

    [JsonPropertyName("plate")]
    public Plates.PlateRules Plate { get; init; } = new();

    [JsonPropertyName("costume")]
    public Costumes.CostumeRules Costume { get; init; } = new();

    [JsonPropertyName("farm")]
    public FarmRules Farm { get; init; } = new();

    [JsonPropertyName("fishing")]
    public Fishing.FishingRules Fishing { get; init; } = new();

    [JsonPropertyName("pet")]
    public Companions.PetRules Pet { get; init; } = new();

    [JsonPropertyName("pet_name_length_min")]
    public int PetNameMin { get; init; } = 2;

    [JsonPropertyName("pet_name_length_max")]
    public int PetNameMax { get; init; } = 12;

    /// <summary>What it costs to call a pet back from its journey, in diamonds for each second that is left.</summary>
    [JsonPropertyName("Explore_complete_time_reddiamond")]
    public double JourneyPrice { get; init; }

    [JsonPropertyName("shop")]
    public Commerce.ShopRules Shop { get; init; } = new();

    [JsonPropertyName("transcend")]
    public Smelting.CapsuleRules Capsule { get; init; } = new();

    [JsonPropertyName("event")]
    public Commerce.EventRules Event { get; init; } = new();

    /// <summary>After how many days somebody is thanked for coming back.</summary>
    [JsonPropertyName("ReturnDay")]
    public int ReturnDays { get; init; }

    [JsonPropertyName("hottimes")]
    public IReadOnlyList<Commerce.HotTime> HotTimes { get; init; } = [];

    /// <summary>How many offers a character may have in the auction house at first and at most, of each sort, and what one more costs in diamonds.</summary>
    [JsonPropertyName("auction_register_default_size")]
    public int AuctionPlaces { get; init; } = 5;

    [JsonPropertyName("auction_register_max_size")]
    public int AuctionPlacesMost { get; init; } = 20;

    [JsonPropertyName("auction_register_price")]
    public int AuctionPlacePrice { get; init; } = 30;

    /// <summary>The lowest and the highest price of a thing there, as a share of what it usually goes for.</summary>
    [JsonPropertyName("auction_price_threshold_min_percent")]
    public double AuctionLowest { get; init; } = 0.5;

    [JsonPropertyName("auction_price_threshold_max_percent")]
    public double AuctionHighest { get; init; } = 3;

    /// <summary>The most trade diamonds that somebody may ask for 100 gold, and the other way round.</summary>
    [JsonPropertyName("auction_100gold_diamond_max")]
    public int AuctionGoldPrice { get; init; } = 50;

    /// <summary>The least that they cost.</summary>
    [JsonPropertyName("auction_100gold_diamond_min")]
    public int AuctionGoldLeast { get; init; } = 1;

    [JsonPropertyName("auction_100diamond_gold_max")]
    public int AuctionDiamondPrice { get; init; } = 20_000;

    [JsonPropertyName("social")]
    public Social.SocialRules Social { get; init; } = new();

    [JsonPropertyName("specialization")]
    public Progression.SpecializationRules Specialization { get; init; } = new();

    [JsonPropertyName("FixedCharge")]
    public Commerce.PassRules Pass { get; init; } = new();
}
