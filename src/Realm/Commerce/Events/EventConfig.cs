using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>The section of the game's configuration for events.</summary>
public sealed record EventConfig
{
    /// <summary>Chance in percent that a monster drops the currency item of the event shop.</summary>
    [JsonPropertyName("trade_item_percent")]
    public int TradeItemPercent { get; init; }
}
