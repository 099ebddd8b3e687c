/*
 * Gives the title in the item's Extra_value through Titles, and refuses the item if the title
 * doesn't exist or the character already has it, so that no ticket is spent without effect.
 */
using Ardo.Realm.Progression;
using item_meta;
using title_meta;

namespace Ardo.Realm.Items;

/// <summary>Items that give a title.</summary>
sealed class TitleUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.TitleTicket;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        server.Data.Find<title_data>(row.Extra_value) is null || server.Get<Titles>().Has(avatar.Character, row.Extra_value) ? ResultCode_e.ITEM_USE : null;

    public void Use(Avatar avatar, Item item, item_data row) => server.Get<Titles>().Give(avatar.Character, row.Extra_value);
}
