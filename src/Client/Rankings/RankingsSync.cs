/*
 * Requests the player's own ranks from the server when syncing begins.
 */
using Ardo.Net;
using Ardo.World;

namespace Ardo.Rankings;

sealed class RankingsSync : FeatureSync
{
    public override void Begin(NetworkManager network) => network.cq_myrank_infos();
}
