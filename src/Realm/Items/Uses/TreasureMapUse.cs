using item_meta;
using spawner_meta;

namespace Ardo.Realm.Items;

/// <summary>Maps that lead to a treasure while they are unfolded.</summary>
sealed class TreasureMapUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.Find;

    public bool Stays => true;

    /// <summary>Whoever is alone with a great foe finds no chest: a map can only be put away there.</summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        server.Data.Find<spawner_data>(row.Extra_value) is null || (avatar.Phase != 0 && !item.IsActivated) ? ResultCode_e.ITEM_USE : null;

    public void Use(Avatar avatar, Item item, item_data row)
    {
        bool unfold = !item.IsActivated;
        // One map of a treasure is enough.
        foreach (Item other in avatar.Character.Items.Where(other => other.IsActivated && (other == item || other.MetaId == item.MetaId)).ToList())
            TreasureMaps.Fold(avatar.Player, other, false);
        if (unfold)
            TreasureMaps.Fold(avatar.Player, item, true);
    }
}
