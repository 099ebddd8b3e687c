using Ardo.Realm.Social;
using ardo_msg_inventory;
using item_meta;
using reward_meta;

namespace Ardo.Realm.Items;

/// <summary>Opens boxes: each draws for itself what lies in it, by the chances of the tables that the game shows.</summary>
public sealed class Boxes(GameServer server) : IFeature
{
    private const int MostAtOnce = 10;

    public void Register(Handlers handlers) => handlers.On<cq_randombox_item_open>(Open);

    private void Open(Player player, cq_randombox_item_open request)
    {
        Character character = player.Session!.Character!;
        Item? box = character.Items.Find(request.Item_db_id);
        item_data? row = box is null ? null : server.Data.Find<item_data>(box.MetaId);
        ResultCode_e? problem =
            player.Avatar is null || row is not { Item_type: ItemType_e.RandomBox, Extra_type: Extra_Type_e.Reward_meta_id } ? ResultCode_e.ITEM_USE_INFO_NOT_FOUND
            : request.Open_count is < 1 or > MostAtOnce || request.Open_count > box!.Count ? ResultCode_e.ITEM_USE
            : row.Use_limit_level > character.Level ? ResultCode_e.ITEM_USE_LIMIT_LEVEL
            : !server.Goods.HasRoom(character) ? ResultCode_e.ITEM_USE_RANDOMBOX_FULL_INVENTORY
            : null;
        if (player.Refuse<sa_randombox_item_open>(problem))
            return;
        List<reward_type_value> prizes = [];
        for (int i = 0; i < request.Open_count; i++)
            prizes.AddRange(Drops.Roll(row!.Extra_value, character, server.Data, Random.Shared));
        List<LetterReward> assets = [.. prizes.Where(prize => prize.Type != RewardType_e.item_meta_id).GroupBy(prize => prize.Type).Select(kind => new LetterReward(kind.Key, kind.Sum(prize => prize.Value)))];
        List<(int Item, int Count)> things = [.. prizes.Where(prize => prize.Type == RewardType_e.item_meta_id).GroupBy(prize => prize.Value).Select(kind => (kind.Key, kind.Sum(prize => Math.Max(1, prize.Count))))];

        // The game counts the boxes down by itself when it hears this, so their new number comes after it.
        player.Send(new sa_randombox_item_open
        {
            Item_db_id = box!.Id,
            Open_count = request.Open_count,
            Asset_rewards = [.. assets.Select(asset => new RewardInfo { Reward_type = asset.Type, Value = asset.Value })],
            Reward_items = [.. things.Select(thing => new ItemInfo { Item_meta_id = thing.Item, Item_count = thing.Count })],
        });
        server.Goods.Take(character, box, request.Open_count);
        Rewards.Give(player.Avatar!, assets, server);
        foreach ((int item, int count) in things)
            server.Goods.Give(character, item, count, ardo_msg_define.GetItemPlace_e.GetItemPlace_Randombox);
    }
}
