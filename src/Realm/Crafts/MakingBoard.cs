using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Crafts;

/// <summary>Who has made the most in a season: a piece counts as much as it teaches.</summary>
sealed class MakingBoard() : SeasonBoard<MakingSeason>(rank_type_e.making, opens: 10)
{
    /// <summary>What the people of the coast make grows with what they know.</summary>
    protected override double ADay(Character neighbour) => neighbour.Level * neighbour.Level / 8.0;
}
