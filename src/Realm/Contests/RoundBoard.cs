using Ardo.Realm.Rankings;
using rank_meta;

namespace Ardo.Realm.Contests;

/// <summary>Who has come furthest in the Round in a season, by his best kind of match.</summary>
internal sealed class RoundBoard : IRankBoard
{
    public rank_type_e Type => rank_type_e.colosseum;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    public long PointsOf(Character character, Season season) => (long)character.Of<RoundBook>().Records.Values
        .Where(record => record.Season == season.Number && record.Matches > 0).Select(record => record.Points).DefaultIfEmpty().Max();
}
