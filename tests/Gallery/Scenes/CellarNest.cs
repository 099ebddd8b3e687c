/*
 * Shows the boss "mother_of_lamps", raised by .4, behind an assassin who stands nearer to the
 * camera and off to the side.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "nest" with its boss.</summary>
public sealed class CellarNest() : CellarScene("nest")
{
    protected override void People(Node world)
    {
        Hero(JobType_e.Assassin, true, 1, world, new(-2.6f, 0, -6.6f), 192, "standing_idle01", .4f);
        Foes.Foe("mother_of_lamps", world, new(1.4f, .4f, 2.2f), 14, "idle01", .3f);
        Look(world, new(-3.2f, 1.9f, -13.6f), new(1, 5.2f, 4), 62);
    }
}
