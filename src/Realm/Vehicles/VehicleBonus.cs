using Ardo.Realm.Companions;

namespace Ardo.Realm.Vehicles;

/// <summary>Stat bonuses of the active vehicle, and of the levels of all vehicles together.</summary>
sealed class VehicleBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        if (VehicleGrowth.PresentOf(character, data) is { } present)
        {
            foreach (int ability in VehicleGrowth.AbilitiesOf(present, data))
                statBonuses.Add(ability);
        }
        int levels = character.Items.Where(item => VehicleGrowth.RowOf(item, data) is not null).Sum(CompanionExperience.LevelOf);
        statBonuses.Add(TotalLevels.AbilityOf(TotalLevels.Mounts, levels, data));
    }
}
