using Ardo.Realm.Companions;
using Ardo.Realm.Costumes;
using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>The pet that goes along, and the clothes in the wardrobe.</summary>
sealed class CompanionGrowthMeasure : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data)
    {
        points.Pet = PetGrowth.PresentOf(character, data) is { } pet ? PetGrowth.LevelOf(pet) : 0;
        points.Costume = character.Get<CostumeState>().Owned.Count;
    }
}
