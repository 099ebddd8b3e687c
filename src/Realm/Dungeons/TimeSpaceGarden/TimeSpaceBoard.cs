using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Who has gathered the most points behind the garden's doors in a season.</summary>
sealed class TimeSpaceBoard() : SeasonBoard<TimeSpaceSeason>(rank_type_e.wyrmhold, opens: 24)
{
    protected override double ADay(Character neighbour) => 110;
}
