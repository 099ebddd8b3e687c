namespace Ardo.Gallery.Scenes;

/// <summary>Each class in several animations, alternating male and female characters.</summary>
public sealed class ClassClips : ClipSheet
{
    protected override int Rows => Jobs.Length;

    protected override Node Figure(int row, int column, Node world) =>
        Person(Jobs[row], female: column % 2 == 1, weapon: 1, world, default, 0);
}
