using System.Text.Json.Serialization;
using dungeon_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>How often a day one may begin anew, and for how much.</summary>
public sealed record DungeonResets
{
    [JsonPropertyName("Abyss_initialization_num")]
    public int Abyss { get; init; }

    [JsonPropertyName("Abyss_initialization_price")]
    public int AbyssPrice { get; init; }

    [JsonPropertyName("SpecialDungeon_initialization_num")]
    public int Special { get; init; }

    [JsonPropertyName("SpecialDungeon_initialization_price")]
    public int SpecialPrice { get; init; }

    [JsonPropertyName("darklair_initialization_num")]
    public int DarkLair { get; init; }

    [JsonPropertyName("darklair_initialization_price")]
    public int DarkLairPrice { get; init; }

    internal (int Most, Price Price) Of(DungeonType_e type) => type switch
    {
        DungeonType_e.Abyss => (Abyss, Price.Diamond(AbyssPrice)),
        DungeonType_e.SpecialDungeon => (Special, Price.Diamond(SpecialPrice)),
        DungeonType_e.DarkLair => (DarkLair, new(money_meta.money_type_e.darklair_ticket, DarkLairPrice)),
        _ => default,
    };
}
