/*
 * Looks across a round floor at a cleric, whose angle of 282 lies almost opposite the camera's
 * 112.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>One floor of the dark lair.</summary>
public sealed class CellarWatch() : CellarScene("dark_lair")
{
    protected override void People(Node world)
    {
        Hero(JobType_e.Cleric, true, 1, world, Round(282, 1.9f, -6), 300, "standing_idle01", .4f);
        Look(world, Round(112, 5.0f, -3.9f), Round(290, 9, -2.9f), 74);
    }
}
