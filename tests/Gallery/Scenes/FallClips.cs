/*
 * Swaps the moments of ClipSheet for those of a fall and gives one row to each class.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Each class knocked down, getting up, dead and being revived.</summary>
public sealed class FallClips : ClipSheet
{
    /// <summary>
    /// Keep eight entries, since ClipSheet centres its columns for that number.
    /// </summary>
    protected override (string Clip, float Part)[] Moments =>
    [
        ("hit_knockdown", .6f), ("hit_knockdown_loop", 0), ("hit_getup", .4f), ("dead", .7f), ("die", 0), ("revival", .2f), ("revival", .4f), ("revival", .6f),
    ];

    protected override int Rows => Jobs.Length;

    protected override Node Figure(int row, int column, Node world) => Person(Jobs[row], female: column % 2 == 1, weapon: 1, world, default, 0);
}
