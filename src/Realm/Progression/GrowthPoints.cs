using ardo_msg_define;

namespace Ardo.Realm.Progression;

/// <summary>Measures how far a character has progressed in each area of growth, such as equipment, pets and missions.</summary>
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
