using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>One kind of mount in the stable, whether it is here or only some of its pieces.</summary>
/// <param name="Row">Which kind.</param>
/// <param name="Mount">The player's own; an empty record while there is none.</param>
/// <param name="PieceDbId">The heap of its pieces; 0 for none, and for one that is here.</param>
/// <param name="PieceCount">How many pieces there are.</param>
/// <param name="NeedPieceCount">How many it takes to call it, or for its next star; 0 at the top.</param>
public readonly record struct VehicleItem(vehicle_data Row, Item.Element Mount, long PieceDbId, int PieceCount, int NeedPieceCount)
{
    public int MetaId => Row.Meta_id;

    public item_data? Thing => MetaTable.Instance.Get<item_data>(Row.Item_meta_link);

    public bool IsSummoned => Mount.IsValid;

    public bool IsEquip => IsSummoned && DataManager.Instance.Access<Vehicle>().EquipVehicleItemDbid == Mount.DbId;

    /// <summary>There are pieces enough for what comes next.</summary>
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

    /// <summary>The one that waits outside first, then those with whom something can be done, then whoever is nearest to that.</summary>
    public static IEnumerable<VehicleItem> All() => MetaTable.Instance.All<vehicle_data>().Where(row => row.Milestone.IsReached()).Select(Of)
        .OrderByDescending(mount => mount.IsEquip)
        .ThenByDescending(mount => mount.IsSummoned && mount.IsEnough)
        .ThenByDescending(mount => mount.IsEnough)
        .ThenByDescending(mount => mount.IsSummoned)
        .ThenByDescending(mount => mount.PieceRate)
        .ThenByDescending(mount => mount.Thing?.Grade);

    // A list keeps its choice while the mount itself changes.
    public bool Equals(VehicleItem other) => MetaId == other.MetaId;

    public override int GetHashCode() => MetaId;
}
