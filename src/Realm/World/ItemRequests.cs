/*
 * Answers client requests to use an item, to sell items and to register a potion for automatic
 * use. A use request passes the common checks first, then goes to the buffs, then to the handler
 * for the item's type. Only an item that neither of them takes is treated as a healing potion.
 * Selling checks the complete list before it takes the first item.
 */
using Ardo.Realm.Companions;
using Ardo.Realm.Items;
using Ardo.Wire;
using ardo_msg_inventory;
using item_meta;
using money_meta;

namespace Ardo.Realm.World;

/// <summary>Handles requests to use and sell items.</summary>
public sealed class ItemRequests(GameServer server) : IFeature
{
    /// <summary>
    /// Holds one handler per item type. ToDictionary throws if two handlers have the same Kind, so
    /// a duplicate already fails when this object is created.
    /// </summary>
    readonly IReadOnlyDictionary<ItemType_e, IItemUse> m_uses = TypeDiscovery.CreateAll<IItemUse>(server).ToDictionary(use => use.Kind);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_item_use>(Use);
        handlers.On<cq_items_sell>(Sell);
        handlers.On<cq_autoconsume_regist>(Choose);
    }

    void Use(Player player, cq_item_use request)
    {
        Item? item = player.Session!.Character!.Items.Find(request.Itemdbid);
        if (item is null || player.Avatar is not { IsReady: true, IsDead: false } avatar || server.Data.Find<item_data>(item.MetaId) is not { } row)
        {
            player.Refuse<sa_item_use>(ResultCode_e.ITEM_USE_INFO_NOT_FOUND);
            return;
        }
        // This has to come before UseItem and the handlers, otherwise items with a buff would get
        // past the ban of the zone.
        if ((row.Healing_value > 0 || PotionRules.BuffOf(row) != 0) && !PotionRules.AreAllowed(avatar.Zone.Row.Type, new(avatar.TeamId)))
        {
            player.Refuse<sa_item_use>(ResultCode_e.CANT_USE_IN_FIELDPVP);
            return;
        }
        // If the buffs take the item, nothing below answers the client or removes the item.
        if (server.Buffs.UseItem(avatar, item, row))
            return;
        if (m_uses.TryGetValue(row.Item_type, out IItemUse? use))
        {
            Use(player, avatar, item, row, use);
            return;
        }
        // The first condition that holds decides. TryUsePotion comes last, so an attempt at full
        // health or too low a level never reaches the cooldown.
        ResultCode_e? problem =
            row.Use_limit_level > avatar.Character.Level ? ResultCode_e.ITEM_USE_LIMIT_LEVEL
            : row.Healing_value <= 0 ? ResultCode_e.ITEM_USE
            : avatar.Hp == avatar.MaxHp ? ResultCode_e.ITEM_USE_MAX_HP
            : !avatar.TryUsePotion(server.Now, row.ConsumeCooltime) ? ResultCode_e.ITEM_USE
            : null;
        if (player.Refuse<sa_item_use>(problem))
            return;
        player.Send(new sa_item_use { Itemdbid = item.Id, Itemmetaid = item.MetaId });
        // The cast drops the fraction: a healing value of 150 with a factor of 1.25 gives 187.
        // Without bonuses the factor is 1.
        avatar.Zone.ChangeHealth(avatar, (int)(row.Healing_value * (avatar.Bonuses?.FactorOf(StatType_e.PotionRecovery_Rate) ?? 1)));
        server.Inventory.Take(avatar.Character, item, 1);
    }

    void Use(Player player, Avatar avatar, Item item, item_data row, IItemUse use)
    {
        if ((row.Use_limit_level > avatar.Character.Level ? ResultCode_e.ITEM_USE_LIMIT_LEVEL : use.Check(avatar, item, row)) is { } problem)
        {
            player.Refuse<sa_item_use>(problem);
            return;
        }
        // The answer is sent before the item takes effect, since the effect may take the character to another zone.
        if (!use.Stays)
        {
            // If Stays is true, the item is neither confirmed nor taken here before its Use runs.
            player.Send(new sa_item_use { Itemdbid = item.Id, Itemmetaid = item.MetaId });
            server.Inventory.Take(avatar.Character, item, 1);
        }
        use.Use(avatar, item, row);
    }

    /// <summary>Saves which potion the client uses automatically. The client still sends a request for each use.</summary>
    void Choose(Player player, cq_autoconsume_regist request)
    {
        Character character = player.Session!.Character!;
        Equip_Item_Info wish = request.Auto_consume_item ?? new();
        // An ID of 0 skips the checks, so a request without an item clears the choice.
        if (wish.Item_meta_id != 0
            && (server.Data.Find<item_data>(wish.Item_meta_id) is not { } row || row.Use_limit_level > character.Level
                || !character.Items.Exists(item => item.MetaId == row.Meta_id)))
        {
            player.Refuse<sa_autoconsume_regist>(ResultCode_e.ITEM_USE_INFO_NOT_FOUND);
            return;
        }
        if (request.Slot_index == 0)
        {
            character.AutoPotion = wish.Item_meta_id;
            player.Avatar?.Variables[SyncVar.PC_AUTO_RECOVERY_ITEM] = wish.Item_meta_id;
        }
        player.Send(new sa_autoconsume_regist { Slot_index = request.Slot_index, Auto_consume_item = wish });
    }

    void Sell(Player player, cq_items_sell request)
    {
        Character character = player.Session!.Character!;
        List<(Item Item, int Count, int Price)> wares = [];
        // Each count is checked against the full stack, so two entries of 5 for the same stack of
        // 5 would both pass. Only the first entry per item counts.
        foreach (Material_Item_Info wish in (request.Sell_items ?? []).DistinctBy(w => w.Itemdbid))
        {
            Item? item = character.Items.Find(wish.Itemdbid);
            // One unsellable item refuses the whole sale. Nothing has been taken or paid at this
            // point.
            if (item is null || wish.ItemCount < 1 || wish.ItemCount > item.Count || character.Equips.ContainsValue(item.Id) || item.IsLocked
                || item.ExploreId != 0 || item == PetGrowth.PresentOf(character, server.Data)
                || server.Data.Find<item_data>(item.MetaId) is not { Sellable: true } row)
            {
                player.Refuse<sa_items_sell>(ResultCode_e.ITEM_NOT_SELL);
                return;
            }
            wares.Add((item, wish.ItemCount, row.Sell_price));
        }
        foreach ((Item item, int count, int price) in wares)
        {
            server.Inventory.Take(character, item, count);
            // The cast comes before the multiplication, so 1,000 items at 3,000,000 gold don't
            // overflow an int.
            server.Wallet.Earn(character, money_type_e.gold, (long)count * price);
        }
        player.Send(new sa_items_sell());
        // Pets that are sold don't count any more for the bonus of all pets together.
        if (player.Avatar is { } avatar && wares.Exists(ware => PetGrowth.RowOf(ware.Item, server.Data) is not null))
            Stats.Update(avatar, server.Data);
    }
}
