using Ardo.Combat;

namespace Ardo.World;

/// <summary>Leads somebody who lives in the world.</summary>
public class NPCController : PropController
{
    public override eControllerType GetControllerType() => eControllerType.CREATURE;

    public override void playAni_OnLoadingComplete()
    {
        BuffManager.Instance?.RefreshBuff(this);
        base.playAni_OnLoadingComplete();
    }
}
