using System.Collections.Frozen;
using unit_meta;

namespace Ardo.World;

/// <summary>What the unit does now. Each state is a row: which action shows it, and what follows.</summary>
public sealed class UnitState : UnitComponet
{
    [Flags]
    public enum eSTATE
    {
        None = 0,
        Idle = 1,
        Move = 2,
        Spawn = 4,
        Dead = 32,
        Die = 64,
        Revival = 128,
        Skill = 256,
        Sit = 8192,
        HitUpPush = 131072,
    }

    const float FADE = 0.15f;
    const eSTATE DOWN = eSTATE.Dead | eSTATE.Die, BUSY = DOWN | eSTATE.Revival | eSTATE.Skill | eSTATE.HitUpPush | eSTATE.Spawn;

    static readonly FrozenDictionary<eSTATE, Motion> s_Motions = new Dictionary<eSTATE, Motion>
    {
        [eSTATE.Idle] = new([AniType_e.Standing_Idle01, AniType_e.Idle01]),
        [eSTATE.Move] = new([AniType_e.Run_Normal, AniType_e.Run]),
        [eSTATE.Spawn] = new([AniType_e.Spawn], eSTATE.Idle),
        [eSTATE.Dead] = new([AniType_e.Dead], eSTATE.Die),
        [eSTATE.Die] = new([AniType_e.Die]),
        [eSTATE.Revival] = new([AniType_e.Revival, AniType_e.Hit_Getup], eSTATE.Idle),
        [eSTATE.Skill] = new([], eSTATE.Idle),
        [eSTATE.Sit] = new([AniType_e.Sit_Loop]),
        [eSTATE.HitUpPush] = new([AniType_e.Hit_Pushed], eSTATE.Idle),
    }.ToFrozenDictionary();

    /// <summary>An action that shows a state, the best first, and the state after it; without one the action goes round.</summary>
    readonly record struct Motion(AniType_e[] Actions, eSTATE Next = eSTATE.None);

    int m_nSkillAction;

    public eSTATE CurrentState { get; private set; } = eSTATE.Idle;

    public bool IsDead() => (CurrentState & DOWN) != 0 || m_Owner?.p_UnitData.Health <= 0;

    public bool IsMoveAble() => (CurrentState & BUSY) == 0 && !IsDead();

    public override void Release()
    {
        CurrentState = eSTATE.Idle;
        base.Release();
    }

    /// <summary>The dead only rise again, and no step breaks a deed off.</summary>
    public bool IsChange(eSTATE state)
    {
        if ((CurrentState & DOWN) != 0) return state == eSTATE.Revival;
        return state is not (eSTATE.Move or eSTATE.Idle) || (CurrentState & BUSY) == 0;
    }

    public void ChangeState(eSTATE state, bool bForce = false)
    {
        if (!bForce && ((state == CurrentState && state is eSTATE.Idle or eSTATE.Move) || !IsChange(state))) return;
        CurrentState = state;
        Resume();
        m_Owner?.p_UnitRender.OnState(state);
    }

    /// <summary>Shows an action of a skill.</summary>
    public void PlaySkill(int nActionMetaId)
    {
        m_nSkillAction = nActionMetaId;
        ChangeState(eSTATE.Skill);
    }

    /// <summary>Shows the present state from its start, as on a model that has just come.</summary>
    public void Resume()
    {
        if (m_Owner?.p_UnitAnimation is not { } animation) return;
        Motion motion = s_Motions[CurrentState];
        int action = CurrentState == eSTATE.Skill ? m_nSkillAction : ActionOf(animation, motion);
        animation.Play(action, bLoop: motion.Next == eSTATE.None, FADE);
    }

    public void UpdateState()
    {
        if (m_Owner is not { } unit) return;
        if (CurrentState is eSTATE.Idle or eSTATE.Move)
        {
            ChangeState(unit.p_UnitAgent.p_IsMove ? eSTATE.Move : eSTATE.Idle);
            if (CurrentState == eSTATE.Move) KeepStep(unit);
        }
        else if (s_Motions[CurrentState].Next is not eSTATE.None and var next && !unit.p_UnitAnimation.IsPlaying) ChangeState(next, bForce: true);
        if (CurrentState != eSTATE.Skill) unit.p_UnitSkill.StopSkill();
    }

    int ActionOf(UnitAnimation animation, Motion motion)
    {
        if (CurrentState == eSTATE.Move && !Runs(m_Owner!) && animation.getActionMetaKey(AniType_e.Walk_Front) is not 0 and var walk) return walk;
        return motion.Actions.Select(animation.getActionMetaKey).FirstOrDefault(action => action != 0);
    }

    /// <summary>Feet go as fast as the ground passes below them.</summary>
    void KeepStep(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        double own = Runs(unit) ? row.Run_speed : row.Walk_speed;
        unit.p_UnitAnimation.Speed = own > 0 ? Math.Clamp((float)(unit.p_UnitAgent.Speed / own), 0.5f, 2) : 1;
    }

    static bool Runs(UnitController unit) => unit.p_UnitAgent.Speed > unit.p_UnitData.UnitMetaData.Walk_speed * 1.2;
}
