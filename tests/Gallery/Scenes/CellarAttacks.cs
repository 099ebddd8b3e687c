/*
 * Lists for FoeSheet which boss stands in which row and at which seconds of its attack clips it is
 * shown, as pairs of warning and hit.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Each attack of the dungeon bosses in two poses: the warning and the hit.</summary>
public sealed class CellarAttacks : FoeSheet
{
    /// <summary>
    /// The warning comes at 1.18 seconds in both normal attacks and at 1.98 in "skill01"; the hit
    /// differs by boss. Six poses, 2.9 apart from -7.3, end at 7.2 and so stay centred.
    /// </summary>
    protected override (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows =>
    [
        ("plumber", .17f, -7.3f, 3.15f, 2.9f,
            [("attack01", 1.18f), ("attack01", 1.42f), ("attack02", 1.18f), ("attack02", 1.4f), ("skill01", 1.98f), ("skill01", 3.2f)]),
        ("stoker", .165f, -7.3f, 1.2f, 2.9f,
            [("attack01", 1.18f), ("attack01", 1.36f), ("attack02", 1.18f), ("attack02", 1.38f), ("skill01", 1.98f), ("skill01", 3.9f)]),
        ("paper_dragon", .19f, -7.3f, -.75f, 2.9f,
            [("attack01", 1.18f), ("attack01", 1.36f), ("attack02", 1.18f), ("attack02", 1.38f), ("skill01", 1.98f), ("skill01", 2.5f)]),
        ("mother_of_lamps", .185f, -7.3f, -2.7f, 2.9f,
            [("attack01", 1.18f), ("attack01", 1.38f), ("attack02", 1.18f), ("attack02", 1.62f), ("skill01", 1.98f), ("skill01", 2.2f)]),
        ("cellarer", .19f, -7.3f, -4.7f, 2.9f,
            [("attack01", 1.18f), ("attack01", 1.38f), ("attack02", 1.18f), ("attack02", 1.4f), ("skill01", 1.98f), ("skill01", 2.3f)]),
    ];
}
