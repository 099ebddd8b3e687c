using ardo_define;
using ardo_msg_inventory;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Wire;
using ability_meta;
using item_meta;
using reinforce_meta;
using socketitem_meta;

namespace Ardo.Items;

/// <summary>Windows and suggestions evaluate worn equipment in the same way as the realm.</summary>
public sealed class WornGearTests : GameHost
{
    const int STRONG = 1, WEAK = 2, GLASS = 3, STONE = 4, STRONG_WORN = 10, WEAK_WORN = 11, IN_BAG = 12, JEWEL = 20;

    public WornGearTests()
        : base(patched: true)
    {
        MetaTable.Instance.With(((int[])[10, 60, 100]).Select(power => new ability_data { Meta_id = power, Combat_power = power }));
        MetaTable.Instance.With(
            new reinforce_data
            {
                Meta_id = 1,
                Levelinfos = [.. ((int[])[0, 10, 60]).Select(power => new levelinfo { Ability_meta_id = power, Relocate_money_value = power })],
            },
            new socketitem_data { Meta_id = 1, Type = socketitem_equip_type.weapon },
            Weapon(STRONG, 100),
            Weapon(WEAK, 60),
            new item_data { Meta_id = GLASS, Item_type = ItemType_e.SocketItem, Basic_ability_meta_id = 10, Extra_value = 1 });
        foreach (ItemInfo thing in (ItemInfo[])[Thing(STRONG_WORN, STRONG, 0), Thing(WEAK_WORN, WEAK, 1), Thing(IN_BAG, STRONG, 0), Thing(JEWEL, GLASS, 0)])
            DataManager.Instance.Access<Item>().InsertElement(thing, bNew: false);
        DataManager.Instance.Access<Equip>().SetItem(new equipInfos { Item_db_ids = new() { [1] = WEAK_WORN, [2] = STRONG_WORN } });
    }

    [Fact]
    public void OfTwoWeaponsOnlyTheStrongerOneCounts()
    {
        Assert.Equal((true, false, false),
            (EquippedItems.IsInactiveWeapon(Find(WEAK_WORN)), EquippedItems.IsInactiveWeapon(Find(STRONG_WORN)), EquippedItems.IsInactiveWeapon(Find(IN_BAG))));
        Assert.Equal(0, InventoryManager.GetReinforcePower());
        // At reinforcement level 2 the weak weapon becomes the stronger one of the two, so its level counts.
        ItemManager.Change(WEAK_WORN, static (ref item) => item.ReinforceLevel = 2);
        Assert.Equal((false, 60), (EquippedItems.IsInactiveWeapon(Find(WEAK_WORN)), InventoryManager.GetReinforcePower()));
    }

    /// <summary>Better equipment takes over the socket item of the old equipment, and its reinforcement level unless the old item is locked.</summary>
    [Theory]
    [InlineData(false, 110)]
    [InlineData(true, 100)]
    public void LockedItemPassesNoReinforcementOn(bool locked, int power)
    {
        ItemManager.Change(WEAK_WORN, (ref item) => item.Lock = locked);
        Assert.Equal((!locked, power), (Succession.WouldGainLevels(Find(WEAK_WORN), Find(IN_BAG)),
            Succession.PowerOf(Find(WEAK_WORN), Find(IN_BAG), passOn: true)));
        ItemManager.Change(WEAK_WORN, static (ref item) => item.LinkDbId = JEWEL);
        Assert.Equal(power + 10, Succession.PowerOf(Find(WEAK_WORN), Find(IN_BAG), passOn: true));
    }

    /// <summary>Auto-play equips better items, but a locked item stays on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LockedItemIsNotReplacedByAutoPlay(bool locked)
    {
        const int HAT = 5;
        const long WORN = 40, FOUND = 41;
        item_data row = Weapon(HAT, 10);
        (row.Equip_type, row.JobType) = (EquipType_e.Helmet, JobType_e.All);
        MetaTable.Instance.With(row);
        foreach (long hat in (long[])[WORN, FOUND]) DataManager.Instance.Access<Item>().InsertElement(Thing(hat, HAT, 0), bNew: false);
        DataManager.Instance.Access<Equip>().SetItem(new equipInfos { Item_db_ids = new() { [(int)EquipSlot_e.Helmet] = WORN } });
        ItemManager.Change(WORN, (ref item) => item.Lock = locked);
        Assert.Equal(locked, InGameAutoEquip.ReplacesChosen(FOUND));
    }

