using System.Text.Json.Serialization;

namespace Ardo.Realm.Smelting;

/// <summary>What the game's configuration says about patience that is kept for later.</summary>
public sealed record CapsuleRules
{
    /// <summary>The thing in which it is kept.</summary>
    [JsonPropertyName("transcendequip_equip_exp_item_meta_id")]
    public int Item { get; init; }

    /// <summary>How much goes into one; a level that is learned brings a thousand.</summary>
    [JsonPropertyName("transcendequip_equip_exp_item_need_exp")]
    public int Cost { get; init; }
}
