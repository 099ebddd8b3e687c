using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Ranks characters by the amount that they have donated in a season.</summary>
sealed class DonationBoard : IRankBoard
{
    public rank_type_e Type => rank_type_e.donation;

    public rank_second_type_e SecondType => rank_second_type_e.RANK_POINT;

    public bool IsSeasonal => true;

    public bool IsPaidDaily => true;

    public long PointsOf(Character character, Season season) => character.Get<DonationSeason>()[season.Number];
}
