/*
 * Starts a premium period by writing kind and end time into the character's PremiumTicket, then
 * publishes the kind as a zone variable and renews the stats.
 */
using Ardo.Wire;
using item_meta;
using premiumticket_meta;

namespace Ardo.Realm.Items;

/// <summary>Tickets that do somebody good for some days. One counts at a time.</summary>
sealed class PremiumUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.Premiumticket;

    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        server.Data.Find<premiumticket_data>(row.Extra_value) is null ? ResultCode_e.ITEM_USE
        : avatar.Character.Of<PremiumTicket>().At(server.Now) != 0 ? ResultCode_e.PREMIUMTICKET_ALREADY_USE
        : null;

    /// <summary>
    /// Relies on Check having found the row. A row with 30 days ends the ticket exactly 30 days
    /// after the moment of use.
    /// </summary>
    public void Use(Avatar avatar, Item item, item_data row)
    {
        PremiumTicket ticket = avatar.Character.Of<PremiumTicket>();
        (ticket.Kind, ticket.Ends) = (row.Extra_value, server.Now.AddDays(server.Data.Find<premiumticket_data>(row.Extra_value)!.Premium_time_day));
        avatar.Zone.Change(avatar, (SyncVar.PC_PREMIUMTICKET_META_ID, ticket.Kind));
        Stats.Renew(avatar, server.Data);
    }
}
