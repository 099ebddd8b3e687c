using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Crafts;

/// <summary>The season ranking for crafting. Each crafted item gives as many points as experience.</summary>
sealed class MakingBoard() : SeasonBoard<MakingSeason>(rank_type_e.making, opens: 10)
{
    /// <summary>Returns the points that a bot gains per day, which depend on its level.</summary>
    protected override double BotPointsPerDay(Character neighbour) => neighbour.Level * neighbour.Level / 8.0;
}
