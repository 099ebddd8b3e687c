/*
 * Gives FoeSheet two rows of the same monster, its general animations above and its attacks below.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>The monster "overdue_book": idle, walking, dying and in its attacks.</summary>
public sealed class CellarBook : FoeSheet
{
    /// <summary>
    /// Five poses need a step of 3.2 and six only 2.6 to fill nearly the same width.
    /// </summary>
    protected override (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows =>
    [
        ("overdue_book", .8f, -6.4f, .6f, 3.2f, [("idle01", 1), ("walk_front", .4f), ("notice", .6f), ("hit_pushed", .07f), ("dead", 2.7f)]),
        ("overdue_book", .8f, -6.4f, -4, 2.6f,
            [("attack01", 1.18f), ("attack01", 1.36f), ("attack02", 1.18f), ("attack02", 1.38f), ("skill01", 1.98f), ("skill01", 2.2f)]),
    ];
}
