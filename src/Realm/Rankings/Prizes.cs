/*
 * Rolls a reward for a character and mails the result as one letter, in which items get new ids
 * and other prizes are listed by type and value.
 */
using Ardo.Realm.Social;

namespace Ardo.Realm.Rankings;

/// <summary>Sends somebody a reward, wherever he is.</summary>
static class Prizes
{
    public static void Send(GameServer server, Character to, int reward, int form)
    {
        Letter letter = new() { FormId = form };
        foreach (reward_meta.reward_type_value prize in Drops.Roll(reward, to, server.Data, Random.Shared))
        {
            if (prize.Type == RewardType_e.item_meta_id)
                letter.Items.Add(new Item { Id = server.Accounts.NextId(), MetaId = prize.Value, Count = Math.Max(1, prize.Count) });
            else
                letter.Rewards.Add(new(prize.Type, prize.Value));
        }
        // A roll may yield nothing, and then no letter is sent.
        if (letter.Items.Count + letter.Rewards.Count > 0)
            server.Mail.Send(to, letter);
    }
}
