using System.Text.Json.Serialization;
using money_meta;

namespace Ardo.Realm.Costumes;

/// <summary>The goods that stand for a missing ticket, and what it gives to have many different clothes.</summary>
public sealed record CostumeRules
{
    [JsonPropertyName("costumegacha_ticket_storeproduct_ID")]
    public int Clothes { get; init; }

    [JsonPropertyName("costumegacha_ticket_Wing_storeproduct_ID")]
    public int Wings { get; init; }

    [JsonPropertyName("costumegacha_ticket_Chair_storeproduct_ID")]
    public int Chairs { get; init; }

    [JsonPropertyName("buff")]
    public List<Step> Steps { get; init; } = [];

    public int TicketOf(money_type_e type) => type switch { money_type_e.golden_ticket => Clothes, money_type_e.wing_ticket => Wings, _ => Chairs };

    /// <summary>From how many clothes on there is one more lasting effect.</summary>
    public sealed record Step
    {
        [JsonPropertyName("count")]
        public int Count { get; init; }

        [JsonPropertyName("buff_meta_id")]
        public int Buff { get; init; }
    }
}
