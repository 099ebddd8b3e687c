namespace Ardo.Gallery.Scenes;

/// <summary>The great foes of the cellars at rest, walking, noticing somebody, hit, falling and lying.</summary>
public sealed class CellarLife : FoeSheet
{
    protected override (string Name, float Scale, float X, float Y, float Step, (string Clip, float Seconds)[] Moments)[] Rows =>
    [
        .. new[] { ("plumber", .17f, 3.15f), ("stoker", .165f, 1.2f), ("paper_dragon", .19f, -.75f), ("mother_of_lamps", .185f, -2.7f),
            ("cellarer", .19f, -4.7f) }
            .Select(foe => (foe.Item1, foe.Item2, -7.4f, foe.Item3, 2.1f,
                new[] { ("idle01", .1f), ("idle01", 2.3f), ("walk_front", .3f), ("walk_front", .8f), ("notice", .8f), ("hit_pushed", .08f),
                    ("dead", 1), ("dead", 3f) })),
    ];
}
