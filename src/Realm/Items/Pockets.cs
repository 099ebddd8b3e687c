/*
 * Widens a character's bag in paid steps, and switches the lock of single items. Widen takes its
 * limits from BagRules, charges the purse and only then raises BagSize. Lock stores the flag on
 * the item and hands the item to server.Goods before it answers.
 */
using Ardo.Wire;
using ardo_msg_inventory;

namespace Ardo.Realm.Items;

/// <summary>Sells places in the bag, and locks what nobody shall sell by mistake.</summary>
public sealed class Pockets(GameServer server) : IFeature
{
    public void Register(Handlers handlers)
    {
        handlers.On<cq_inventory_expansion>(Widen);
        handlers.On<cq_item_lock>(Lock);
    }

    private void Widen(Player player, cq_inventory_expansion request)
    {
        Character character = player.Session!.Character!;
        BagRules rules = server.Data.Limits.Bag;
        int steps = request.Expansion_count;
        // The first case that applies wins. Payment is tried last, since a refusal after it would
        // have to return the diamonds. The cast to long keeps a large price from overflowing int.
        ResultCode_e? problem =
            request.Type != inventory_expansion_type_e.item || steps < 1 || rules.Step < 1 ? ResultCode_e.INVENTORY_EXPANSION
            : steps > (rules.Largest - character.BagSize) / rules.Step ? ResultCode_e.INVENTORY_EXPANSION_MAX_LIMIT
            : !server.Purse.Pay(character, Price.Diamond((long)steps * rules.Cost)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_inventory_expansion>(problem))
            return;
        // This can't pass Largest, because the check has limited steps to those that fit whole: 90
        // of 100 places with a Step of 20 allow none.
        character.BagSize += steps * rules.Step;
        if (player.Avatar is { } avatar)
            avatar.Zone.Change(avatar, (SyncVar.PC_MAX_INVENTORY_ITEM, character.BagSize));
        player.Send(new sa_inventory_expansion { Type = request.Type, Intentory_max_size = character.BagSize });
    }

    private void Lock(Player player, cq_item_lock request)
    {
        Character character = player.Session!.Character!;
        if (character.Items.Find(request.Item_dbid) is not { } item)
        {
            player.Refuse<sa_item_lock>(ResultCode_e.ITEM_USE_INFO_NOT_FOUND);
            return;
        }
        item.IsLocked = request.Is_lock;
        server.Goods.Update(character, item);
        player.Send(new sa_item_lock { Item_dbid = item.Id, Is_lock = item.IsLocked });
    }
}
