using System.Text.Json.Serialization;

namespace Ardo.Realm.Rules;

/// <summary>The values of the game's configuration that the realm checks too.</summary>
public sealed record Limits
{
    [JsonPropertyName("pc_name_length_min")]
    public int NameLengthMin { get; init; } = 4;

    [JsonPropertyName("pc_name_length_max")]
    public int NameLengthMax { get; init; } = 16;

    [JsonPropertyName("character_slot_max_count")]
    public int CharacterSlots { get; init; } = 6;

    /// <summary>Hours between the wish to delete a character and its end.</summary>
    [JsonPropertyName("character_delete_interval")]
    public long DeleteHours { get; init; } = 12;

    [JsonPropertyName("characterlevel_max")]
    public int LevelMax { get; init; } = 99;

    [JsonPropertyName("mini_game_reward_gold_max")]
    public int MiniGameGoldMax { get; init; } = 1000;

    [JsonPropertyName("spirit")]
    public SpiritRules Spirit { get; init; } = new();

    [JsonPropertyName("revive")]
    public RevivalRules Revival { get; init; } = new();
}
