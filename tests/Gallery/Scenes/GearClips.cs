namespace Ardo.Gallery.Scenes;

/// <summary>Armour and costumes in several animations, to check that they don't cut into the body.</summary>
public sealed class GearClips : ClipSheet
{
    protected override (string Clip, float Part)[] Moments =>
        [("run", .2f), ("run", .65f), ("attack01", .4f), ("attack03", .4f), ("hit_pushed", .15f), ("chair01", 0), ("sit_loop", 0), ("dead", 1)];

    protected override int Rows => 6;

    protected override Node Figure(int row, int column, Node world) => row < 5
        ? Gear.Dressed(Jobs[row], column % 2 == 1, 5 + column / 2 % 2, world, default, 0)
        : Gear.Plain(column % 2 == 1, 1 + column, 1 + column, 1 + column, world, default, 0);
}
