/*
 * Computes combat power anew at each call, while the order of the ranking follows the last
 * snapshots.
 */
using rank_meta;

namespace Ardo.Realm.Rankings;

/// <summary>Ranks characters by combat power.</summary>
sealed class PowerBoard(GameServer server) : PermanentBoard(server)
{
    public override rank_type_e Type => rank_type_e.power;

    public override long PointsOf(Character character, Season season) => Stats.Power(character, Server.Data);
}
