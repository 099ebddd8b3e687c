/*
 * Sets the zone "fen" in the light "fen_dusk" behind a sorceress, with the camera looking slightly
 * upwards.
 */
using ardo_define;

namespace Ardo.Gallery.Scenes;

/// <summary>The zone "fen" at sunset.</summary>
public sealed class FenDusk() : PlaceScene("fen", "fen_dusk")
{
    protected override void People(Node world)
    {
        Look(world, new(24, 2.7f, -19), new(17.6f, 7.6f, 24), 52);
        Person(JobType_e.Sorceress, female: true, weapon: 1, world, new(23.6f, .2f, -12.9f), 164);
    }
}
