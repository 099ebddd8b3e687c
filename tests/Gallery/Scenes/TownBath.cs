using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The hot spring of the town, with two characters in the water.</summary>
public sealed class TownBath() : PlaceScene("lanternhill", "day")
{
    protected override void People(Node world)
    {
        Look(world, new(-1.2f, 3.2f, -43.6f), new(-9.6f, -.6f, -49.4f), 54);
        Person(JobType_e.Sorceress, female: true, weapon: 1, world, new(-10.2f, -1.2f, -48.6f), 60);
        Person(JobType_e.Warrior, female: false, weapon: 1, world, new(-8.6f, -1.2f, -50.2f), 20);
    }
}
