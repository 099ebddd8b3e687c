/*
 * Composes the boss, his ring-shaped warning, a barrel, three heroes and particles in evening
 * light. Positions are written as if the camera looked straight ahead, and At turns them about the
 * origin. Angles of figures need Turn added by hand to match.
 */
using ardo_define;
using Ardo.Combat;

namespace Ardo.Gallery.Scenes;

/// <summary>The boss "founder" before his strongest attack, which hits everything except the area beside the water barrel.</summary>
public sealed class FoeFounder : FoeScene
{
    // degrees; turns the scene towards the old columns
    const float Turn = 133;

    protected override void Fill(Node world)
    {
        Place("character_select", world);
        Evening(new(.62f, .36f, .24f), new(.13f, .14f, .30f), new(.16f, .08f, .10f), new(.16f, .13f, .26f), 110, "dusk_318_0");
        Look(world, At(-1.7f, 2.1f, -9.8f), At(.1f, 3.1f, 1), 56);
        Foes.Foe("founder", world, At(.4f, 0, 2), Turn + 8, "skill01", 1.98f / 5.4f);
        Prop("barrel", world, At(-3.6f, 0, -3.0f), default);
        // The hole of radius 1.5 is the safe area. The cleric stands .92 from its centre, while
        // the warrior at 4.2 and the sorceress at 6.6 are inside the ring.
        Warn(world, SkillGuideMeshes.Doughnut(40, 1.5f, 11), At(-3.3f, .06f, -3.4f));
        Hero(JobType_e.Warrior, false, 1, world, At(.6f, 0, -4.9f), Turn + 262, "run", .1f);
        Hero(JobType_e.Cleric, true, 1, world, At(-2.6f, 0, -4.0f), Turn + 170, "idle01", .2f);
        Hero(JobType_e.Sorceress, true, 1, world, At(3.3f, 0, -3.0f), Turn + 250, "run", .3f);
        Particles(world, At(.3f, 2.5f, .2f), default,
            "rate 70\nloop\nlife .5 1.2\nspeed 1 4\nspread 90\nfrom .5\ngravity -1\n"
            + "size .07 > .02\ncolor FFFFF0 > FFC050 > FF502000\nshape spark\nstretch .05");
        Particles(world, At(.3f, 2.3f, .1f), default, "burst 1\nduration .1\nlife 60\nsize 3.4\ncolor FFD08A66\nshape disc");
        Particles(world, At(.4f, 6.5f, 2.9f), default,
            "rate 9\nloop\nlife 1.4 2.2\nspeed .9 1.4\nspread 14\nfrom .2\nsize .5 > 1.3\ncolor 6A5A70A0 > 8A7A8800\ndim");
    }

    /// <summary>
    /// Turns about the vertical axis only, so heights stay as written.
    /// </summary>
    static Vector3 At(float x, float y, float z) => Vector3.Transform(new(x, y, z), SpaceMath.Euler(0, Turn, 0));
}
