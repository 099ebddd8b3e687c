/*
 * Sends the character to the start position of the zone in Extra_value, provided that travel is
 * allowed and would lead somewhere new.
 */
using item_meta;
using zone_meta;

namespace Ardo.Realm.Items;

/// <summary>Items that teleport the character to another zone, unless a monster is attacking the character.</summary>
sealed class WarpUse(GameServer server) : IItemUse
{
    /// <summary>
    /// Closer than this to the target's start position, the character counts as having arrived: a
    /// distance of 2 refuses the item, exactly 3 allows it.
    /// </summary>
    const double There = 3;

    public ItemType_e Kind => ItemType_e.UseEtc;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        row.Extra_type != Extra_Type_e.Zone_meta_id || server.Data.Find<zone_data>(row.Extra_value) is not { } home || !Travel.MayLeave(avatar)
            || (avatar.Zone.Row == home && avatar.Position.DistanceTo(StartPosition.Of(home)) < There) ? ResultCode_e.ITEM_USE
        : avatar.Zone.IsHunted(avatar) ? ResultCode_e.ITEM_USE_INFO_ERROR : null;

    public void Use(Avatar avatar, Item item, item_data row) =>
        Travel.Send(avatar, row.Extra_value, StartPosition.Of(server.Data.Find<zone_data>(row.Extra_value)!));
}
