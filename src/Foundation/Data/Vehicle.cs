/*
 * Keeps the ids of the player's vehicle and food items, the equipped and selected vehicle, and the
 * stat bonus of each vehicle. These parts are stored independently: changing the item lists leaves
 * the equipped and selected ids and the bonuses as they are. Items are identified by a long item
 * id, while int meta ids refer to table rows. Release empties everything.
 */
using ardo_define;
using ardo_msg_inventory;
using vehicle_meta;

namespace Ardo.Data;

/// <summary>The player's vehicles and their food.</summary>
public sealed class Vehicle : IData
{
    readonly List<long> m_listVehicleItem = [];
    readonly List<long> m_listFoodItem = [];
    readonly Dictionary<long, ActiveStatsInfo> m_dicActiveStatInfo = [];

    /// <summary>Id of the equipped vehicle item, which is the one that the character mounts; 0 for none.</summary>
    public long EquipVehicleItemDbid { get; set; }

    /// <summary>
    /// Meta id of the item, not of the vehicle; GetEquipedVehicleMetaId finds the vehicle row whose
    /// Item_meta_link equals it.
    /// </summary>
    public int EquipVehicleItemMetaId { get; set; }

    /// <summary>Id of the vehicle item that is selected in the vehicle window.</summary>
    public long SelectedVehicleItemDbid { get; set; }

    public int SelectedVehicleMetaId { get; set; }

    public long SelectedVehiclePieceDbid { get; set; }

    /// <summary>
    /// The live list, not a copy: adding or removing a vehicle during a foreach over it makes the
    /// loop throw.
    /// </summary>
    public IEnumerable<long> VehicleItemIter => m_listVehicleItem;

    public IEnumerable<long> FoodItemIter => m_listFoodItem;

    public bool IsEquipVehicle => EquipVehicleItemDbid != 0;

    public void Release()
    {
        m_listVehicleItem.Clear();
        m_listFoodItem.Clear();
        m_dicActiveStatInfo.Clear();
        SetEquipVehicle(0, 0);
        SelectVehicle(0, 0);
        SelectedVehiclePieceDbid = 0;
    }

    public void AddItem(long lVehicleItemDbid)
    {
        // Adding a known id again changes nothing, so countSummonsVehicle counts each item once.
        if (!Find(lVehicleItemDbid)) m_listVehicleItem.Add(lVehicleItemDbid);
    }

    public void RemoveItem(long lVehicleItemDbid) => m_listVehicleItem.Remove(lVehicleItemDbid);

    public void AddFoodItem(long foodItemDbId)
    {
        if (!m_listFoodItem.Contains(foodItemDbId)) m_listFoodItem.Add(foodItemDbId);
    }

    public void RemoveFoodItem(long foodItemDbId) => m_listFoodItem.Remove(foodItemDbId);

    public bool Find(long vehicleItemDbid) => m_listVehicleItem.Contains(vehicleItemDbid);

    public int countSummonsVehicle() => m_listVehicleItem.Count;

    /// <summary>
    /// Sets both ids together, because IsEquipVehicle tests the item id while
    /// GetEquipedVehicleMetaId starts from the meta id. Passing 0, 0 unequips.
    /// </summary>
    public void SetEquipVehicle(long lVehicleItemDbid, int nVehicleItemMetaId) =>
        (EquipVehicleItemDbid, EquipVehicleItemMetaId) = (lVehicleItemDbid, nVehicleItemMetaId);

    public void SelectVehicle(long lVehicleItemDbid, int nVehicleItemMetaId) =>
        (SelectedVehicleItemDbid, SelectedVehicleMetaId) = (lVehicleItemDbid, nVehicleItemMetaId);

    /// <summary>
    /// Replaces all bonuses. TryAdd keeps the first entry per vehicle: values 10 and 20 for the
    /// same item leave 10.
    /// </summary>
    public void SetActiveStatsInfo(List<vehicle_active_stat> listStats)
    {
        m_dicActiveStatInfo.Clear();
        foreach (vehicle_active_stat stat in listStats)
            m_dicActiveStatInfo.TryAdd(stat.Vehicle_item_dbid, new(stat.StatTypes, stat.StatValue, stat.Vehicle_item_dbid));
    }

    public bool IsStatsInfo(long nVehicleDbid) => m_dicActiveStatInfo.ContainsKey(nVehicleDbid);

    /// <summary>
    /// An unknown vehicle gives a struct of zeros, not null; IsStatsInfo tells the two cases apart.
    /// </summary>
    public ActiveStatsInfo GetStatsInfo(long nVehicleDbid) => m_dicActiveStatInfo.GetValueOrDefault(nVehicleDbid);

    /// <summary>Returns the id of the vehicle that belongs to the equipped item; 0 for none.</summary>
    public int GetEquipedVehicleMetaId() => EquipVehicleItemMetaId < 1 ? 0
        : MetaTable.Instance.GetContainerIter<vehicle_data>()
        .FirstOrDefault(row => row.Value.Item_meta_link == EquipVehicleItemMetaId && row.Value.Milestone.IsReached()).Key;

    /// <summary>A stat bonus that a vehicle gives to its rider.</summary>
    public readonly record struct ActiveStatsInfo(StatType_e StatType, int StatValue, long VehicleItemDbid);
}
