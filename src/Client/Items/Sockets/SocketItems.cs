using ardo_define;
using Ardo.Data;
using Ardo.Wire;
using buff_meta;
using item_meta;
using itemgrowth_meta;
using itemset_meta;
using socketitem_meta;

namespace Ardo.Items;

/// <summary>What jewels fit, how they grow, and which watches they keep.</summary>
public static class SocketItems
{
    /// <summary>No jewel gets finer than this.</summary>
    public static ItemGrade_e FinestGrade => MetaTable.Instance.All<item_data>().Where(row => row.Item_type == ItemType_e.SocketItem).Select(row => row.Grade)
        .DefaultIfEmpty(ItemGrade_e.Magic).Max();

    public static bool IsJewel(Item.Element item) => item is { IsValid: true, AbilityMeta.Item_type: ItemType_e.SocketItem };

    /// <summary>The jewel itself, or the one that lies in a piece of gear; an empty one for none.</summary>
    public static Item.Element JewelOf(Item.Element item) =>
        !item.IsValid || IsJewel(item) ? item : ItemManager.GetElement(item.LinkDbId, out Item.Element jewel) ? jewel : default;

    public static socketitem_data? KindOf(Item.Element jewel) => IsJewel(jewel) ? MetaTable.Instance.Get<socketitem_data>(jewel.AbilityMeta.Extra_value) : null;

    public static bool Fits(Item.Element jewel, Item.Element gear) =>
        KindOf(jewel)?.Type is not (null or 0) and { } kind && kind == KindFor(gear.AbilityMeta.Equip_type);

    /// <summary>Its name, after that of its watch.</summary>
    public static string NameOf(Item.Element jewel) => SetOf(jewel.Awaken) is { } watch ? $"{watch.Teg} {jewel.Name}" : jewel.Name;

    /// <summary>Its own values and those that polishing brought; the same kind twice is one sum.</summary>
    public static List<ItemManager.Ability> AbilitiesOf(Item.Element jewel) => !jewel.IsValid ? [] :
    [
        .. jewel.GetAbliityList()
            .Concat(jewel.RandomOption.Select(option => new ItemManager.Ability(option.Type, option.Value, option.Cp, "", option.Grade, false, false, 0)))
            .GroupBy(line => line.eStatType)
            .Select(kind => kind.First() with { fValue = kind.Sum(line => line.fValue), nCombatPower = kind.Sum(line => line.nCombatPower) }),
    ];

    public static itemset_data? SetOf(int set) => MetaTable.Instance.Get<itemset_data>(set);

    /// <summary>How many pieces that are worn hold a jewel of this watch, without this one.</summary>
    public static int CountOf(int set, long without = 0) =>
        DataManager.Instance.Access<Equip>().IeDicEquipDbIDs.Values.Distinct().Count(id =>
            ItemManager.GetElement(id, out Item.Element gear) && JewelOf(gear) is { IsValid: true } jewel && jewel.Awaken == set && jewel.DbId != without);

    /// <summary>How many keep this jewel's watch where it lies: with the player, or with whom he looks at; nobody for one that is on sale.</summary>
    public static int CountWith(Item.Element jewel)
    {
        if (ItemManager.GetElement(jewel.DbId, out _)) return CountOf(jewel.Awaken);
        CharacterInfo other = DataManager.Instance.Access<CharacterInfo>();
        return !other.GetItem(jewel.DbId, out _) ? 0 : (other.OtherInfo?.Equipinfo2?.Item_db_ids ?? []).Values.Distinct().Count(id =>
            other.GetItem(id, out Item.Element gear) && other.GetItem(gear.LinkDbId, out Item.Element fitted) && fitted.Awaken == jewel.Awaken);
    }

    /// <summary>What so many jewels of a watch give.</summary>
    public static List<ItemManager.Ability> StepOf(itemset_data? watch, int count)
    {
        int buff = count < 1 || watch?.Itemset_buff_ids is not { Count: > 0 } steps ? 0 : steps[Math.Min(count, steps.Count) - 1];
        return MetaTable.Instance.Get<buff_data>(buff) is null
            ? [] : [.. ItemManager.GetBuffAbilityList(buff, bSpecial: false).Select(line => line with { strName = "" })];
    }

    /// <summary>It has all the experience that it can hold, and needs something else now.</summary>
    public static bool IsFull(Item.Element jewel) => jewel.GetGrowthData() is { Need_material_item_meta_id: not 0 } step && jewel.Exp >= step.Max_exp;

    /// <summary>What becomes of a jewel that gets so much experience, and what it costs. It is full where nothing more goes in.</summary>
    public static (item_data Kind, int Exp, int Price, bool Full) Grow(Item.Element jewel, long added)
    {
        (int kind, int exp, int price, bool full) = SocketItemGains.Grow(jewel.MetaId, jewel.Exp, added, GrowthOf);
        return (MetaTable.Instance.Get<item_data>(kind) ?? jewel.Meta, exp, price, full);
    }

    static itemgrowth_data? GrowthOf(int kind) => MetaTable.Instance.Get<itemgrowth_data>(MetaTable.Instance.Get<item_data>(kind)?.Itemgrowth_meta_id ?? 0);

    static socketitem_equip_type KindFor(EquipType_e gear) => gear switch
    {
        EquipType_e.Weapon => socketitem_equip_type.weapon,
        EquipType_e.Helmet or EquipType_e.Armour or EquipType_e.Shoes => socketitem_equip_type.equipment,
        EquipType_e.Necklace or EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet => socketitem_equip_type.accessory,
        _ => 0,
    };
}
