using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Vehicles;

/// <summary>Finds pieces of vehicles that the player doesn't own yet.</summary>
public static class VehiclePieces
{
    extension(ItemManager)
    {
        /// <summary>Returns how many pieces of a vehicle the player has, and the id of their stack; 0 and 0 for none.</summary>
        public static int GetVehiclePieceCount(int nVehicleMetaId, out long lPieceDbId)
        {
            Item.Element heap = ItemManager.GetElementByType(ItemType_e.Piece)
                .Find(piece => piece.Meta.Extra_type == Extra_Type_e.Vehicle_meta_id && piece.Meta.Extra_value == nVehicleMetaId);
            lPieceDbId = heap.DbId;
            return heap.Count;
        }
    }
}
