/*
 * Adds the ability gifts of a character's premium ticket to its stats while the ticket is running.
 */
using premiumticket_meta;

namespace Ardo.Realm.Items;

/// <summary>Stat bonuses of a valid premium ticket.</summary>
sealed class PremiumTicketBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        // Without a clock the time is the smallest DateTime, so a ticket with any later end
        // counts.
        int ticket = character.Get<PremiumTicket>().At(character.Store?.Clock?.Now ?? default);
        foreach (PremiumRewardInfo gift in data.Find<premiumticket_data>(ticket)?.Premium_Reward_list ?? [])
        {
            if (gift.Premium_reward_type == PremiumRewardType_e.ability_meta_id)
                statBonuses.Add(gift.Premium_reward_value);
        }
    }
}
