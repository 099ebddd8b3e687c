using Ardo.Realm.Rankings;
using Ardo.Realm.Social;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Who has gathered the most points behind the garden's doors in a season.</summary>
internal sealed class GardenBoard : IRankBoard
{
    // Who goes there, and what a run brings.
    private const int Opens = 24, ADay = 110;

    public rank_type_e Type => rank_type_e.wyrmhold;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    public long PointsOf(Character character, Season season) => Neighbours.Is(character) ? HalfHours.PointsOf(character, season, Opens, ADay) : character.Of<GardenSeason>() is { } own && own.Number == season.Number ? own.Points : 0;

    /// <summary>Counts the points of a run; gives how many there are now.</summary>
    public static long Count(Character character, Season now, long points)
    {
        GardenSeason own = character.Of<GardenSeason>();
        if (own.Number != now.Number)
            (own.Number, own.Points) = (now.Number, 0);
        return own.Points += Math.Max(0, points);
    }
}
