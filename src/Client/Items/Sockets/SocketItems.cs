using ardo_define;
using Ardo.Data;
using Ardo.Wire;
using buff_meta;
using item_meta;
using itemgrowth_meta;
using itemset_meta;
using socketitem_meta;

namespace Ardo.Items;

/// <summary>Determines where socket items fit, how they grow, and to which sets they belong.</summary>
public static class SocketItems
{
    const int OPENS = 23460, TO_POLISH = 23461, NO_VALUE = 23462;

    /// <summary>The highest grade that a socket item can have.</summary>
    public static ItemGrade_e FinestGrade => MetaTable.Instance.All<item_data>().Where(row => row.Item_type == ItemType_e.SocketItem).Select(row => row.Grade)
        .DefaultIfEmpty(ItemGrade_e.Magic).Max();

    public static bool IsSocketItem(Item.Element item) => item is { IsValid: true, AbilityMeta.Item_type: ItemType_e.SocketItem };

    /// <summary>Returns the item itself if it is a socket item, otherwise the socket item inserted in it; invalid if there is none.</summary>
    public static Item.Element SocketItemOf(Item.Element item) =>
        !item.IsValid || IsSocketItem(item) ? item : ItemManager.GetElement(item.LinkDbId, out Item.Element jewel) ? jewel : default;

    public static socketitem_data? KindOf(Item.Element jewel) => IsSocketItem(jewel) ? MetaTable.Instance.Get<socketitem_data>(jewel.AbilityMeta.Extra_value)
        : null;

    public static bool Fits(Item.Element jewel, Item.Element gear) =>
        KindOf(jewel)?.Type is not (null or 0) and { } kind && kind == KindFor(gear.AbilityMeta.Equip_type);

    /// <summary>Returns the name; awakened socket items have the name of their set in front.</summary>
    public static string NameOf(Item.Element jewel) => SetOf(jewel.Awaken) is { } watch ? $"{watch.Teg} {jewel.Name}" : jewel.Name;

    /// <summary>Returns a text that says how a socket item gets a random option that it doesn't have yet.</summary>
    /// <param name="opens">The grade that a socket item needs for the option.</param>
    /// <param name="grade">The socket item's grade.</param>
    public static string MissingOption(ItemGrade_e opens, ItemGrade_e grade) => grade >= opens
        ? $"{LocalizeText.Translation(TO_POLISH)}  {LocalizeText.Translation(NO_VALUE)}"
        : LocalizeText.Translation(OPENS, GameDataFunc.GetItemGradeString(opens));

    /// <summary>Returns the stats of a socket item and its random options; equal stats are added up.</summary>
    public static List<ItemManager.Ability> AbilitiesOf(Item.Element jewel) => !jewel.IsValid ? [] :
    [
        .. jewel.GetAbliityList()
            .Concat(jewel.RandomOption.Select(option => new ItemManager.Ability(option.Type, option.Value, option.Cp, "", option.Grade, false, false, 0)))
            .GroupBy(line => line.eStatType)
            .Select(kind => kind.First() with { fValue = kind.Sum(line => line.fValue), nCombatPower = kind.Sum(line => line.nCombatPower) }),
    ];

    public static itemset_data? SetOf(int set) => MetaTable.Instance.Get<itemset_data>(set);

    /// <summary>Returns how many worn items contain a socket item of this set, not counting the socket item with the id <paramref name="without"/>.</summary>
    public static int CountOf(int set, long without = 0) =>
        DataManager.Instance.Access<Equip>().IeDicEquipDbIDs.Values.Distinct().Count(id =>
            ItemManager.GetElement(id, out Item.Element gear) && SocketItemOf(gear) is { IsValid: true } jewel && jewel.Awaken == set && jewel.DbId != without);

    /// <summary>
    /// Returns how many items worn by the socket item's owner contain a socket item of the same set. The owner is the player or the viewed character; for other
    /// socket items, such as those in the auction house, the result is 0.
    /// </summary>
    public static int CountWith(Item.Element jewel)
    {
        if (ItemManager.GetElement(jewel.DbId, out _)) return CountOf(jewel.Awaken);
        CharacterInfo other = DataManager.Instance.Access<CharacterInfo>();
        return !other.GetItem(jewel.DbId, out _) ? 0 : (other.OtherInfo?.Equipinfo2?.Item_db_ids ?? []).Values.Distinct().Count(id =>
            other.GetItem(id, out Item.Element gear) && other.GetItem(gear.LinkDbId, out Item.Element fitted) && fitted.Awaken == jewel.Awaken);
    }

    /// <summary>Returns the number of steps of a set's effect.</summary>
    public static int StepCount(itemset_data? set) => set?.ItemsetSkills?.Count ?? 0;

    /// <summary>Returns the stats of a set with this number of socket items.</summary>
    public static List<ItemManager.Ability> StepOf(itemset_data? watch, int count)
    {
        int buff = watch?.Itemset_buff_ids?.ElementAtOrDefault(Math.Min(count, StepCount(watch)) - 1) ?? 0;
        return MetaTable.Instance.Get<buff_data>(buff) is null
            ? [] : [.. ItemManager.GetBuffAbilityList(buff, bSpecial: false).Select(line => line with { strName = "" })];
    }

    /// <summary>Whether the socket item has reached its maximum experience and needs a material to evolve.</summary>
    public static bool IsFull(Item.Element jewel) => jewel.GetGrowthData() is { Need_material_item_meta_id: not 0 } step && jewel.Exp >= step.Max_exp;

    /// <summary>
    /// Calculates the result of adding experience to a socket item, with the price. <c>Full</c> is true if the socket item can't take any more experience after
    /// that.
    /// </summary>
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
