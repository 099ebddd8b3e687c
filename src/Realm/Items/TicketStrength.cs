using premiumticket_meta;

namespace Ardo.Realm.Items;

/// <summary>What a ticket gives while it counts. One that has ended is taken away before long.</summary>
sealed class TicketStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        foreach (PremiumRewardInfo gift in data.Find<premiumticket_data>(character.Of<PremiumTicket>().Kind)?.Premium_Reward_list ?? [])
        {
            if (gift.Premium_reward_type == PremiumRewardType_e.ability_meta_id)
                strength.Add(gift.Premium_reward_value);
        }
    }
}
