using Ardo.Realm.Companions;

namespace Ardo.Realm.Mounts;

/// <summary>What mounts give: the one that waits for the character, and all of them together.</summary>
sealed class MountStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        if (MountGrowth.PresentOf(character, data) is { } present)
        {
            foreach (int ability in MountGrowth.AbilitiesOf(present, data))
                strength.Add(ability);
        }
        int levels = character.Items.Where(item => MountGrowth.RowOf(item, data) is not null).Sum(Learning.LevelOf);
        strength.Add(TotalLevels.AbilityOf(TotalLevels.Mounts, levels, data));
    }
}
