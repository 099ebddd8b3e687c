/*
 * Requests the collections and the costume list when a sync begins.
 */
using Ardo.Net;
using Ardo.World;

namespace Ardo.Costumes;

sealed class CostumesSync : FeatureSync
{
    public override void Begin(NetworkManager network)
    {
        network.cq_collection_list();
        network.cq_costume_list();
    }
}
