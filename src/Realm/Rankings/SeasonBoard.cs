using Ardo.Realm.Bots;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Who has gathered the most of something in a season.</summary>
/// <param name="type">Of what.</param>
/// <param name="opens">The level from which on a neighbour does such things.</param>
abstract class SeasonBoard<T>(rank_type_e type, int opens) : IRankBoard where T : SeasonPoints, new()
{
    public rank_type_e Type => type;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    /// <summary>Counts points; gives how many there are now.</summary>
    public static long Count(Character character, Season now, long points)
    {
        T own = character.Get<T>();
        if (own.Number != now.Number)
            (own.Number, own.Points) = (now.Number, 0);
        return own.Points += Math.Max(0, points);
    }

    public long PointsOf(Character character, Season season) => BotCharacters.IsBot(character)
        ? BotRankPoints.PointsOf(character, season, opens, ADay(character))
        : character.Get<T>() is { } own && own.Number == season.Number ? own.Points : 0;

    /// <summary>What half an hour brings a neighbour.</summary>
    protected abstract double ADay(Character neighbour);
}
