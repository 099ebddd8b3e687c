using Ardo.Data;
using Ardo.World;
using item_meta;
using reinforceSet_meta;

namespace Ardo.Items;

// Set effects for equipment whose pieces have all been reinforced to a certain level.
public sealed partial class InventoryManager
{
    static readonly EquipType_e[] s_evenPlaces =
    [
        EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Weapon,
        EquipType_e.Necklace, EquipType_e.Earring, EquipType_e.Ring, EquipType_e.Bracelet,
    ];

    /// <summary>
    /// Returns the reinforcement level that counts for the set effect: the highest level that all types of worn equipment, except for at most one, have
    /// reached.
    /// </summary>
    public static int GetMinUpgradeLevel()
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        int LevelOf(int slot) => ItemManager.GetElement(worn.GetItem(slot), out Item.Element item) ? item.ReinforceLevel : 0;
        return s_evenPlaces.Select(place => GetListTargetSlotIndex(place).Min(LevelOf)).Order().ElementAt(1);
    }

    /// <summary>Returns the set effect that applies at this level, and the set effect that comes after it. Either may be null.</summary>
    public static (reinforceSet_data? Now, reinforceSet_data? Next) GetReinfoceSetMetas(int level)
    {
        List<reinforceSet_data> rows = [.. MetaTable.Instance.All<reinforceSet_data>()];
        return (rows.FindLast(row => row.Set_Level <= level), rows.Find(row => row.Set_Level > level));
    }

    /// <summary>Returns the combat power of all reinforcement levels and of the current set effect.</summary>
    public static int GetReinforcePower() =>
        EquippedItems.Effective.Sum(item => item.GetReinforcePower())
        + CombatPower.GetAbilityCombatPower(GetMyReinforceSetInfo(GetReinfoceSetMetas(GetMinUpgradeLevel()).Now)?.Ability_meta_id ?? 0);

    /// <summary>Returns a set effect's row for the player's class.</summary>
    public static reinforceSet_info? GetMyReinforceSetInfo(reinforceSet_data? set) =>
        set?.Reinforce_set_list?.Find(info => info.Character_meta_id == UnitManager.Instance?.PC?.p_UnitData.CharacterMetaData?.Meta_id);
}
