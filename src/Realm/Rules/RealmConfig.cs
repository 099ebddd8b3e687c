using System.Text.Json.Serialization;
using Ardo.Wire;

namespace Ardo.Realm.Rules;

/// <summary>
/// The client's configuration, and additional values that only the server needs. The defaults are for tests, which set only the values that they test.
/// </summary>
public sealed record RealmConfig : GameConstants.Config
{
    public RealmConfig()
    {
        (pc_name_length_min, pc_name_length_max) = (4, 16);
        (guild_name_length_min, guild_name_length_max) = (pet_name_length_min, pet_name_length_max) = (2, 12);
        (characterlevel_max, character_slot_max_count, character_delete_interval) = (99, 6, 12);
        (chatting_delay_time, mini_game_reward_gold_max) = (1000, 1000);
        (auction_register_default_size, auction_register_max_size, auction_register_price) = (5, 20, 30);
        (auction_price_threshold_min_percent, auction_price_threshold_max_percent) = (0.5f, 3);
        (auction_100gold_diamond_min, auction_100gold_diamond_max, auction_100diamond_gold_max) = (1, 50, 20_000);
        guildwar.default_elo = 400;
        guild_storage = new() { expansion_max_size = 40, size_per_expansion = 10, cost_per_expansion = 20 };
        field_pvp = new() { radius = 12, ask_distance = 10, match_time = 180, countdown_time = 5 };
        farm.open_diamond = 100;
        making = new() { time_diamond = 0.01f, default_room_count = 2, max_room_count = 6, room_diamond = 100 };
        minigame.hideandseek = new()
        {
            hide_seek_transfer_auto_cooltime = 30_000, hide_seek_transfer_cooltime = 10_000, hide_seek_start_wait_time = 20_000,
            hide_seek_runner_alarm_time = 45_000,
        };
        inventory.max_inventory_pet = int.MaxValue;
        specialization.enhance_material_reset_count_max = 1;
        social.max_friend = 50;
    }

    /// <summary>Balance values for fights between players.</summary>
    [JsonPropertyName("among_players")]
    public Pvp.PvpBalance Fair { get; init; } = new();

    /// <summary>Chance that a vehicle gets double experience from its food, in hundredths of a percent.</summary>
    [JsonPropertyName("vehicle_double_rate")]
    public int MountTreat { get; init; }

    [JsonPropertyName("shop")]
    public Commerce.ShopConfig Shop { get; init; } = new();

    [JsonPropertyName("event")]
    public Commerce.EventConfig Event { get; init; } = new();

    [JsonPropertyName("hottimes")]
    public IReadOnlyList<Commerce.HotTime> HotTimes { get; init; } = [];
}
