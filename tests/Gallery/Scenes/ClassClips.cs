namespace Ardo.Gallery.Scenes;

/// <summary>The classes in motion, man and woman in turn.</summary>
public sealed class ClassClips : ClipSheet
{
    protected override int Rows => Jobs.Length;

    protected override Node Figure(int row, int column, Node world) =>
        Person(Jobs[row], female: column % 2 == 1, weapon: 1, world, default, 0);
}
