/*
 * Puts an archer between the camera and the boss "cellarer", who stands farther back, so that the
 * picture shows both in depth.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "darknest".</summary>
public sealed class CellarDark() : CellarScene("darknest")
{
    protected override void People(Node world)
    {
        Hero(JobType_e.Archer, true, 1, world, new(.8f, 0, -4.4f), 200, "standing_idle01", .4f);
        Foes.Foe("cellarer", world, new(1.4f, 0, 5), 10, "idle01", .25f);
        Look(world, new(-2.2f, 2.2f, -11.4f), new(1.2f, 3.6f, 8), 62);
    }
}
