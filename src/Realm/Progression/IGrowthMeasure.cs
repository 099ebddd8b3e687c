using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>
/// Says how far a character has come in one thing that can grow. What it should have at its level stands in the table of levels, in the
/// same measure. Whatever implements this is found by itself.
/// </summary>
interface IGrowthMeasure
{
    void Measure(growth_point points, Character character, GameData data);
}
