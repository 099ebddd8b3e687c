using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Who is the strongest.</summary>
sealed class PowerBoard(GameServer server) : PermanentBoard(server)
{
    public override rank_type_e Type => rank_type_e.power;

    public override long PointsOf(Character character, Season season) => Stats.Power(character, Server.Data);
}
