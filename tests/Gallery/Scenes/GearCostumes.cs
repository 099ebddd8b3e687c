/*
 * Shows costumes 1 to 4 in two rows, the front one with gestures and the back one turned by 200
 * degrees.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The four full-body costumes.</summary>
public sealed class GearCostumes : Gear
{
    static readonly (string Clip, float Time)[] s_moments = [("talk", .6f), ("gesture_wave", 1), ("gesture_cheer", .7f), ("talk", 1.5f)];

    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(0, 1.80f, -16.3f), new(0, 1.42f, -10), 38);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 1.74f;
            // The sexes are swapped between the rows, so each costume appears on both: costume 1
            // is male here and female behind.
            Pose(Plain(female: i % 2 == 1, i + 1, i + 1, i + 1, world, new(x + .26f, 0, -10.7f), 5 * x), s_moments[i].Clip, s_moments[i].Time);
            Pose(Plain(female: i % 2 == 0, i + 1, i + 1, i + 1, world, new(x * 1.08f - .52f, 0, -9.6f), 200), "standing_idle01", .3f);
        }
    }
}
