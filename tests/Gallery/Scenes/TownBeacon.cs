using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The beacon on the hill behind the town at night.</summary>
public sealed class TownBeacon() : PlaceScene("lanternhill", "night")
{
    protected override void People(Node world)
    {
        Look(world, new(-13.1f, 4.9f, 20.6f), new(-21.4f, 16, 48), 56);
        Person(JobType_e.Cleric, female: true, weapon: 1, world, new(-15.2f, 4.45f, 27.5f), 160);
    }
}
