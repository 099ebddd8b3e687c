using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>A kind of vehicle in the list, whether the player owns it or has only pieces of it.</summary>
/// <param name="Mount">The player's vehicle; an invalid element if he doesn't own it.</param>
/// <param name="PieceDbId">Id of the stack of pieces; 0 if there is none, or if the player owns the vehicle.</param>
/// <param name="PieceCount">How many pieces the player has.</param>
/// <param name="NeedPieceCount">How many pieces are needed to summon the vehicle, or for its next grade; 0 at the highest grade.</param>
public readonly record struct VehicleItem(vehicle_data Row, Item.Element Mount, long PieceDbId, int PieceCount, int NeedPieceCount)
{
    public int MetaId => Row.Meta_id;

    public item_data? ItemRow => MetaTable.Instance.Get<item_data>(Row.Item_meta_link);

    public bool IsSummoned => Mount.IsValid;

    public bool IsEquip => IsSummoned && DataManager.Instance.Access<Vehicle>().EquipVehicleItemDbid == Mount.DbId;

    /// <summary>Whether there are enough pieces to summon the vehicle, or for its next grade.</summary>
    public bool IsEnough => NeedPieceCount > 0 && PieceCount >= NeedPieceCount;

    public bool IsMaxLevel => VehicleManager.IsVehicleMaxLevel(Row, Mount.Level, Mount.Grade);

    public float PieceRate => NeedPieceCount > 0 ? Math.Min(1, (float)PieceCount / NeedPieceCount) : 0;

    public static VehicleItem Of(vehicle_data row)
    {
        if (ItemManager.GetElement(ItemManager.GetItemDbID(row.Item_meta_link), out Item.Element mount))
            return new(row, mount, 0, mount.PieceCount, VehicleManager.GetNextUpgrade(row, mount.Grade)?.NeedCount ?? 0);
        int pieces = ItemManager.GetVehiclePieceCount(row.Meta_id, out long heap);
        return new(row, default, heap, pieces, VehicleManager.GetNextUpgrade(row, 0)?.NeedCount ?? 0);
    }

    /// <summary>
    /// Returns the kinds of vehicles whose milestone is reached. Their order: the equipped one, those that can be upgraded or summoned, other owned ones, and
    /// the rest by their share of the needed pieces.
    /// </summary>
    public static IEnumerable<VehicleItem> All() => MetaTable.Instance.All<vehicle_data>().Where(row => row.Milestone.IsReached()).Select(Of)
        .OrderByDescending(mount => mount.IsEquip)
        .ThenByDescending(mount => mount.IsSummoned && mount.IsEnough)
        .ThenByDescending(mount => mount.IsEnough)
        .ThenByDescending(mount => mount.IsSummoned)
        .ThenByDescending(mount => mount.PieceRate)
        .ThenByDescending(mount => mount.ItemRow?.Grade);

    // Two values are equal if they stand for the same kind of vehicle, so that a list keeps its selection when the vehicle's data change.
    public bool Equals(VehicleItem other) => MetaId == other.MetaId;

    public override int GetHashCode() => MetaId;
}
