using ardo_define;
using Ardo.Data;
using item_meta;

namespace Ardo.Items;

/// <summary>Settings for the automatic selection of items to feed a potential. They are saved on this device.</summary>
public static class PotentialFilter
{
    const string KEY = "SmeltingUI_PotentialFilter_";

    /// <summary>The selectable item types, in the order of their check boxes.</summary>
    public static readonly ItemType_e[] Types = [ItemType_e.Reinforcepower, ItemType_e.EquipNormal];

    public static bool Exchange { get => Get("Exchange", true); set => Set("Exchange", value); }

    public static bool GetType(int box) => Get($"Category_{box}", true);

    public static void SetType(int box, bool on) => Set($"Category_{box}", on);

    public static bool GetGrade(ItemGrade_e grade) => Get($"Grade_{(int)grade - 1}", grade <= ItemGrade_e.Epic);

    public static void SetGrade(ItemGrade_e grade, bool on) => Set($"Grade_{(int)grade - 1}", on);

    /// <summary>Returns the items that the settings allow: special feeding items before equipment, then the least valuable first.</summary>
    public static IEnumerable<Item.Element> Allowed(IEnumerable<Item.Element> items) => items
        .Where(item => Array.IndexOf(Types, item.AbilityMeta.Item_type) is >= 0 and int box && GetType(box) && GetGrade(item.AbilityMeta.Grade)
            && (Exchange || !item.AbilityMeta.Tradeable) && !ItemEnhancements.IsEnhanced(item))
        .OrderByDescending(item => item.AbilityMeta.Item_type).ThenBy(item => item.AbilityMeta.Grade)
        .ThenBy(item => item.AbilityMeta.Potential_acc_exp).ThenByDescending(item => item.DbId);

    static bool Get(string key, bool usual) => Preferences.GetInt(KEY + key, usual ? 1 : 0) == 1;

    static void Set(string key, bool on) => Preferences.Set(KEY + key, on ? 1 : 0);
}
