/*
 * Sells extra bag places for diamonds, and sets or clears the lock on an item. Both handlers work
 * on the session's character, change it first and reply afterwards, so the reply carries the
 * stored values. A failed check ends in a refusal before the bag size or the lock is touched.
 */
using Ardo.Wire;
using ardo_msg_inventory;

namespace Ardo.Realm.Items;

/// <summary>Handles requests to expand the inventory, and to lock items against accidental sale.</summary>
public sealed class InventoryRequests(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_inventory_expansion>(Widen);
        handlers.On<cq_item_lock>(Lock);
    }

    void Widen(Player player, cq_inventory_expansion request)
    {
        Character character = player.Session!.Character!;
        Wire.GameConstants.inventory rules = server.Data.Config.inventory;
        int steps = request.Expansion_count;
        // The order matters: the step size must be at least 1 before it is used as a divisor, and
        // Pay comes last so that no other refusal costs diamonds. The division rounds down: with
        // 170 of at most 200 places and 20 per step, 30 / 20 allows 1 step.
        ResultCode_e? problem =
            request.Type != inventory_expansion_type_e.item || steps < 1 || rules.expansion_inventory < 1 ? ResultCode_e.INVENTORY_EXPANSION
            : steps > (rules.max_inventory - character.BagSize) / rules.expansion_inventory ? ResultCode_e.INVENTORY_EXPANSION_MAX_LIMIT
            : !server.Wallet.Pay(character, Price.Diamond((long)steps * rules.cost_add_inventory)) ? ResultCode_e.NOT_ENOUGH_MONEY
            : null;
        if (player.Refuse<sa_inventory_expansion>(problem))
            return;
        character.BagSize += steps * rules.expansion_inventory;
        if (player.Avatar is { } avatar)
            avatar.Zone.SetVariables(avatar, (SyncVar.PC_MAX_INVENTORY_ITEM, character.BagSize));
        player.Send(new sa_inventory_expansion { Type = request.Type, Intentory_max_size = character.BagSize });
    }

    void Lock(Player player, cq_item_lock request)
    {
        Character character = player.Session!.Character!;
        if (character.Items.Find(request.Item_dbid) is not { } item)
        {
            player.Refuse<sa_item_lock>(ResultCode_e.ITEM_USE_INFO_NOT_FOUND);
            return;
        }
        item.IsLocked = request.Is_lock;
        server.Inventory.Update(character, item);
        player.Send(new sa_item_lock { Item_dbid = item.Id, Is_lock = item.IsLocked });
    }
}
