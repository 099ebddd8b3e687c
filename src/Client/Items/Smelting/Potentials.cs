using Ardo.Data;
using Ardo.World;
using item_meta;
using potential_meta;

namespace Ardo.Items;

/// <summary>The player's potentials, one for each type of equipment, and the items that increase them.</summary>
public static class Potentials
{
    const int WHOLE = 100, LEAST_PRICE = 100, LEVEL = 78270, TOGETHER = 78226;

    public static List<potential_data> All => UnitData.GetPotentialDataList();

    /// <summary>Returns the player's level of a potential, which starts at 1.</summary>
    public static int LevelOf(potential_data potential) =>
        UnitManager.Instance?.PC?.p_UnitData.GetPotentialInfo(potential.Meta_id)?.Level is > 0 and int level ? level : 1;

    /// <summary>Text with the stats of all potentials and their total combat power.</summary>
    public static string Summary
    {
        get
        {
            List<string> lines = [];
            int power = 0;
            foreach (potential_data potential in All)
            {
                int level = LevelOf(potential), ability = At(potential, level)?.Ability_meta_id ?? 0;
                power += CombatPower.GetAbilityCombatPower(ability);
                string gives = string.Join(", ", Stat.GetDicStatValue(ability).Select(stat => new StatLine(stat.Key, "", stat.Value))
                    .Select(line => $"{line.Title} {line.Text}"));
                lines.Add($"{potential.Meta_name}, {LocalizeText.Translation(LEVEL, level)}{(gives == "" ? "" : $": {gives}")}");
            }
            return string.Join('\n', [.. lines, LocalizeText.Translation(TOGETHER, UiFormat.Number(power))]);
        }
    }

    public static string IconOf(potential_data potential) => $"deco_potential{All.IndexOf(potential)}";

    /// <summary>Returns the row of a level; null beyond the last level.</summary>
    public static PotentialLevelData? At(potential_data potential, int level) => potential.Level_data_list?.ElementAtOrDefault(level - 1);

    /// <summary>Returns by how many percent an item increases the chance of success.</summary>
    public static int ChanceOf(Item.Element thing, PotentialLevelData level) =>
        level.Exp < 1 ? 0 : (int)MathF.Floor((float)thing.Meta.Potential_acc_exp / level.Exp * WHOLE);

    /// <summary>
    /// Like <see cref="ChanceOf"/>, but with the rounding of the automatic selection. The value can be lower, so the selection may contain one item more than
    /// needed.
    /// </summary>
    public static int ShareOf(Item.Element thing, PotentialLevelData level) =>
        level.Exp < 1 ? 0 : (int)MathF.Floor(1f / level.Exp * thing.Meta.Potential_acc_exp * WHOLE);

    /// <summary>Returns the price in gold for a chance of success in percent. The price is a multiple of 100, and at least 100.</summary>
    public static int PriceOf(int chance, PotentialLevelData level) =>
        Math.Max(LEAST_PRICE, (int)((long)Math.Min(chance, WHOLE) * level.Goldvalue / WHOLE) / LEAST_PRICE * LEAST_PRICE);

    /// <summary>
    /// Whether an item can feed a potential. Special feeding items without a type fit all potentials; other items only the potential for their own type.
    /// </summary>
    public static bool CanFeed(Item.Element thing, potential_data potential) => thing.Meta.Item_type switch
    {
        ItemType_e.Reinforcepower => thing.Meta.Equip_type == 0 || IsFor(thing, potential),
        ItemType_e.EquipNormal => !thing.IsEquipped && thing.LinkDbId == 0 && IsFor(thing, potential),
        _ => false,
    };

    static bool IsFor(Item.Element thing, potential_data potential) => PlaceOf(thing.Meta.Equip_type) == PlaceOf(potential.Type);

    /// <summary>Returns the type of equipment whose potential also counts for the given type. All accessories share one potential.</summary>
    static EquipType_e PlaceOf(EquipType_e type) =>
        type is EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet ? EquipType_e.Necklace : type;
}
