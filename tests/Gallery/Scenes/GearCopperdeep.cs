namespace Ardo.Gallery.Scenes;

/// <summary>The armour sets for levels 21 to 30.</summary>
public sealed class GearCopperdeep : Gear
{
    protected override void Fill(Node world) => Band(6, world);
}
