using item_meta;
using spawner_meta;

namespace Ardo.Realm.Items;

/// <summary>Treasure maps, which the player opens and closes. A map's chest exists only while the map is open.</summary>
sealed class TreasureMapUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.Find;

    public bool Stays => true;

    /// <summary>A character in a private phase of the zone, such as a solo boss fight, can only close maps, since no chest can spawn there.</summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        server.Data.Find<spawner_data>(row.Extra_value) is null || (avatar.Phase != 0 && !item.IsActivated) ? ResultCode_e.ITEM_USE : null;

    public void Use(Avatar avatar, Item item, item_data row)
    {
        bool unfold = !item.IsActivated;
        // Only one map of the same kind can be open at a time.
        foreach (Item other in avatar.Character.Items.Where(other => other.IsActivated && (other == item || other.MetaId == item.MetaId)).ToList())
            TreasureMaps.Fold(avatar.Player, other, false);
        if (unfold)
            TreasureMaps.Fold(avatar.Player, item, true);
    }
}
