using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Who is the strongest.</summary>
internal sealed class PowerBoard(GameServer server) : IRankBoard
{
    public rank_type_e Type => rank_type_e.power;

    public rank_second_type_e SecondType => rank_second_type_e.JOB_ALL;

    public IEnumerable<long> Members(AccountStore accounts) => accounts.HoldersOf<Character>();

    public long PointsOf(Character character, Season season) => Stats.Power(character, server.Data);
}
