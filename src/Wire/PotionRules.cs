using ardo_define;
using item_meta;

namespace Ardo.Wire;

/// <summary>Where characters can use potions (everywhere except in the colosseum, in guild wars and in duels), and which buff an item gives.</summary>
public static class PotionRules
{
    public static bool AreAllowed(AreaType_e place, TeamId side) => place is not (AreaType_e.Colosseum or AreaType_e.GuildWar) && !side.IsDuel;

    /// <summary>
    /// Returns the ID of the buff that using the item gives; 0 for none. The second value of food is ignored, since that buff is given when a pet or vehicle
    /// eats the food.
    /// </summary>
    public static int BuffOf(item_data row) => row.Extra_type == Extra_Type_e.Buff_meta_id ? row.Extra_value
        : row.Extra_type2 == Extra_Type_e.Buff_meta_id && row.Item_type != ItemType_e.EtcFood ? row.Extra_value2 : 0;
}
