using Ardo.Data;
using Ardo.World;
using item_meta;
using reinforceSet_meta;

namespace Ardo.Items;

// What evenly reinforced gear gives beside its steps.
public sealed partial class InventoryManager
{
    static readonly EquipType_e[] s_evenPlaces =
    [
        EquipType_e.Helmet, EquipType_e.Armour, EquipType_e.Shoes, EquipType_e.Weapon,
        EquipType_e.Necklace, EquipType_e.Earring, EquipType_e.Ring, EquipType_e.Bracelet,
    ];

    /// <summary>How far all that is worn has been reinforced; one kind of piece may stay behind.</summary>
    public static int GetMinUpgradeLevel()
    {
        Equip worn = DataManager.Instance.Access<Equip>();
        int LevelOf(int slot) => ItemManager.GetElement(worn.GetItem(slot), out Item.Element item) ? item.ReinforceLevel : 0;
        return s_evenPlaces.Select(place => GetListTargetSlotIndex(place).Min(LevelOf)).Order().ElementAt(1);
    }

    /// <summary>The set that this level has reached, and the next one.</summary>
    public static (reinforceSet_data? Now, reinforceSet_data? Next) GetReinfoceSetMetas(int level)
    {
        List<reinforceSet_data> rows = [.. MetaTable.Instance.All<reinforceSet_data>()];
        return (rows.FindLast(row => row.Set_Level <= level), rows.Find(row => row.Set_Level > level));
    }

    /// <summary>How strong all steps on worn gear make the player, with the set that they have reached.</summary>
    public static int GetReinforcePower() =>
        EquippedItems.ThatCounts.Sum(item => item.GetReinforcePower())
        + CombatPower.GetAbilityCombatPower(GetMyReinforceSetInfo(GetReinfoceSetMetas(GetMinUpgradeLevel()).Now)?.Ability_meta_id ?? 0);

    /// <summary>What a set gives the player's own class.</summary>
    public static reinforceSet_info? GetMyReinforceSetInfo(reinforceSet_data? set) =>
        set?.Reinforce_set_list?.Find(info => info.Character_meta_id == UnitManager.Instance?.PC?.p_UnitData.CharacterMetaData?.Meta_id);
}
