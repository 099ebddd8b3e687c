using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>Measures a character's progress in everything that can be improved.</summary>
static class GrowthPoints
{
    static readonly IGrowthMeasure[] s_measures = [.. TypeDiscovery.CreateAll<IGrowthMeasure>()];

    public static growth_point Of(Character character, GameData data)
    {
        growth_point points = new();
        foreach (IGrowthMeasure measure in s_measures)
            measure.Measure(points, character, data);
        return points;
    }
}
