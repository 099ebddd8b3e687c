/*
 * Stores the ticket's kind and end time in the character's PremiumTicket state, after checking
 * that the ticket's row exists and that no other ticket is running.
 */
using Ardo.Wire;
using item_meta;
using premiumticket_meta;

namespace Ardo.Realm.Items;

/// <summary>Premium tickets, which give bonuses for some days. Only one ticket can be valid at a time.</summary>
sealed class PremiumTicketUse(GameServer server) : IItemUse
{
    public ItemType_e Kind => ItemType_e.Premiumticket;

    /// <summary>
    /// At returning 0 means that no ticket is valid at that time, so a new one may start.
    /// </summary>
    public ResultCode_e? Check(Avatar avatar, Item item, item_data row) =>
        server.Data.Find<premiumticket_data>(row.Extra_value) is null ? ResultCode_e.ITEM_USE
        : avatar.Character.Get<PremiumTicket>().At(server.Now) != 0 ? ResultCode_e.PREMIUMTICKET_ALREADY_USE
        : null;

    public void Use(Avatar avatar, Item item, item_data row)
    {
        PremiumTicket ticket = avatar.Character.Get<PremiumTicket>();
        (ticket.Kind, ticket.Ends) = (row.Extra_value, server.Now.AddDays(server.Data.Find<premiumticket_data>(row.Extra_value)!.Premium_time_day));
        avatar.Zone.SetVariables(avatar, (SyncVar.PC_PREMIUMTICKET_META_ID, ticket.Kind));
        // Runs after the new ticket is stored, so the recalculation can see it.
        Stats.Update(avatar, server.Data);
    }
}
