namespace Ardo.World;

/// <summary>Leads somebody who lives in the world.</summary>
public class NPCController : UnitController
{
    public override eControllerType GetControllerType() => eControllerType.CREATURE;
}
