using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>How far a character has come in everything that can grow.</summary>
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
