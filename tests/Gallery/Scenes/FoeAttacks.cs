/*
 * Lists poses of two bosses and six smaller monsters for FoeSheet, always a warning followed by
 * its hit. Each boss fills a row of its own with six poses. The smaller monsters share rows in
 * pairs, with four poses each.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Each attack of several monsters in two poses: the warning and the hit.</summary>
public sealed class FoeAttacks : FoeSheet
{
    /// <summary>
    /// In a shared row the left monster runs from -7.9 to -1.75 and the right one from .95 to 7.4,
    /// so a larger step or another pose would make them overlap.
    /// </summary>
    protected override (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows =>
    [
        ("mother_sedge", .29f, -7.4f, 2.95f, 2.9f,
            [("attack01", 1.15f), ("attack01", 1.36f), ("attack02", 1.18f), ("attack02", 1.36f), ("skill01", 2.4f), ("skill01", 2.84f)]),
        ("founder", .25f, -7.4f, .72f, 2.9f,
            [("attack01", 1.18f), ("attack01", 1.36f), ("attack02", 1.18f), ("attack02", 1.42f), ("skill01", 1.98f), ("skill01", 4)]),
        ("capling", 1.22f, -7.9f, -1.22f, 2.05f, [("attack01", .58f), ("attack01", .72f), ("attack02", .58f), ("attack02", .72f)]),
        ("bellows_frog", .72f, .95f, -1.22f, 2.15f, [("attack01", .58f), ("attack01", .74f), ("attack02", .58f), ("attack02", .72f)]),
        ("lamp_moth", .58f, -7.9f, -2.98f, 2.05f, [("attack01", .5f), ("attack01", .92f), ("attack02", .5f), ("attack02", .74f)]),
        ("kettle_crab", .80f, .95f, -3.05f, 2.15f, [("attack01", .58f), ("attack01", .74f), ("attack02", .58f), ("attack02", .74f)]),
        ("maskmonger", .46f, -7.9f, -4.88f, 2.05f, [("attack01", .58f), ("attack01", .82f), ("attack02", .58f), ("attack02", .74f)]),
        ("bellman", .37f, .95f, -4.88f, 2.15f, [("attack01", 1.18f), ("attack01", 1.36f), ("attack02", .58f), ("attack02", .8f)]),
    ];
}
