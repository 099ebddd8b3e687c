using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>
/// Measures a character's progress in one area. The table of levels holds the recommended values in the same unit. Implementations are found by reflection.
/// </summary>
interface IGrowthMeasure
{
    void Measure(growth_point points, Character character, GameData data);
}
