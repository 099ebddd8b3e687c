using Ardo.Data;
using Ardo.World;
using item_meta;
using potential_meta;

namespace Ardo.Items;

/// <summary>What the player has in himself for each kind of gear, and what feeds it.</summary>
public static class Potentials
{
    const int WHOLE = 100, LEAST_PRICE = 100, LEVEL = 78270, TOGETHER = 78226;

    public static List<potential_data> All => UnitData.GetPotentialDataList();

    /// <summary>How far the player's own one has come; it begins at 1.</summary>
    public static int LevelOf(potential_data potential) =>
        UnitManager.Instance?.PC?.p_UnitData.GetPotentialInfo(potential.Meta_id)?.Level is > 0 and int level ? level : 1;

    /// <summary>What each of them gives now, and how strong they make the player together.</summary>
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

    public static string SignOf(potential_data potential) => $"deco_potential{All.IndexOf(potential)}";

    /// <summary>None beyond the last level.</summary>
    public static PotentialLevelData? At(potential_data potential, int level) => potential.Level_data_list?.ElementAtOrDefault(level - 1);

    /// <summary>What one of these adds to the chance, in percent.</summary>
    public static int ChanceOf(Item.Element thing, PotentialLevelData level) =>
        level.Exp < 1 ? 0 : (int)MathF.Floor((float)thing.Meta.Potential_acc_exp / level.Exp * WHOLE);

    /// <summary>The same as the automatic choice reckons it, which rounds on the way and would rather take one too many.</summary>
    public static int ShareOf(Item.Element thing, PotentialLevelData level) =>
        level.Exp < 1 ? 0 : (int)MathF.Floor(1f / level.Exp * thing.Meta.Potential_acc_exp * WHOLE);

    /// <summary>A share of the level's price, in whole hundreds.</summary>
    public static int PriceOf(int chance, PotentialLevelData level) =>
        Math.Max(LEAST_PRICE, (int)((long)Math.Min(chance, WHOLE) * level.Goldvalue / WHOLE) / LEAST_PRICE * LEAST_PRICE);

    /// <summary>Lamp oil feeds every potential, gear that of its own place.</summary>
    public static bool Feeds(Item.Element thing, potential_data potential) => thing.Meta.Item_type == ItemType_e.Reinforcepower
        || (thing.Meta.Item_type == ItemType_e.EquipNormal && !thing.IsEquipped && thing.LinkDbId == 0
            && PlaceOf(thing.Meta.Equip_type) == PlaceOf(potential.Type));

    /// <summary>All that glitters is one place.</summary>
    static EquipType_e PlaceOf(EquipType_e type) =>
        type is EquipType_e.Earring or EquipType_e.Ring or EquipType_e.Bracelet ? EquipType_e.Necklace : type;
}
