/*
 * Adds the type 0 rewards of the couple's promise row while IsNear is set, a flag that Couples.See
 * changes.
 */
using propose_meta;

namespace Ardo.Realm.Social;

/// <summary>The stat bonus for characters whose partner is close.</summary>
sealed class CoupleBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        if (character.Get<Couple>() is not { IsNear: true } couple)
            return;
        // A missing row or list adds nothing.
        foreach (propose_reward_data benefit in data.Find<propose_data>(couple.Row)?.Reward_list ?? [])
        {
            if (benefit.Reward_type == 0)
                statBonuses.Add(benefit.Reward_value);
        }
    }
}
