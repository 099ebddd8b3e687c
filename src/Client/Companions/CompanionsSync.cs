/*
 * Requests the pet exploration list from the server when synchronisation begins.
 */
using Ardo.Net;
using Ardo.World;

namespace Ardo.Companions;

sealed class CompanionsSync : FeatureSync
{
    public override void Begin(NetworkManager network) => network.cq_pet_explore_list();
}
