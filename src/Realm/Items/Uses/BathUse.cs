using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Bath items, which a character adds to the pool in which it sits.</summary>
sealed class BathUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.UseBath;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) => server.Get<HotSpots>().ProblemOfPouring(avatar, row);

    public void Use(Avatar avatar, Item item, item_data row) => server.Get<HotSpots>().Pour(avatar, row.Extra_value);
}
