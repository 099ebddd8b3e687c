namespace Ardo.Gallery.Scenes;

/// <summary>The gear of levels 11 to 20.</summary>
public sealed class GearGreywater : Gear
{
    protected override void Fill(Node world) => Band(5, world);
}
