/*
 * Shows the dungeon from its entrance, with two heroes near the camera and the boss far behind
 * them. The base class takes the dungeon's name, and People adds the figures, the sparks and the
 * view. InfernoStoker uses Sparks too.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon "inferno" from its entrance, with its boss.</summary>
public sealed class Inferno() : CellarScene("inferno")
{
    public override float Seconds => 3;

    protected override void People(Node world)
    {
        Hero(JobType_e.Warrior, false, 1, world, new(-.9f, 0, -30.8f), 176, "standing_idle01", .2f);
        Hero(JobType_e.Cleric, true, 1, world, new(.9f, 0, -29.6f), 150, "standing_idle01", .6f);
        // The last argument is a fraction of the clip, while Hero above takes seconds.
        Foes.Foe("stoker", world, new(.3f, 0, 12), 2, "idle01", .05f);
        Sparks(world, new(0, .4f, -24));
        Look(world, new(1.6f, 2.5f, -37.6f), new(-.9f, 4.0f, -10), 62);
    }

    /// <summary>Adds the sparks that rise over the fires.</summary>
    internal static void Sparks(Node world, Vector3 at) =>
        Particles(world, at, default,
            "rate 40\nloop\nlife 2 4\nspeed .4 1.2\nspread 30\nfrom 8\nsize .09 > .03\ncolor FFE9B000 > FFC860 > FF702000\nshape spark");
}
