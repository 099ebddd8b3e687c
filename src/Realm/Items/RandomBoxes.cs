using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Opens random boxes. The content of each box is rolled separately, with the chances from the tables, which the client shows to the player.</summary>
public sealed class RandomBoxes(GameServer server) : IFeature
{
    const int MostAtOnce = 10;

    public void Register(RequestHandlers handlers) => handlers.On<cq_randombox_item_open>(Open);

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
            : !server.Inventory.HasRoomForReward(character, row.Extra_value, freed: request.Open_count == box.Count ? 1 : 0)
                ? ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY
            : null;
        if (player.Refuse<sa_randombox_item_open>(problem))
            return;
        RolledReward rolledReward = RolledReward.Roll(character, server, Enumerable.Repeat(row!.Extra_value, request.Open_count));

        // On this message the client reduces the number of boxes itself, so the server has to send the new number afterwards.
        player.Send(new sa_randombox_item_open
        {
            Item_db_id = box!.Id,
            Open_count = request.Open_count,
            Asset_rewards = rolledReward.AssetInfos,
            Reward_items = rolledReward.ItemInfos,
        });
        server.Inventory.Take(character, box, request.Open_count);
        server.Get<RareItemNotices>().From(GetItemPlace_e.GetItemPlace_Randombox, row.Meta_id,
            () => rolledReward.Give(player.Avatar!, server, GetItemPlace_e.GetItemPlace_Randombox));
    }
}
