/*
 * Grants the stats of the mission steps a character has been rewarded for, computed anew from the
 * stored progress on each call.
 */
using mission_meta;

namespace Ardo.Realm.Progression;

/// <summary>Stat bonuses of all mission steps whose reward the character has taken.</summary>
sealed class MissionBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        foreach ((int id, MissionProgress own) in character.Get<MissionState>().All)
        {
            // Step is the number of rewarded steps, so with Step 2 the steps at index 0 and 1
            // count. The mission row names the stat, and each step its own amount.
            if (own.Step == 0 || data.Find<mission_data>(id) is not { } row)
                continue;
            foreach (step step in row.Steps.Take(own.Step))
                statBonuses.Add((StatType_e)row.Reward_status_type, step.Reward_status_value, step.Combat_power);
        }
    }
}
