using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Vehicles;

/// <summary>Pieces of mounts that aren't here yet.</summary>
public static class VehiclePieces
{
    extension(ItemManager)
    {
        /// <summary>How many the player holds, and the heap in which they lie; 0 and 0 for none.</summary>
        public static int GetVehiclePieceCount(int nVehicleMetaId, out long lPieceDbId)
        {
            Item.Element heap = ItemManager.GetElementByType(ItemType_e.Piece)
                .Find(piece => piece.Meta.Extra_type == Extra_Type_e.Vehicle_meta_id && piece.Meta.Extra_value == nVehicleMetaId);
            lPieceDbId = heap.DbId;
            return heap.Count;
        }
    }
}
