/*
 * Fills the dungeon "abyss", which CellarScene.Fill has already placed, with the boss, his
 * ring-shaped warning, three heroes and rising particles, giving most positions through Round as
 * angle, distance and height.
 */
using ardo_define;
using Ardo.Combat;

namespace Ardo.Gallery.Scenes;

/// <summary>The boss of the "abyss" prepares the attack that floods the ground; only the raised middle stays safe.</summary>
public sealed class AbyssFloor() : CellarScene("abyss")
{
    protected override void People(Node world)
    {
        Foes.Foe("plumber", world, Round(12, 9.2f, -12.2f), 6, "skill01", 1.98f / 5.4f);
        // The heroes stand 3.2 to 6.4 from the middle, inside the ring that starts at 7.9.
        Warn(world, SkillGuideMeshes.Doughnut(48, 7.9f, 13.2f), new(0, -11.96f, 0));
        Hero(JobType_e.Warrior, false, 1, world, Round(262, 3.2f, -12), 170, "idle01", .3f);
        Hero(JobType_e.Archer, true, 1, world, Round(216, 6.3f, -12), 190, "run", .1f);
        Hero(JobType_e.Cleric, false, 1, world, Round(156, 6.4f, -12), 160, "run", .3f);
        Particles(world, Round(12, 8.6f, -6.4f), new(-90, 0, 0),
            "rate 40\nloop\nlife .7 1.3\nspeed 2 3.6\nspread 46\nfrom 1.2\ngravity 6\nsize .10 > .05\ncolor D8FFFA > 7CCBD500");
        Look(world, Round(188, 12.7f, -9.0f), Round(12, 8, -8.5f), 62);
    }
}
