using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Salts and herbs for the water in which somebody sits.</summary>
sealed class BathUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.UseBath;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) => server.Get<HotSpots>().ProblemOfPouring(avatar, row);

    public void Use(Avatar avatar, Item item, item_data row) => server.Get<HotSpots>().Pour(avatar, row.Extra_value);
}
