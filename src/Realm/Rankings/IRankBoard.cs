using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>
/// One thing by which people are ranked. Whatever implements this is found by itself, and made with the server if its constructor asks for it.
/// </summary>
interface IRankBoard
{
    rank_type_e Type { get; }

    /// <summary>A board for all classes is also one for each of them.</summary>
    rank_second_type_e SecondType { get; }

    /// <summary>Whether everybody starts from nothing in each season.</summary>
    bool IsSeasonal { get; }

    /// <summary>Whether it pays each day and each week, instead of each week and each season.</summary>
    bool IsPaidDaily => false;

    /// <summary>0 for who has done nothing in that season.</summary>
    long PointsOf(Character character, Season season);

    /// <summary>Whether what decides between equals is how often somebody has been there, which is a list of its own.</summary>
    bool CountsRuns => false;

    /// <summary>Decides between equals.</summary>
    long FinePointsOf(Character character) => 0;
}
