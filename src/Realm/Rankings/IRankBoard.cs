using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>A ranking of characters. Implementations are found by reflection. Their constructors may take the server.</summary>
interface IRankBoard
{
    rank_type_e Type { get; }

    /// <summary>Second part of the ranking's key. The value JOB_ALL means that the ranking also has a list for each class.</summary>
    rank_second_type_e SecondType { get; }

    /// <summary>Whether all points start at 0 in each season.</summary>
    bool IsSeasonal { get; }

    /// <summary>Whether rewards are paid every day and every week, instead of every week and every season.</summary>
    bool IsPaidDaily => false;

    /// <summary>Returns the character's points; 0 if it has earned none in that season.</summary>
    long PointsOf(Character character, Season season);

    /// <summary>Whether characters with equal points are ordered by their number of runs. The number of runs then also has a ranking of its own.</summary>
    bool CountsRuns => false;

    /// <summary>Returns the value by which characters with equal points are ordered.</summary>
    long FinePointsOf(Character character) => 0;
}
