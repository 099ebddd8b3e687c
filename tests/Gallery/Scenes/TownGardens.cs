/*
 * Places the town and then six farm beds from a local table, with each crop in the same place as
 * its bed.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The farm beds in the town.</summary>
public sealed class TownGardens : WorldScene
{
    protected override void Fill(Node world)
    {
        Place("lanternhill", world);
        Look(world, new(9.6f, 4.6f, -13.2f), new(15, .8f, -20.4f), 50);
        (float X, float Z, string Crop, int Age)[] beds =
        [
            (11.6f, -21.4f, "ember_pumpkin", 3), (14.2f, -21.2f, "lantern_bean", 3), (16.8f, -20.9f, "sunday_rose", 3),
            (12.6f, -18.6f, "moon_cabbage", 2), (15.2f, -18.4f, "whistle_pea", 1), (17.8f, -18.1f, "", 0),
        ];
        foreach ((float x, float z, string crop, int age) in beds)
        {
            Vector3 place = new(x, .03f, z);
            Unit("gimmick/bed/bed_ingame", world, place, 0, "idle01");
            // Age 0 stands for an empty bed, which has no crop name to make a path from. Otherwise
            // the age picks the clip: 3 gives step03.
            if (age > 0) Unit($"crop/{crop}/{crop}", world, place, 0, $"step0{age}");
        }
    }
}
