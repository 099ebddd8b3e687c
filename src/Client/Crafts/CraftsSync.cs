/*
 * Requests three making lists, the bookmarks, the recipes and the collection book one after
 * another when Begin is called, without awaiting an answer in between.
 */
using Ardo.Net;
using Ardo.World;
using ardo_msg_inventory;

namespace Ardo.Crafts;

sealed class CraftsSync : FeatureSync
{
    public override void Begin(NetworkManager network)
    {
        network.cq_making_list(making_type_e.making);
        network.cq_making_list(making_type_e.farm);
        network.cq_making_list(making_type_e.seafish);
        network.cq_making_bookmarklist();
        network.cq_making_recipe();
        network.cq_collectionbook_list();
    }
}
