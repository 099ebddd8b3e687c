using Ardo.Realm.Companions;
using Ardo.Realm.Costumes;
using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>Measures the level of the active pet and the number of costumes.</summary>
sealed class PetAndCostumeGrowthMeasure : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data)
    {
        points.Pet = PetGrowth.PresentOf(character, data) is { } pet ? PetGrowth.LevelOf(pet) : 0;
        points.Costume = character.Get<CostumeState>().Owned.Count;
    }
}
