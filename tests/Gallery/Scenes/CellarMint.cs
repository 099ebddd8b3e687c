/*
 * Adds one warrior near the camera to the dungeon "mint" and looks past her into the room.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "mint".</summary>
public sealed class CellarMint() : CellarScene("mint")
{
    protected override void People(Node world)
    {
        Hero(JobType_e.Warrior, true, 1, world, new(.2f, 0, -4.6f), 196, "standing_idle01", .4f);
        Look(world, new(2.6f, 2.2f, -11.6f), new(-.4f, 3.3f, 10), 62);
    }
}
