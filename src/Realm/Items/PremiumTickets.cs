/*
 * Keeps each avatar's ticket variable in line with the character's PremiumTicket, and mails the
 * daily items. The variable is set on arrival, and Watch then compares it with the ticket at a
 * fixed interval, so an expiry is noticed up to 30 seconds late. Ability gifts are left to
 * PremiumTicketBonus.
 */
using Ardo.Realm.Social;
using Ardo.Wire;
using premiumticket_meta;

namespace Ardo.Realm.Items;

/// <summary>Pays the daily rewards of premium tickets, and ends tickets that have expired.</summary>
public sealed class PremiumTickets(GameServer server) : IFeature
{
    static readonly TimeSpan s_looksAgain = TimeSpan.FromSeconds(30);

    public void Register(RequestHandlers handlers)
    {
        server.Arrived += avatar =>
        {
            if (avatar.Character.Get<PremiumTicket>().At(server.Now) is not 0 and var kind)
                avatar.Zone.SetVariables(avatar, (SyncVar.PC_PREMIUMTICKET_META_ID, kind));
        };
        server.Scheduler.Every(s_looksAgain, Watch);
    }

    void Watch()
    {
        foreach (World.Avatar avatar in server.Avatars)
        {
            PremiumTicket ticket = avatar.Character.Get<PremiumTicket>();
            int kind = ticket.At(server.Now);
            // A missing variable reads as 0, which equals "no valid ticket". A difference means
            // that a ticket has started, changed or ended, so the stats have to be updated too.
            if (avatar.Variables.GetValueOrDefault(SyncVar.PC_PREMIUMTICKET_META_ID) != kind)
            {
                avatar.Zone.SetVariables(avatar, (SyncVar.PC_PREMIUMTICKET_META_ID, kind));
                Stats.Update(avatar, server.Data);
            }
            if (kind != 0 && ticket.Paid < server.Calendar.Today)
                Pay(avatar.Character, ticket);
        }
    }

    void Pay(Character character, PremiumTicket ticket)
    {
        // Marks the day as paid, so later passes skip it. Days missed while offline aren't made up
        // for.
        ticket.Paid = server.Now;
        foreach (PremiumRewardInfo gift in (server.Data.Find<premiumticket_data>(ticket.Kind)?.Premium_Reward_list ?? [])
            .Where(gift => gift is { Premium_reward_type: PremiumRewardType_e.item_meta_id, Payment_type: PaymentType_e.day }))
        {
            server.Mail.Send(character, new Letter
            {
                FormId = gift.Payment_mailform_meta_id, Items = [new Item { Id = server.Accounts.NextId(), MetaId = gift.Premium_reward_value }],
            });
        }
    }
}
