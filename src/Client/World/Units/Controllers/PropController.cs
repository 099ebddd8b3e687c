namespace Ardo.World;

/// <summary>Controls an object in the world that does nothing by itself.</summary>
public class PropController : UnitController
{
    /// <summary>Whether characters can't walk through this unit.</summary>
    public virtual bool IsObstacle => GetControllerType() == eControllerType.PROP;

    public override eControllerType GetControllerType() => eControllerType.PROP;
}
