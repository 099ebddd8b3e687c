namespace Ardo.World;

/// <summary>Leads the character of another player, as the server tells.</summary>
public class OtherPCController : MonsterController
{
    public override eControllerType GetControllerType() => eControllerType.PLAYER;

    protected override void OnModel() => UnitManager.UpdateParts(this);
}
