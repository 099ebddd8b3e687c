namespace Ardo.Gallery.Scenes;

/// <summary>The monsters of the first field knocked down, getting up, stunned and dead.</summary>
public sealed class WildFalls : WildClips
{
    protected override (string Clip, float Part)[] Moments =>
    [
        ("hit_knockdown", .3f), ("hit_knockdown", .6f), ("hit_knockdown_loop", .2f), ("hit_getup", .2f), ("hit_getup", .4f),
        ("hit_getup", .65f),
        ("stun_idle", .2f), ("die", 0),
    ];
}
