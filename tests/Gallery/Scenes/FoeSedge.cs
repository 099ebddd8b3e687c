/*
 * Builds the pull attack as a still: Fill places the field, sets the light and camera, then adds
 * the boss, two running heroes and two particle systems.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The boss "mother_sedge" pulls the players towards her.</summary>
public sealed class FoeSedge : FoeScene
{
    protected override void Fill(Node world)
    {
        Place("field01", world);
        Evening(new(.40f, .42f, .36f), new(.12f, .21f, .27f), new(.07f, .10f, .10f), new(.15f, .27f, .28f), 90, "dusk_318_0");
        Look(world, new(-26.9f, 1.95f, -23.9f), new(-28.9f, 2.25f, -14.5f), 60);
        // Foe expects a fraction of the clip, not seconds: 2.4 / 4.2 is about .57, which is second
        // 2.4 if the clip lasts 4.2 seconds.
        Foes.Foe("mother_sedge", world, new(-29.0f, -1.4f, -13.8f), 10, "skill01", 2.4f / 4.2f);
        Hero(JobType_e.Archer, false, 1, world, new(-25.2f, .45f, -20.3f), 128, "run", .1f);
        Hero(JobType_e.Assassin, true, 1, world, new(-30.9f, .45f, -19.9f), 215, "run", .3f);
        // Leaves start between the heroes and the camera's target.
        Particles(world, new(-29.3f, 1.4f, -19.8f), new(80, 0, 0),
            "rate 40\nloop\nlife .7 1.1\nspeed 2.5 4\nspread 12\nfrom 1.9\n"
            + "size .16 > .08\ncolor C9D26A00 > C9D26A > FFE08A\nshape leaf\nspin 220\ndim");
        Particles(world, new(-29, 1.2f, -17), default,
            "rate 16\nloop\nlife 3 5\nspeed .1 .3\nfrom 6\nsize .06\ncolor FFE9A000 > FFE9A0 > FFE9A000");
    }
}
