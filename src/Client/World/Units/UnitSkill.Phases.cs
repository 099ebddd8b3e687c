using Ardo.Wire;
using action_meta;
using skill_meta;

namespace Ardo.World;

// The nine phases of a skill: cast, shot and finish, each with a start, a loop and an end.
public sealed partial class UnitSkill
{
    bool IsLoop => p_eState is E_STATE.CastLoop or E_STATE.ShotLoop or E_STATE.FinishLoop;

    /// <summary>Returns a skill's attack events in their order. An event that hits several times is in the list once for each hit.</summary>
    public IReadOnlyList<timeline_event> AttackEventsOf(skill_data row)
    {
        if (!m_SkillAttackEventList.TryGetValue(row.Meta_id, out List<timeline_event>? blows))
            m_SkillAttackEventList[row.Meta_id] = blows = createSkillAttackEvent(row);
        return blows;
    }

    List<timeline_event> createSkillAttackEvent(skill_data row) => SkillHits.Of(row, action => m_Owner?.p_UnitAnimation.getActionData(action));

    void SetState(E_STATE state)
    {
        if (state is E_STATE.Destroy or E_STATE._None_ || SkillMetaData is not { } row || m_Owner is not { } unit)
        {
            DestroyState();
            return;
        }
        bool again = state == p_eState;
        p_eState = state;
        m_eNextState = state switch
        {
            E_STATE.CastEnd when m_nProcess.HasFlag(E_PROCESS.ToCast) => E_STATE.Destroy,
            E_STATE.ShotEnd when m_nProcess.HasFlag(E_PROCESS.ToShot) => E_STATE.Destroy,
            _ => state + 1,
        };
        (int action, int times, _) = SkillPhase.Of(row, (int)state - 1);
        if (IsLoop)
        {
            if (!again) m_LoopCount = times;
            m_fElapsedLoopTime = 0;
            if (m_LoopCount > 0) unit.p_UnitAnimation.Play(action, bLoop: false, FADE, isLoopEnd: m_LoopCount == 1);
            return;
        }
        unit.p_UnitAnimation.Play(action, bLoop: false, FADE);
        if (unit is not PCController pc) return;
        if (state == E_STATE.CastStart) pc.ReqCastSkill(row.Meta_id);
        else if (state == E_STATE.ShotStart) pc.TellShotSkill(row.Meta_id, m_ShotTarget?.p_UnitData.InstantID ?? -1, row.Shot_start, m_vAttackDir);
    }

    bool GoesOn(UnitController unit)
    {
        UnitAnimation animation = unit.p_UnitAnimation;
        skill_data row = SkillMetaData!;
        SkillPhase phase = SkillPhase.Of(row, (int)p_eState - 1);
        bool shown = animation.IsCurrent(phase.Action);
        if (!IsLoop) return shown && animation.IsPlaying;
        if (p_eState == E_STATE.ShotLoop && row.SkillType == SkillType_e.AI_Move) return false;
        m_fElapsedLoopTime += Clock.Delta;
        if (m_LoopCount > 0 && shown && DefaultLoopCondition(phase.Milliseconds * 0.001f)) return true;
        if ((row.SkillType == SkillType_e.Fishing && FishingManager.IsExplained) || m_LoopCount-- >= 2) m_eNextState = p_eState;
        else m_eNextState = p_eState + 1;
        return false;
    }

    /// <summary>Whether a loop phase continues, because its time isn't over or its animation clip hasn't reached its end.</summary>
    bool DefaultLoopCondition(float fConditionTime) => m_fElapsedLoopTime < fConditionTime || m_Owner!.p_UnitAnimation.GetCurAniNormalizedTime() is > 0 and < 1;
}