    /// <summary>The best socket items replace the weakest ones, in the order of the slots. That of the stronger weapon goes into the other weapon.</summary>
    [Theory]
    [InlineData(socketitem_equip_type.weapon, new[] { 90, 10 }, new[] { 100 }, new[] { 100, 90 })]
    [InlineData(socketitem_equip_type.equipment, new[] { 50, 80, 0 }, new[] { 100, 60 }, new[] { 100, 80, 60 })]
    [InlineData(socketitem_equip_type.equipment, new[] { 50, 80, 70 }, new[] { 40 }, new[] { 50, 80, 70 })]
    public void BestSocketItemsAreInserted(socketitem_equip_type kind, int[] inserted, int[] loose, int[] after)
    {
        const int GEAR = 100, GLASSES = 1000;
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 10 };
        EquipType_e[] places = kind == socketitem_equip_type.weapon ? [EquipType_e.Weapon, EquipType_e.Weapon]
            : [EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes];
        Item items = DataManager.Instance.Access<Item>();
        MetaTable.Instance.With(new socketitem_data { Meta_id = 2, Type = kind });
        foreach (int power in inserted.Concat(loose).Where(power => power > 0))
        {
            MetaTable.Instance.With(new ability_data { Meta_id = power, Combat_power = power });
            MetaTable.Instance.With(new item_data
            {
                Meta_id = GLASSES + power, Item_type = ItemType_e.SocketItem, JobType = JobType_e.All, Basic_ability_meta_id = power, Extra_value = 2,
            });
            ItemInfo jewel = Thing(GLASSES + power, GLASSES + power, 0);
            jewel.Link_item_db_id = loose.Contains(power) ? 0 : GEAR + Array.IndexOf(inserted, power);
            items.InsertElement(jewel, bNew: false);
        }
        for (int i = 0; i < places.Length; i++)
        {
            item_data row = Weapon(GEAR + i, 10);
            row.Equip_type = places[i];
            MetaTable.Instance.With(row);
            ItemInfo piece = Thing(GEAR + i, GEAR + i, 0);
            piece.Link_item_db_id = inserted[i] == 0 ? 0 : GLASSES + inserted[i];
            items.InsertElement(piece, bNew: false);
        }
        DataManager.Instance.Access<Equip>().SetItem(new equipInfos
        {
            Item_db_ids = places.Index().ToDictionary(place => place.Index + (place.Item == EquipType_e.Weapon ? 1 : 3), place => (long)GEAR + place.Index),
        });

        int[] held = [.. inserted];
        foreach (socketitem_equip_Info wish in InventoryManager.CollectBestJewels())
        {
            int jewel = (int)wish.Socketitemdbid - GLASSES, from = Array.IndexOf(held, jewel);
            if (from >= 0) held[from] = 0;
            held[wish.Targetitemdbid - GEAR] = jewel;
        }
        Assert.Equal(after, held);
    }

    /// <summary>Equipment at its highest level has no badge, since it needs no reinforcement stones.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void GearThatCanBeReinforcedHasADot(int level, bool shown)
    {
        MetaTable.Instance.With(new item_data { Meta_id = STONE, Item_type = ItemType_e.reinforceMaterial });
        DataManager.Instance.Access<Item>().InsertElement(Thing(30, STONE, 0), bNew: false);
        foreach (long worn in (long[])[WEAK_WORN, STRONG_WORN]) ItemManager.Change(worn, (ref item) => item.ReinforceLevel = worn == WEAK_WORN ? level : 2);
        BadgeManager.Instance.UpdateBadge(eBadgeType.SmeltUpgradeItem);
        Assert.Equal(shown ? [WEAK_WORN] : [], BadgeManager.Instance.GetBadgeIds(eBadgeType.SmeltUpgradeItem));
    }

    static item_data Weapon(int id, int ability) => new()
    {
        Meta_id = id, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, Basic_ability_meta_id = ability, Reinforce_meta_id = 1,
    };

    static ItemInfo Thing(long id, int kind, int steps) => new() { Item_db_id = id, Item_meta_id = kind, Item_count = 1, Item_reinforce_level = steps };

    static Item.Element Find(long id) => ItemManager.GetElement(id, out Item.Element item) ? item : default;
}
