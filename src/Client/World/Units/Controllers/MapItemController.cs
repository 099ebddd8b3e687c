namespace Ardo.World;

/// <summary>Controls an item on the ground. Characters can walk over it.</summary>
public sealed class MapItemController : UnitController
{
    public override eControllerType GetControllerType() => eControllerType.MAPITEM;
}
