/*
 * Begin hands over to GuildManager, which requests the guild base data.
 */
using Ardo.Net;
using Ardo.World;

namespace Ardo.Guilds;

sealed class GuildsSync : FeatureSync
{
    public override void Begin(NetworkManager network) => GuildManager.ReqGuildBaseInfos();
}
