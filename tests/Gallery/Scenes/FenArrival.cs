using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The entrance of the zone "fen" by day.</summary>
public sealed class FenArrival() : PlaceScene("fen", "fen_day")
{
    protected override void People(Node world)
    {
        Look(world, new(4.6f, 2.9f, -50.5f), new(1.6f, 3.4f, 0), 50);
        Person(JobType_e.Archer, female: true, weapon: 1, world, new(3.3f, .2f, -43.6f), 172);
    }
}
