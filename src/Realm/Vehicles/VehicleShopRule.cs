/*
 * Handles selects vehicles and the saddle piece, and Give then takes one of three paths: add
 * pieces, take a duplicate apart, or create an item.
 */
using Ardo.Realm.Commerce;
using item_meta;

namespace Ardo.Realm.Vehicles;

/// <summary>Bought vehicles don't take inventory slots. If the character already has a vehicle of the same type, universal pieces are given instead.</summary>
sealed class VehicleShopRule(GameServer server) : IShopRule
{
    public bool Handles(item_data thing) => thing.Item_type == ItemType_e.Vehicle || thing.Meta_id == VehicleManagement.SaddlePiece;

    public ItemInfo Give(Character character, item_data thing, int count)
    {
        VehicleManagement vehicleManagement = server.Get<VehicleManagement>();
        // Has to come before the vehicle steps, which would otherwise create an Item for the
        // piece.
        if (thing.Meta_id == VehicleManagement.SaddlePiece)
        {
            vehicleManagement.AddSaddlePieces(character, count);
            return new() { Item_meta_id = thing.Meta_id, Item_count = count };
        }
        // Ownership is judged by MetaId alone, before anything is created, so a duplicate uses up
        // no new ID and reports no deed.
        if (character.Items.Exists(item => item.MetaId == thing.Meta_id))
            return new() { Item_meta_id = thing.Meta_id, Item_count = 1, Item_piece_count = vehicleManagement.TakeApart(character, thing) };
        Item mount = new() { Id = server.Accounts.NextId(), MetaId = thing.Meta_id, Grade = ItemGrade_e.Normal };
        server.Inventory.Give(character, mount);
        // Without an avatar the vehicle is still given, but no deed is reported.
        if (server.PlayerOf(character)?.Avatar is { } avatar)
            server.ReportDeed(avatar, QuestCategory_e.VehicleBuy, thing.Meta_id, 1);
        return CharacterInfoBuilder.Info(mount);
    }
}
