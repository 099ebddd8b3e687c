namespace Ardo.World;

/// <summary>The unit's state machine. A table gives for each state how it starts, how long it goes on and which state follows.</summary>
public sealed partial class UnitState : UnitComponet
{
    const eSTATE DOWN = eSTATE.Dead | eSTATE.Die | eSTATE.DeadPvp;
    const eSTATE AIR = eSTATE.HitAir | eSTATE.HitAirHit, FLOOR = eSTATE.Knockdown | eSTATE.HitKnockdownLoop;
    const eSTATE HIT = eSTATE.HitUpPush | AIR | FLOOR;
    const eSTATE SEATED = eSTATE.Sit | eSTATE.ChairSit;

    /// <summary>States that neither movement nor a skill of the unit can interrupt.</summary>
    const eSTATE BUSY = DOWN | HIT | eSTATE.HitGuard | eSTATE.Revival | eSTATE.Spawn | eSTATE.Pull;

    IParam? m_param;
    eSTATE m_eState = eSTATE.Idle;
    float m_fTime;

    public eSTATE CurrentState => m_eState;

    public override void Release()
    {
        End();
        (m_eState, m_param, m_fTime) = (eSTATE.Idle, null, 0);
        base.Release();
    }

    /// <summary>Whether the unit may change from its current state to the given one. bForce allows every change.</summary>
    public bool IsChange(eSTATE state, bool bForce)
    {
        if (m_Owner is not { } unit) return false;
        if (bForce) return true;
        if ((CurrentState & DOWN) != 0) return state == eSTATE.Revival;
        return state switch
        {
            eSTATE.Idle => (CurrentState & (eSTATE.Move | SEATED | eSTATE.Gather | eSTATE.Fishing)) != 0,
            // Other units have already moved on the server, so here they start to move even if their current animation hasn't ended.
            eSTATE.Move => unit is PCController ? IsMoveAble() : (CurrentState & (BUSY | SEATED)) == 0,
            eSTATE.Skill => (CurrentState & (eSTATE.Revival | eSTATE.Pull)) == 0,
            _ => CurrentState != eSTATE.Revival || (state & DOWN) != 0,
        };
    }

    public void ChangeState(eSTATE state, IParam? param = null, bool bForce = false)
    {
        if (!IsChange(state, bForce) || (state == CurrentState && state is eSTATE.Idle or eSTATE.Move)) return;
        End();
        (m_eState, m_param, m_fTime) = (state, param, 0);
        s_Conducts[state].Begin(this);
        m_Owner?.OnState();
    }

    /// <summary>Plays the current state's animation on a model that has just been loaded or changed.</summary>
    public void Resume()
    {
        // A change of equipment may call this after the unit has left the world. The owner is null then.
        if (m_Owner is not null && (CurrentState & (eSTATE.Idle | eSTATE.Move | eSTATE.Spawn | eSTATE.Die | SEATED)) != 0) s_Conducts[CurrentState].Begin(this);
    }

    /// <summary>Shows that the unit has drawn its weapon or put it away. A unit that is idle plays the animation for this change first.</summary>
    public void ChangeStance()
    {
        // In the frame in which the unit leaves the world, its owner is null.
        if (m_Owner is not null && IsIdle()) PlayIdle(changesStance: true);
        else Resume();
    }

    /// <summary>Plays a gathering animation for fTime seconds.</summary>
    public void GatherMode(gimmick_meta.GimmickType_e eGimmickType, float fTime, Vector3 vDir) =>
        ChangeState(eSTATE.Gather, new GatherParam(fTime, vDir, eGimmickType));

    /// <summary>Starts or ends the stun animation; a unit that becomes stunned stops moving.</summary>
    public void OnStun()
    {
        if (m_Owner?.p_UnitData.IsStun == true && IsMove()) m_Owner.p_UnitAgent.MoveStop();
        if (IsIdle()) Resume();
    }

    public void UpdateState()
    {
        if (m_Owner is null) return;
        m_fTime += Clock.Delta;
        StateBehavior stateBehavior = s_Conducts[CurrentState];
        if (!stateBehavior.GoesOn(this)) ChangeState(stateBehavior.Next, bForce: true);
    }

    void End()
    {
        if (m_Owner is { } unit) s_Conducts[CurrentState].End?.Invoke(unit);
    }
}
