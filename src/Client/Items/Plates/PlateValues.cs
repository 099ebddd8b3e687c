using abilitypackage_meta;
using ardo_define;
using Ardo.Data;
using item_meta;
using plateslotoption_meta;

namespace Ardo.Items;

/// <summary>Stats of plates and of slot options.</summary>
public static class PlateValues
{
    static Equip Worn => DataManager.Instance.Access<Equip>();

    public static bool IsPlate(item_data? row) => row?.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate;

    /// <summary>Returns the plate in a slot of the active page; invalid if the slot is empty.</summary>
    public static Item.Element EquippedAt(EquipType_e place) => ItemManager.GetElement(Worn.GetEquipPlate(place), out Item.Element plate) ? plate : default;

    /// <summary>Returns the option of a slot on the active page; null if there is none.</summary>
    public static plateslotoption_data? CarvingAt(EquipType_e place) =>
        MetaTable.Instance.Get<plateslotoption_data>(Worn.GetPlateSlotOptionAddInfo(place)?.Option_meta_id ?? 0);

    /// <summary>Returns the stats of a plate. With <paramref name="other"/>, they also contain the differences from that plate.</summary>
    public static List<PlateStat> Of(item_data? plate, item_data? other = null)
    {
        if (plate is null) return [];
        List<ItemManager.Ability> lines = ItemManager.GetPlateAbilityList(plate);
        List<ItemManager.Ability>? others = other is null ? null : ItemManager.GetPlateAbilityList(other);
        return [.. StatLine.Collect(lines, others)
            .Select(line => new PlateStat(line, IsForMe(lines, line), OfClass: lines.Exists(ability => Is(ability, line) && IsOfClass(ability))))];
    }

    /// <summary>Returns the stats of a slot option with a plate of this grade. They count only if the worn plate has this grade.</summary>
    public static List<PlateStat> Of(plateslotoption_data? carving, ItemGrade_e grade, item_data? worn)
    {
        List<ItemManager.Ability> lines = ItemManager.GetAbilityFromAbilityPackage(PackageOf(carving, grade));
        return [.. StatLine.Collect(lines).Select(line => new PlateStat(
            line, worn?.Grade == grade && (!line.Special || worn.Item_type == ItemType_e.SpecialPlate) && IsForMe(lines, line), carving?.Slot_grade ?? 0))];
    }

    /// <summary>Returns the combat power of a plate with its slot's option.</summary>
    public static int PowerOf(item_data? plate, plateslotoption_data? carving)
    {
        if (plate is null) return 0;
        bool special = plate.Item_type == ItemType_e.SpecialPlate;
        return PowerOf(plate.Extra_value, special) + PowerOf(PackageOf(carving, plate.Grade), special);
    }

    /// <summary>Returns the combat power of all plates on the active page.</summary>
    public static int PowerOfPage() =>
        Equip.ListPlateEquipPosition.Sum(place => EquippedAt(place) is { IsValid: true } plate ? PowerOf(plate.AbilityMeta, CarvingAt(place)) : 0);

    /// <summary>Returns by how many percent a plate raises the chance of a special one when it is combined.</summary>
    public static int SpecialRateOf(item_data? plate) =>
        plate?.Item_type == ItemType_e.SpecialPlate ? ConfigManager.Instance.GetPlateInfo().special_plate_per : 0;

    /// <summary>Shows the name of a grade in its colour.</summary>
    public static void ShowGrade(Label label, ItemGrade_e grade) =>
        (label.Text, label.Color) = (GameDataFunc.GetItemGradeString(grade), GameDataFunc.GetItemGradeColor(grade));

    static int PackageOf(plateslotoption_data? carving, ItemGrade_e grade) =>
        carving?.Optionlist?.ElementAtOrDefault(Math.Max(0, (int)grade - 1))?.Abilitypackage_meta_id ?? 0;

    /// <summary>
    /// Returns the combat power of a package. Its special part counts only for special plates. Buffs for skills of other classes don't count.
    /// </summary>
    static int PowerOf(int package, bool special)
    {
        if (MetaTable.Instance.Get<abilitypackage_data>(package) is not { } row) return 0;
        int power = CombatPower.GetAbilityCombatPower(row.Ability_meta_id) + PowerOfBuff(row.Buff_meta_id1) + PowerOfBuff(row.Buff_meta_id2);
        return special ? power + CombatPower.GetAbilityCombatPower(row.S_ability_meta_id) + PowerOfBuff(row.S_buff_meta_id) : power;
    }

    static int PowerOfBuff(int buff) => ItemManager.GetBuffAbilityList(buff, bSpecial: false).TrueForAll(IsForMe)
        ? CombatPower.GetAbilityCombatPower(CombatPower.AbilityOf(buff)) : 0;

    static bool IsForMe(List<ItemManager.Ability> lines, StatLine line) =>
        !lines.Exists(ability => Is(ability, line) && !IsForMe(ability));

    static bool Is(ItemManager.Ability ability, StatLine line) => ability.eStatType == line.Type && ability.bSpecial == line.Special;

    static bool IsOfClass(ItemManager.Ability ability) => ability.bNeedMatchJob && ability.eJobType is not (0 or JobType_e.All);

    static bool IsForMe(ItemManager.Ability ability) => !IsOfClass(ability) || ability.eJobType == DataManager.Instance.Player?.JobType;
}
