/*
 * Runs on what Game provides and adds one choice: neighbours in it think with a Fighter.
 */
using Ardo.Realm.Mates;
using zone_meta;

namespace Ardo.Realm.Games;

/// <summary>The race on mounts.</summary>
internal sealed class Race(GameServer server, zone_data zone, IReadOnlyList<Character> people, IReadOnlyList<Character> neighbours) : Game(server, zone, people, neighbours)
{
    protected override IMind MindOf(Entrant neighbour) => new Fighter(Server);
}
