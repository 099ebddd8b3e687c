/*
 * Reports the active vehicle's level as the character's vehicle growth points, or 0 when PresentOf
 * finds no active vehicle.
 */
using Ardo.Realm.Companions;
using Ardo.Realm.Progression;
using ardo_msg_define;

namespace Ardo.Realm.Vehicles;

/// <summary>Measures the level of the active vehicle.</summary>
sealed class VehicleGrowthMeasure : IGrowthMeasure
{
    public void Measure(growth_point points, Character character, GameData data) =>
        points.Vehicle = VehicleGrowth.PresentOf(character, data) is { } mount ? CompanionExperience.LevelOf(mount) : 0;
}
