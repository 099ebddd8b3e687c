using System.Text.Json.Serialization;

namespace Ardo.Realm.Commerce;

/// <summary>What the game's configuration says about events.</summary>
public sealed record EventConfig
{
    /// <summary>Of a hundred foes, so many leave what the stall of an event takes for money.</summary>
    [JsonPropertyName("trade_item_percent")]
    public int TradeItemPercent { get; init; }
}
