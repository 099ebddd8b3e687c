using Ardo.Wire;
using specialdeploy_meta;

namespace Ardo.Realm.Progression;

/// <summary>Stat bonuses of the deployed friends: one for each slot, and one for the total points that the friends have brought.</summary>
sealed class DeploymentBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        DeploymentState own = character.Get<DeploymentState>();
        int rows = data.Config.specialization.specialization_level_metaid;
        foreach ((int place, DeployedFriend deployedFriend) in own.Places)
            statBonuses.Add(data.Find<specialdeploy_data>(rows + place)?.Level_data_list?.Find(step => step.Level == deployedFriend.Level)?.Ability_meta_id
                ?? 0);
        specialdeploy_data? steps = data.Find<specialdeploy_data>(rows);
        int level = DeploymentLevel.At(steps, own.Points).Level;
        statBonuses.Add(steps?.Level_set_list?.Find(step => step.Level == level)?.Ability_meta_id ?? 0);
    }
}
