using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>
/// Measures a character's progress in one area, in the unit of the recommended values in the level table. Implementations are found by reflection.
/// </summary>
interface IGrowthMeasure
{
    void Measure(growth_point points, Character character, GameData data);
}
