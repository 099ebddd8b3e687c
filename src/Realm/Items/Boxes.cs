using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Opens boxes: each draws for itself what lies in it, by the chances of the tables that the game shows.</summary>
public sealed class Boxes(GameServer server) : IFeature
{
    const int MostAtOnce = 10;

    public void Register(Handlers handlers) => handlers.On<cq_randombox_item_open>(Open);

    void Open(Player player, cq_randombox_item_open request)
    {
        Character character = player.Session!.Character!;
        Item? box = character.Items.Find(request.Item_db_id);
        item_data? row = box is null ? null : server.Data.Find<item_data>(box.MetaId);
        ResultCode_e? problem =
            player.Avatar is null || row is not { Item_type: ItemType_e.RandomBox, Extra_type: Extra_Type_e.Reward_meta_id }
                ? ResultCode_e.ITEM_USE_INFO_NOT_FOUND
            : request.Open_count is < 1 or > MostAtOnce || request.Open_count > box!.Count ? ResultCode_e.ITEM_USE
            : row.Use_limit_level > character.Level ? ResultCode_e.ITEM_USE_LIMIT_LEVEL
            : !server.Goods.HasRoomForReward(character, row.Extra_value, freed: request.Open_count == box.Count ? 1 : 0)
                ? ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY
            : null;
        if (player.Refuse<sa_randombox_item_open>(problem))
            return;
        Prize prize = Prize.Roll(character, server.Data, Enumerable.Repeat(row!.Extra_value, request.Open_count));

        // The game counts the boxes down by itself when it hears this, so their new number comes after it.
        player.Send(new sa_randombox_item_open
        {
            Item_db_id = box!.Id,
            Open_count = request.Open_count,
            Asset_rewards = prize.AssetInfos,
            Reward_items = prize.ItemInfos,
        });
        server.Goods.Take(character, box, request.Open_count);
        server.Get<RareFinds>().From(GetItemPlace_e.GetItemPlace_Randombox, row.Meta_id,
            () => prize.Give(player.Avatar!, server, GetItemPlace_e.GetItemPlace_Randombox));
    }
}
