using Ardo.Wire;
using dungeon_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>How many times a day a player can reset the used entries of a dungeon type, and the price of a reset.</summary>
static class DungeonResets
{
    public static (int Most, Price Price) Of(this GameConstants.initialization rules, DungeonType_e type) => type switch
    {
        DungeonType_e.Abyss => (rules.Abyss_initialization_num, Price.Diamond(rules.Abyss_initialization_price)),
        DungeonType_e.SpecialDungeon => (rules.SpecialDungeon_initialization_num, Price.Diamond(rules.SpecialDungeon_initialization_price)),
        DungeonType_e.DarkLair => (rules.darklair_initialization_num, new(money_meta.money_type_e.darklair_ticket, rules.darklair_initialization_price)),
        _ => default,
    };
}
