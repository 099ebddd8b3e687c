/*
 * Supplies the rows for FoeSheet, which builds and poses them: eight monsters, one per row, all
 * with the same seven moments. The row index sets the height, from 3.62 down to -4.85.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Several monsters idle, walking, noticing a player, hit and dying.</summary>
public sealed class FoeLife : FoeSheet
{
    /// <summary>
    /// FoeSheet cuts each time to the clip's length, so "dead" at 9 shows the last pose of any
    /// shorter clip.
    /// </summary>
    static readonly (string, float)[] s_moments =
        [("idle01", .6f), ("walk_front", .1f), ("walk_front", .5f), ("notice", .45f), ("hit_pushed", .07f), ("dead", .3f), ("dead", 9)];

    protected override (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows =>
    [
        .. new[]
        {
            ("mother_sedge", .195f), ("founder", .18f), ("bellman", .30f), ("maskmonger", .37f), ("kettle_crab", .70f), ("lamp_moth", .62f),
            ("bellows_frog", .66f), ("capling", 1.2f),
        }.Select((foe, i) => (foe.Item1, foe.Item2, -5.9f, 3.62f - 1.21f * i, 2.25f, s_moments)),
    ];
}
