/*
 * Freezes the boss during "skill01", with the marked area in front of him and three heroes around
 * it.
 */
using ardo_define;
using Ardo.Combat;

namespace Ardo.Gallery.Scenes;

/// <summary>The boss of the "inferno" before his strongest attack.</summary>
public sealed class InfernoStoker() : CellarScene("inferno")
{
    protected override void People(Node world)
    {
        Foes.Foe("stoker", world, new(.4f, 0, 18), 4, "skill01", 1.98f / 5.4f);
        // The yaw is the boss's 4 degrees plus 180, so both must change together. The height .14
        // lifts the mark above the floor at 0.
        Warn(world, SkillGuideMeshes.Sector(-38, 38, 11), new(.4f, .14f, 16), 184);
        Hero(JobType_e.Warrior, false, 1, world, new(-4.6f, 0, 8.6f), 110, "run", .1f);
        Hero(JobType_e.Sorceress, true, 1, world, new(4.8f, 0, 7.4f), 250, "run", .3f);
        Hero(JobType_e.Assassin, true, 1, world, new(6.8f, 0, 14.2f), 60, "attack01", .2f);
        Inferno.Sparks(world, new(0, .4f, 15));
        Look(world, new(-1.4f, 2.5f, 1.6f), new(.5f, 4.2f, 17), 60);
    }
}
