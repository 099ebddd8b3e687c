using Ardo.Combat;
using unit_meta;

namespace Ardo.World;

/// <summary>Controls a living unit. Base of the controllers for monsters and characters.</summary>
public class NPCController : PropController
{
    /// <summary>Whether characters can't walk through the unit: only if it is a normal NPC.</summary>
    public override bool IsObstacle => p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc;

    public override eControllerType GetControllerType() => eControllerType.CREATURE;

    public override void playAni_OnLoadingComplete()
    {
        BuffManager.Instance?.RefreshBuff(this);
        base.playAni_OnLoadingComplete();
    }
}
