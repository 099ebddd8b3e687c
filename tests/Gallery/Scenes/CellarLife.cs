/*
 * Shows five bosses through FoeSheet, one in each row, all at the same moments.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The dungeon bosses idle, walking, noticing a player, hit and dying.</summary>
public sealed class CellarLife : FoeSheet
{
    /// <summary>
    /// Shared by all rows, so a change here alters a whole column. Eight poses, 2.1 apart from
    /// -7.4, end at 7.3.
    /// </summary>
    static readonly (string Clip, float Seconds)[] s_moments =
    [
        ("idle01", .1f), ("idle01", 2.3f), ("walk_front", .3f), ("walk_front", .8f), ("notice", .8f), ("hit_pushed", .08f), ("dead", 1), ("dead", 3f),
    ];

    protected override (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows =>
    [
        ("plumber", .17f, -7.4f, 3.15f, 2.1f, s_moments),
        ("stoker", .165f, -7.4f, 1.2f, 2.1f, s_moments),
        ("paper_dragon", .19f, -7.4f, -.75f, 2.1f, s_moments),
        ("mother_of_lamps", .185f, -7.4f, -2.7f, 2.1f, s_moments),
        ("cellarer", .19f, -7.4f, -4.7f, 2.1f, s_moments),
    ];
}
