/*
 * Replaces the street view with a low camera that looks up from height 2.1 to 10.2, past one
 * archer.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The large lantern of "copperdeep" from below.</summary>
public sealed class CopperdeepLantern : Copperdeep
{
    protected override void Fill(Node world)
    {
        Place("copperdeep", world);
        Person(JobType_e.Archer, female: true, weapon: 1, world, On(-1.5f, 2.6f), 190);
        Look(world, new(-2.8f, 2.1f, -9.5f), new(1, 10.2f, 12), 62);
    }
}
