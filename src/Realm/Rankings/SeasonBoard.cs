using Ardo.Realm.Bots;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Ranks characters by the points that they have collected in a season. Bots need at least the level <paramref name="opens"/> to take part.</summary>
abstract class SeasonBoard<T>(rank_type_e type, int opens) : IRankBoard where T : SeasonPoints, new()
{
    public rank_type_e Type => type;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    /// <summary>Adds points in the current season. Returns the new total.</summary>
    public static long Count(Character character, Season now, long points) => character.Get<T>()[now.Number] += Math.Max(0, points);

    public long PointsOf(Character character, Season season) => BotCharacters.IsBot(character)
        ? BotRankPoints.PointsOf(character, season, opens, BotPointsPerDay(character))
        : character.Get<T>()[season.Number];

    /// <summary>Returns how many points a bot earns a day.</summary>
    protected abstract double BotPointsPerDay(Character neighbour);
}
