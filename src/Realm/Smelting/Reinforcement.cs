using ardo_msg_inventory;
using item_meta;
using reinforce_meta;
using reinforcematerial_meta;

namespace Ardo.Realm.Smelting;

/// <summary>
/// Reinforces equipment, and transfers the reinforcement level of one piece to another. A failed attempt costs the price, but the item keeps its level.
/// </summary>
public sealed class Reinforcement(GameServer server) : IFeature
{
    const int Certain = 10_000;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_item_enhance>(Enhance);
        handlers.On<cq_item_relocate>(PassOn);
    }

    /// <summary>Returns by how many levels an attempt raises the item; 0 if it fails. A running event (<paramref name="feast"/>) improves the chance.</summary>
    internal static int Roll(levelinfo step, reinforcematerial_data? stone, bool feast, Random random)
    {
        if (random.Next(Certain) >= step.Success_rate + (feast ? step.Event_rate : 0))
            return 0;
        return WeightedChoice.Draw(stone?.Success_rate_values ?? [], gain => gain.Rate, random)?.Enhance_value ?? 1;
    }

    /// <summary>
    /// When a character has replaced equipment, transfers the levels of the old pieces to the new ones, as far as the character can pay for it.
    /// </summary>
    public void Follow(Character character, IReadOnlyDictionary<int, long> before)
    {
        foreach ((int slot, long id) in before)
        {
            if (character.Items.Find(id) is { } from && character.Items.Find(character.Equips.GetValueOrDefault(slot)) is { } to
                && CanPassOn(character, from, to) && PayAndPassOn(character, from, to))
                server.Inventory.Update(character, from, to);
        }
    }

    void Enhance(Player player, cq_item_enhance request)
    {
        Character character = player.Session!.Character!;
        Item? item = character.Items.Find(request.Targetitemdbid), stone = character.Items.Find(request.Material_item_dbid);
        if (item is null || stone is null || stone.IsLocked || StepOf(item) is not { } step || !Fits(stone, item))
        {
            player.Refuse<sa_item_enhance>(ResultCode_e.ITEM_ENHANCE);
            return;
        }

        Price stones = Price.Of(stone.MetaId, step.Material_count), fee = new(step.Money_type, step.Money_value);
        bool guarded = request.Protect_item_dbid != 0;
        Price guard = Price.Of(step.Protection_item_meta_id, guarded ? step.Protection_item_count : 0);
        if (guarded && (step.Protection_item_count == 0 || character.Items.Find(request.Protect_item_dbid)?.MetaId != guard.Item))
        {
            player.Refuse<sa_item_enhance>(ResultCode_e.ITEM_ENHANCE);
            return;
        }
        if (!Wallet.CanPay(character, fee, stones, guard))
        {
            player.Refuse<sa_item_enhance>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }

        int gained = Roll(step, server.Data.Find<reinforcematerial_data>(RowOf(stone)!.Extra_value), IsFeast(), server.Random);
        // With a protection item, a failed attempt uses up no stones.
        server.Wallet.Pay(character, gained == 0 && guarded ? [fee, guard] : [fee, stones, guard]);
        item.ReinforceLevel = Math.Min(item.ReinforceLevel + gained, Highest(item));
        player.Send(new sa_item_enhance { ResultItem = World.CharacterInfoBuilder.Info(item) });
        Tell(player, gained > 0 ? QuestCategory_e.Reinforce : QuestCategory_e.ReinforceFail, item);
        Tell(player, QuestCategory_e.ItemEnhance, item);
        Renew(player);
    }

    void PassOn(Player player, cq_item_relocate request)
    {
        Character character = player.Session!.Character!;
        Item? to = character.Items.Find(request.Target_item_dbid), from = character.Items.Find(request.Material_item_dbid);
        if (to is null || from is null || !CanPassOn(character, from, to))
        {
            player.Refuse<sa_item_relocate>(ResultCode_e.ITEM_RELOCATE);
            return;
        }
        if (!PayAndPassOn(character, from, to))
        {
            player.Refuse<sa_item_relocate>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        player.Send(new sa_item_relocate { ResultItems = [World.CharacterInfoBuilder.Info(to), World.CharacterInfoBuilder.Info(from)] });
        Renew(player);
    }

    /// <summary>
    /// Whether the level of one piece can be transferred to another. The first piece must not be worn, and the second has to be of the same type and at a lower
    /// level.
    /// </summary>
    bool CanPassOn(Character character, Item from, Item to) =>
        from != to && !from.IsLocked && !character.Equips.ContainsValue(from.Id) && Highest(from) > 0 && Highest(to) > 0
        && RowOf(from)!.Equip_type == RowOf(to)!.Equip_type && to.ReinforceLevel < from.ReinforceLevel;

    bool PayAndPassOn(Character character, Item from, Item to)
    {
        levelinfo step = Curve(from)![from.ReinforceLevel];
        if (!server.Wallet.Pay(character, new Price(step.Relocate_money_type, step.Relocate_money_value)))
            return false;
        (to.ReinforceLevel, from.ReinforceLevel) = (Math.Min(from.ReinforceLevel, Highest(to)), 0);
        return true;
    }

    /// <summary>Returns the price and the chance of an item's next level; null if the item can't be reinforced any further.</summary>
    levelinfo? StepOf(Item item) => item.ReinforceLevel < Highest(item) ? Curve(item)?.ElementAtOrDefault(item.ReinforceLevel) : null;

    int Highest(Item item) => (Curve(item)?.Count ?? 0) - 1;

    List<levelinfo>? Curve(Item item) =>
        RowOf(item) is { Item_type: ItemType_e.EquipNormal } row ? server.Data.Find<reinforce_data>(row.Reinforce_meta_id)?.Levelinfos : null;

    /// <summary>Whether a reinforcement stone can be used for an item. Stones without an equipment group can be used for everything.</summary>
    bool Fits(Item stone, Item item) => RowOf(stone) is { Item_type: ItemType_e.reinforceMaterial } row
        && (row.EquipgroupType == 0 || row.EquipgroupType == RowOf(item)!.EquipgroupType);

    item_data? RowOf(Item item) => server.Data.Find<item_data>(item.MetaId);

    bool IsFeast() => server.Get<Commerce.LiveEvents>().AllRunning.Any(row => row.Enhance_bonus > 0);

    void Renew(Player player)
    {
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }

    void Tell(Player player, QuestCategory_e deed, Item item)
    {
        if (player.Avatar is { } avatar)
            server.ReportDeed(avatar, deed, item.MetaId, 1);
    }
}
