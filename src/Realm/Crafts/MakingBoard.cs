using Ardo.Realm.Rankings;
using Ardo.Realm.Social;
using rank_meta;

namespace Ardo.Realm.Crafts;

/// <summary>Who has made the most in a season: a piece counts as much as it teaches.</summary>
internal sealed class MakingBoard : IRankBoard
{
    // From this level on a neighbour has a bench of his own.
    private const int Opens = 10;

    public rank_type_e Type => rank_type_e.making;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    /// <summary>What the people of the coast make grows with what they know.</summary>
    public long PointsOf(Character character, Season season) => Neighbours.Is(character) ? HalfHours.PointsOf(character, season, Opens, character.Level * character.Level / 8.0) : character.Of<MakingSeason>() is { } made && made.Number == season.Number ? made.Points : 0;

    /// <summary>Counts a finished piece.</summary>
    public static void Count(Character character, Season now, int points)
    {
        MakingSeason made = character.Of<MakingSeason>();
        if (made.Number != now.Number)
            (made.Number, made.Points) = (now.Number, 0);
        made.Points += Math.Max(0, points);
    }
}
