/*
 * Supplies a clip sheet with eight moments from the skill clips and one row for each class; the
 * figures alternate between male and female from column to column, starting with male.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>Skill animations of each class.</summary>
public sealed class SkillClips : ClipSheet
{
    protected override (string Clip, float Part)[] Moments =>
    [
        ("skill03", .25f), ("skill03", .42f), ("skill04", .24f), ("skill04", .4f), ("skill05", .3f), ("skill05", .52f), ("skill06", .34f), ("skill07", .3f),
    ];

    protected override int Rows => Jobs.Length;

    protected override Node Figure(int row, int column, Node world) => Person(Jobs[row], female: column % 2 == 1, weapon: 1, world, default, 0);
}
