using Ardo.Combat;
using skill_meta;

namespace Ardo.World;

// Casting the fishing line.
public sealed partial class PCController
{
    public void CommandFishing()
    {
        if (SkillManager.Instance.GetExtraSkill(SkillType_e.Fishing) is not { } skill || !p_UnitState.IsSkillChangePossible(skill)) return;
        m_Wish = null;
        ClearCombo();
        OnFishingSkill(skill);
    }

    /// <summary>Casts the line once, towards the nearest fishing spot.</summary>
    public void OnFishingSkill(skill_data skill)
    {
        MoveStop(bForceStop: true);
        p_TargetProcessor.setFishingTarget();
        UnitController? spot = p_TargetProcessor.p_Target;
        Vector3 way = spot is null ? GetAttackDir() : LogicFunc.GetTargetDir(spot.p_Transform.Position, p_Transform.Position);
        p_UnitState.ChangeState(UnitState.eSTATE.Fishing, new UnitState.FishingParam(skill, UnitSkill.E_PROCESS.CastToFinish, way, spot));
    }

    /// <summary>Ends the waiting phase of the running skill, so that its final phase begins at once.</summary>
    public void shotStartForce() => p_UnitSkill.shotStartForce();
}
