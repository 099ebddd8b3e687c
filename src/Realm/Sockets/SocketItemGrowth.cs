using Ardo.Wire;
using ardo_msg_inventory;
using item_meta;
using itemgrowth_meta;

namespace Ardo.Realm.Sockets;

/// <summary>
/// Raises socket items. Items that the player uses up give a socket item experience. When its experience is full, it can evolve, and a fully grown socket item
/// can be turned into another type.
/// </summary>
public sealed class SocketItemGrowth(GameServer server) : IFeature
{
    const int MaxMaterials = 10;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_item_growth_add_exp>(Feed);
        handlers.On<cq_item_growth>(Evolve);
        handlers.On<cq_item_fabricating>(Fabricate);
    }

    void Feed(Player player, cq_item_growth_add_exp request)
    {
        Character character = player.Session!.Character!;
        Item? jewel = Find(character, request.Item_db_id);
        List<Material_Item_Info> wishes = request.Materials ?? [];
        // The client names each used item, so a stack can occur several times.
        List<(Item? Thing, long Count)> materials = [.. wishes.GroupBy(wish => wish.Itemdbid)
            .Select(stack => (character.Items.Find(stack.Key), stack.Sum(wish => (long)wish.ItemCount)))];
        if (jewel is null || GrowthOf(jewel) is not { Complete_item_meta_id: not 0 } step || (step.Need_material_item_meta_id != 0 && jewel.Exp >= step.Max_exp)
            || materials.Count is 0 or > MaxMaterials || wishes.Exists(wish => wish.ItemCount < 1)
            || !materials.TrueForAll(part => part.Count <= part.Thing?.Count && Feeds(part.Thing, jewel)))
        {
            player.Refuse<sa_item_growth_add_exp>(ResultCode_e.ITEM_USE);
            return;
        }
        (int kind, int exp, int price, _) = SocketItemGains.Grow(jewel.MetaId, jewel.Exp,
            materials.Sum(part => (GrowthOf(part.Thing!)?.Acc_exp ?? 0) * part.Count), GrowthOf);
        if (!server.Wallet.Pay(character, Price.Gold(price)))
        {
            player.Refuse<sa_item_growth_add_exp>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        foreach ((Item? thing, long count) in materials)
            server.Inventory.Take(character, thing!, (int)count);
        (jewel.MetaId, jewel.Exp) = (kind, exp);
        // The message needn't list the used materials, since the client learns about them from the inventory messages.
        player.Send(new sa_item_growth_add_exp { Item_db_id = jewel.Id, Item_meta_id = kind, Item_exp = exp, Materials = [] });
        Finish(player, jewel);
    }

    void Evolve(Player player, cq_item_growth request)
    {
        Character character = player.Session!.Character!;
        if (Find(character, request.Item_db_id) is not { } jewel
            || GrowthOf(jewel) is not { Need_material_item_meta_id: not 0, Complete_item_meta_id: not 0 } step || jewel.Exp < step.Max_exp)
            player.Refuse<sa_item_growth>(ResultCode_e.ITEM_USE);
        else if (Become(character, jewel, step) is not { } stack)
            player.Refuse<sa_item_growth>(ResultCode_e.NOT_ENOUGH_MONEY);
        else
        {
            player.Send(new sa_item_growth
            {
                Item_db_id = jewel.Id, New_item_meta_id = jewel.MetaId, Material_item_db_id = stack.Id, Remain_material_item_count = Left(character, stack),
            });
            Finish(player, jewel);
        }
    }

    void Fabricate(Player player, cq_item_fabricating request)
    {
        Character character = player.Session!.Character!;
        if (Find(character, request.Item_db_id) is not { } jewel
            || server.Data.Find<itemgrowth_data>(RowOf(jewel)!.Itemgrowth_meta_fabricating_id) is not { Complete_item_meta_id: not 0 } step || !IsGrown(jewel))
            player.Refuse<sa_item_fabricating>(ResultCode_e.ITEM_USE);
        else if (Become(character, jewel, step) is not { } stack)
            player.Refuse<sa_item_fabricating>(ResultCode_e.NOT_ENOUGH_MONEY);
        else
        {
            player.Send(new sa_item_fabricating
            {
                Item_db_id = jewel.Id, New_item_meta_id = jewel.MetaId, Material_item_db_id = stack.Id, Remain_material_item_count = Left(character, stack),
            });
            Finish(player, jewel);
        }
    }

    /// <summary>Pays for a change into the next type and performs it. Returns a stack of the material; null if the character can't pay.</summary>
    Item? Become(Character character, Item jewel, itemgrowth_data step)
    {
        Item? stack = character.Items.Find(item => item.MetaId == step.Need_material_item_meta_id);
        if (stack is null || !server.Wallet.Pay(character, Price.Gold(step.Need_gold), Price.Of(stack.MetaId, step.Need_material_item_count)))
            return null;
        (jewel.MetaId, jewel.Exp) = (step.Complete_item_meta_id, 0);
        // A socket item that doesn't fit its equipment any more is taken out.
        if (character.Items.Find(jewel.LinkId) is { } gear && !server.Get<SocketItemFitting>().Fits(jewel, gear))
        {
            (gear.LinkId, jewel.LinkId) = (0, 0);
            server.Inventory.Update(character, gear, jewel);
        }
        return stack;
    }

    void Finish(Player player, Item jewel)
    {
        if (player.Avatar is not { } avatar)
            return;
        Stats.Update(avatar, server.Data);
        server.ReportDeed(avatar, QuestCategory_e.EnchantDragonJewel, jewel.MetaId, 1);
    }

    /// <summary>
    /// Whether an item can be used up for a socket item. This is possible with growth stones and other socket items of the same group that aren't in use.
    /// </summary>
    bool Feeds(Item material, Item jewel) =>
        material != jewel && !material.IsLocked && material.LinkId == 0
        && RowOf(material) is { Item_type: ItemType_e.SocketItem or ItemType_e.Dragonjewel_growstone } row
        && row.EquipgroupType == RowOf(jewel)!.EquipgroupType;

    /// <summary>Whether the socket item can't get any more experience, because it is full or the item doesn't grow any further.</summary>
    bool IsGrown(Item jewel) =>
        GrowthOf(jewel) is not { Complete_item_meta_id: not 0 } step || (step.Need_material_item_meta_id != 0 && jewel.Exp >= step.Max_exp);

    Item? Find(Character character, long id) => character.Items.Find(id) is { } jewel && RowOf(jewel)?.Item_type == ItemType_e.SocketItem ? jewel : null;

    item_data? RowOf(Item item) => server.Data.Find<item_data>(item.MetaId);

    itemgrowth_data? GrowthOf(Item item) => GrowthOf(item.MetaId);

    itemgrowth_data? GrowthOf(int kind) => server.Data.Find<itemgrowth_data>(server.Data.Find<item_data>(kind)?.Itemgrowth_meta_id ?? 0);

    static int Left(Character character, Item stack) => character.Items.Find(stack.Id)?.Count ?? 0;
}
