using Ardo.Realm.Accounts;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>One thing by which people are ranked. Whatever implements this is found by itself, and made without arguments.</summary>
internal interface IRankBoard
{
    rank_type_e Type { get; }

    rank_second_type_e SecondType { get; }

    /// <summary>The numbers of all characters who may have points.</summary>
    IEnumerable<long> Members(AccountStore accounts);

    /// <summary>0 for who has done nothing in that season.</summary>
    long PointsOf(Character character, Season season);
}
