using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>The season ranking for points from garden dungeons.</summary>
sealed class TimeSpaceBoard() : SeasonBoard<TimeSpaceSeason>(rank_type_e.wyrmhold, opens: 24)
{
    protected override double BotPointsPerDay(Character neighbour) => 110;
}
