using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The territory "windrow", with its beacon in the colour of the guild that owns it.</summary>
public sealed class Windrow() : PlaceScene("windrow", "sunset")
{
    protected override void People(Node world)
    {
        Look(world, new(5.4f, 6.9f, -53.5f), new(2.5f, 12.8f, 10), 55);
        Person(JobType_e.Archer, female: true, weapon: 1, world, new(8, 3.7f, -37.6f), 190);
    }
}
