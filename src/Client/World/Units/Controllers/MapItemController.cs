namespace Ardo.World;

/// <summary>Leads a thing that lies on the ground; everybody walks over it.</summary>
public sealed class MapItemController : UnitController
{
    public override eControllerType GetControllerType() => eControllerType.MAPITEM;
}
