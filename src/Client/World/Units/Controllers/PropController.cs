namespace Ardo.World;

/// <summary>Leads something that stands in the world and does nothing by itself.</summary>
public class PropController : UnitController
{
    /// <summary>Nobody walks through it.</summary>
    public virtual bool IsObstacle => GetControllerType() == eControllerType.PROP;

    public override eControllerType GetControllerType() => eControllerType.PROP;
}
