/*
 * Requests the guild base data through GuildManager when Begin runs.
 */
using Ardo.Net;
using Ardo.World;

namespace Ardo.Guilds;

sealed class GuildsArrival : Arrival
{
    public override void Begin(NetworkManager network) => GuildManager.ReqGuildBaseInfos();
}
