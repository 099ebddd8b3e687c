using Ardo.Realm.Accounts;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Who has learned the most.</summary>
internal sealed class LevelBoard : IRankBoard
{
    public rank_type_e Type => rank_type_e.level;

    public rank_second_type_e SecondType => rank_second_type_e.JOB_ALL;

    public IEnumerable<long> Members(AccountStore accounts) => accounts.HoldersOf<Character>();

    public long PointsOf(Character character, Season season) => character.Level;

    /// <summary>Of the same level, who is further on the way to the next one stands first.</summary>
    public long FinePointsOf(Character character) => character.Exp;
}
