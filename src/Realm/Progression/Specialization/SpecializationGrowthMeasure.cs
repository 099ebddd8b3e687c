/*
 * Fills in the specialization part of the growth points from the saved Light, which starts at 1.
 */
using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>Measures the character's specialization level.</summary>
sealed class SpecializationGrowthMeasure : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data) => points.Specialization = character.Get<SpecializationState>().Light;
}
