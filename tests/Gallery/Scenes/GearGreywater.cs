namespace Ardo.Gallery.Scenes;

/// <summary>The armour sets for levels 11 to 20.</summary>
public sealed class GearGreywater : Gear
{
    protected override void Fill(Node world) => Band(5, world);
}
