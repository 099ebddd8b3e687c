/*
 * Works out single values from the meta tables, the configuration and the player, such as combat
 * power, level limits and costs, next to small helpers for texts, sizes and bounds. The methods
 * keep nothing between calls. In the table lookups a missing row counts as 0, or as not yet at the
 * maximum.
 */
using System.Text;
using ability_meta;
using Ardo.Data;
using Ardo.Wire;
using characterlevel_meta;
using item_meta;
using reinforce_meta;

namespace Ardo.Core;

// Small calculations.
public static partial class CommonFunc
{
    public static int GetAbilityCombatPower(int nAbilityMetaID) => MetaTable.Instance.Get<ability_data>(nAbilityMetaID)?.Combat_power ?? 0;

    /// <summary>What a reinforced piece of equipment gains in combat power.</summary>
    public static int GetReinforceCombatPower(item_data itemMeta, int nReinfroceLevel)
    {
        if (itemMeta.Item_type != ItemType_e.EquipNormal) return 0;
        reinforce_data? row = MetaTable.Instance.Get<reinforce_data>(itemMeta.Reinforce_meta_id);
        // The level is the index into the list, and one outside it gives 0.
        return row?.Levelinfos?.ElementAtOrDefault(nReinfroceLevel) is { } level ? GetAbilityCombatPower(level.Ability_meta_id) : 0;
    }

    /// <summary>
    /// Index 0 is the unreinforced level, so a list of 11 entries ends at level 10.
    /// </summary>
    public static bool IsMaxReinforceLevel(int nReinforceLevel, int nReinforceMetaID) =>
        MetaTable.Instance.Get<reinforce_data>(nReinforceMetaID) is { } row && nReinforceLevel >= row.Levelinfos.Count - 1;

    public static int GetMaxLevel() => ConfigManager.Instance.config.characterlevel_max;

    public static bool IsMaxLevel(int nLevel) => nLevel >= GetMaxLevel();

    /// <summary>The energy that the player can hold.</summary>
    public static int GetEnergyMax()
    {
        if (DataManager.Instance.Player is not { } player) return 0;
        characterlevel_data? level = MetaTable.Instance.All<characterlevel_data>().FirstOrDefault(row => row.Meta_id == player.Level);
        // The player's bonus comes on top of the level's own maximum, and stands alone if the
        // level has no row.
        return player[SyncVar.PC_MAX_ENERGY_ADD] + (level?.MaxEnergy ?? 0);
    }

    /// <summary>The diamonds that end a waiting time at once.</summary>
    public static int GetRemainTimeCost(TimeSpan ts) =>
        ts < TimeSpan.Zero ? 0 : Math.Max(0, (int)(ts.TotalSeconds * ConfigManager.Instance.config.making.time_diamond)) + 1;

    public static string FileNameFromPath(string strPath) => Path.GetFileName(strPath);

    /// <summary>
    /// Divides by 1024 times 1024 as a double, so the fraction is kept: 1,572,864 bytes are 1.5.
    /// </summary>
    public static double ConvertBytesToMegabytes(long bytes) => bytes / 1_048_576.0;

    /// <summary>Connected, and not through a mobile network.</summary>
    public static bool CheckWifi() => Device.Reachability == 2;

    /// <summary>A developer command as the server reads it: "_additem(1001,5)".</summary>
    public static string MakeCommandParams(string name, IEnumerable<object> args) => $"_{name}({string.Join(",", args)})";

    /// <summary>
    /// UTF-16 with the low byte first and no mark in front: "ab" becomes 61 00 62 00.
    /// </summary>
    public static byte[] StringToByte(string str) => Encoding.Unicode.GetBytes(str);

    public static long Min(long a, long b) => Math.Min(a, b);

    public static long Max(long a, long b) => Math.Max(a, b);

    /// <summary>
    /// Does not throw when min is above max, unlike Math.Clamp; a value below min then gives min,
    /// any other gives max.
    /// </summary>
    public static long Clamp(long value, long min, long max) => value < min ? min : value > max ? max : value;

    /// <summary>The value of "12 * (3 + 4)" as a text.</summary>
    public static string EvaluateFormula(string formula) =>
        new Formula(formula).Evaluate().ToString("0.####", System.Globalization.CultureInfo.InvariantCulture);
}
