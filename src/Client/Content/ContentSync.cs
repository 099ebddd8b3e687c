/*
 * Requests the dungeon and PK zone data from the server, and the dark lair rewards only if that
 * content is open.
 */
using Ardo.Menus;
using Ardo.Net;
using Ardo.World;
using ardo_define;

namespace Ardo.Content;

sealed class ContentSync : FeatureSync
{
    public override void Renew(NetworkManager network)
    {
        network.cq_dungeon_select_info(AreaType_e.Dungeon);
        network.cq_pkzone_info();
        if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Dungeon_DarkLair)) network.cq_darklair_reward_infos();
    }
}
