/*
 * Shows "fen" with the setting "fen_night" and an assassin between the camera and the point it
 * looks at.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The zone "fen" at night.</summary>
public sealed class FenNight() : PlaceScene("fen", "fen_night")
{
    protected override void People(Node world)
    {
        Look(world, new(2.2f, 2.4f, -35), new(0, 5.4f, -10), 52);
        Person(JobType_e.Assassin, female: false, weapon: 1, world, new(0, .2f, -30.2f), 160);
    }
}
