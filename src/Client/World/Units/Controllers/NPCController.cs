using Ardo.Combat;
using unit_meta;

namespace Ardo.World;

/// <summary>Leads somebody who lives in the world.</summary>
public class NPCController : PropController
{
    /// <summary>Nobody walks through somebody who has something to say.</summary>
    public override bool IsObstacle => p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc;

    public override eControllerType GetControllerType() => eControllerType.CREATURE;

    public override void playAni_OnLoadingComplete()
    {
        BuffManager.Instance?.RefreshBuff(this);
        base.playAni_OnLoadingComplete();
    }
}
