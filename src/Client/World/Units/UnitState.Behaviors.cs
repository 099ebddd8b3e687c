using System.Collections.Frozen;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using gimmick_meta;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// How each state starts, continues and ends.
public sealed partial class UnitState
{
    const float FADE = 0.15f, HIT_FADE = 0.05f;

    /// <summary>Seconds before the body of a boss in the open world dissolves.</summary>
    const float FIELD_BOSS_SECONDS = 9;

    static readonly FrozenDictionary<eSTATE, StateBehavior> s_Conducts = new Dictionary<eSTATE, StateBehavior>
    {
        [eSTATE.Idle] = new(state => state.PlayIdle(), state => state.KeepIdle(), eSTATE.Move),
        [eSTATE.Move] = new(state => state.PlayMove(), state => state.KeepStep(), eSTATE.Idle),
        [eSTATE.Spawn] = new(state => state.Play(state.Param<SpawnParam>()?.eType ?? AniType_e.Spawn, 0), state => state.IsPlaying, eSTATE.Idle),
        [eSTATE.Dead] = new(state => state.BeginDead(), state => state.SlideBack(), eSTATE.Die),
        [eSTATE.DeadPvp] = new(state => state.BeginBeaten(), state => state.IsPlaying, eSTATE.HitKnockdownLoop),
        [eSTATE.Die] = new(state => state.BeginDie(), _ => true, eSTATE.Idle),
        [eSTATE.Revival] = new(state => state.m_bRisen = false, state => state.Rise(), eSTATE.Idle),
        [eSTATE.Skill] = new(state => state.BeginSkill(), state => !state.m_Owner!.p_UnitSkill.Finished, eSTATE.Idle, unit => unit.p_UnitSkill.StopSkill()),
        [eSTATE.Gather] = new(state => state.BeginGather(), state => state.m_fTime < state.Param<GatherParam>()?.fTime, eSTATE.Idle, EndGather),
        [eSTATE.Fishing] = new(state => state.BeginFishing(), _ => true, eSTATE.Idle, unit => unit.p_UnitState.EndFishing()),
        [eSTATE.Rotate] = new(state => state.BeginRotate(), state => state.Rotate(), eSTATE.Idle),
        [eSTATE.Sit] = new(state => state.BeginSit(), state => state.GoOnSitting(), eSTATE.Idle),
        [eSTATE.ChairSit] = new(state => state.Play(AniType_e.ChairSit_Loop, FADE, bLoop: true), _ => true, eSTATE.Idle, EndChair),
        [eSTATE.Pull] = new(state => state.BeginPull(), state => state.Pull(), eSTATE.Idle),
        [eSTATE.HitUpPush] = new(state => state.BeginHit(), state => state.IsPlaying || state.m_Owner!.p_UnitAgent.IsPushed, eSTATE.Idle),
        [eSTATE.HitAir] = new(state => state.BeginAir(), state => state.m_fTime < state.Param<HitAirParam>()?.fTime, eSTATE.Knockdown),
        [eSTATE.HitAirHit] = new(state => state.BeginAirHit(), state => state.IsPlaying, eSTATE.Knockdown),
        [eSTATE.Knockdown] = new(state => state.BeginFall(), state => state.IsPlaying, eSTATE.HitKnockdownLoop),
        [eSTATE.HitKnockdownLoop] = new(state => state.BeginLying(), state => state.Lie(), eSTATE.Idle),
        [eSTATE.HitGuard] = new(state => state.Play(AniType_e.Hit_Guard, HIT_FADE), state => state.IsPlaying, eSTATE.Idle),
    }.ToFrozenDictionary();

    float m_fSlide, m_fTurnedFrom;
    bool m_bRisen, m_bChangesStance;

    /// <summary>The id of the action with which the unit gets up after a knockdown; 0 if the unit has no such action.</summary>
    public int p_GetUpActionMeta => m_Owner?.p_UnitAnimation.getActionMetaKey(AniType_e.Hit_Getup) ?? 0;

    bool IsPlaying => m_Owner!.p_UnitAnimation.IsPlaying;

    /// <summary>
    /// The behaviour of one state: an action at its start, a test each frame whether the state continues, the state that follows, and an action at its end.
    /// </summary>
    sealed record StateBehavior(Action<UnitState> Begin, Func<UnitState, bool> GoesOn, eSTATE Next, Action<UnitController>? End = null);

    T? Param<T>()
        where T : class, IParam => m_param as T;

    /// <summary>Plays the first of these animations that the unit has. Returns false if it has none of them.</summary>
    bool Play(ReadOnlySpan<AniType_e> types, float fFade, bool bLoop = false)
    {
        UnitAnimation animation = m_Owner!.p_UnitAnimation;
        foreach (AniType_e type in types)
        {
            if (animation.getActionMetaKey(type) is not (not 0 and var action)) continue;
            animation.Play(action, bLoop, fFade);
            return true;
        }
        animation.Play(0, bLoop, fFade);
        return false;
    }

    void Play(AniType_e type, float fFade, bool bLoop = false) => Play([type], fFade, bLoop);

    void PlayIdle(bool changesStance = false)
    {
        m_bChangesStance = false;
        if (Ride(AniType_e.Idle01, 0.1f)) return;
        float fade = Param<IdleParam>()?.fFade ?? FADE;
        if (m_Owner!.p_UnitData.IsStun && Play([AniType_e.Stun_Idle], fade, bLoop: true)) return;
        // For other players' characters only the fishing flag is known. The player's own character is animated by coFishing.
        if (m_Owner is not PCController && m_Owner.p_UnitData.IsFishingState && Play([AniType_e.Fishing_Idle], fade, bLoop: true)) return;
        if (changesStance && Play([AniType_e.Idle_nothing], fade)) m_bChangesStance = true;
        else Play(m_Owner.IsBattle ? [AniType_e.Idle01, AniType_e.Standing_Idle01] : [AniType_e.Standing_Idle01, AniType_e.Idle01], fade, bLoop: true);
    }

    bool KeepIdle()
    {
        if (m_bChangesStance && !IsPlaying) PlayIdle();
        return !m_Owner!.p_UnitAgent.p_IsMove;
    }

    void BeginDead()
    {
        m_Owner!.p_UnitAgent.MoveStop();
        // Removes buff effects: a unit that dies while frozen would otherwise stay upright.
        m_Owner.p_UnitRender.clearBuff();
        m_Owner.p_UnitParts?.playWingAni(false);
        m_fSlide = m_Owner.p_UnitData.UnitMetaData.UnitType is UnitType_e.Pc or UnitType_e.Bot or UnitType_e.Monster ? HitSettings.DeadPush : 0;
        Play([Param<DeadParam>()?.eType ?? AniType_e.Dead, AniType_e.Dead], HIT_FADE);
        m_Owner.OnDead();
    }

    /// <summary>Pushes the dead body back, a shorter distance each frame. Returns whether the death animation still plays.</summary>
    bool SlideBack()
    {
        if (m_fSlide > 0)
        {
            Transform place = m_Owner!.p_Transform;
            m_Owner.p_UnitAgent.MoveWarp(place.Position - place.Forward * m_fSlide, checkNearestPoint: true, checkRayCast: true);
            m_fSlide = Math.Clamp(m_fSlide - HitSettings.DeadDecreaseSpeed, 0, 1);
        }
        return IsPlaying;
    }

    /// <summary>Lets a dead monster dissolve. Players' bodies stay, since they can be revived.</summary>
    void BeginDie()
    {
        Play([AniType_e.Die, AniType_e.Dead], FADE, bLoop: true);
        if (m_Owner is not MonsterController or OtherPCController) return;
        if (m_Owner.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss) m_Owner.p_UnitRender.Dissolve();
        // In a dungeon, OnDead has already started to dissolve the boss. In the open world the body stays for a while, in other matches it doesn't.
        else if (DataManager.Instance.Access<Data.World>() is { IsDungeon: false } here)
            m_Owner.p_UnitRender.Dissolve(here.IsFieldOrTown ? FIELD_BOSS_SECONDS : 0);
    }

    bool Rise()
    {
        if (m_fTime < Param<RevivalParam>()?.fDelay) return true;
        if (m_bRisen && IsPlaying) return true;
        m_bRisen = !m_bRisen;
        if (!m_bRisen) return false;
        m_Owner!.p_UnitRender.OnDeadMaterial(0, 0);
        m_Owner.p_UnitRender.OnRevivalEffect(Vector3.Zero);
        m_Owner.p_UnitParts?.playWingAni(true);
        BuffManager.Instance?.RefreshBuff(m_Owner);
        // After a revival at a sanctuary the player is offered advice on how to grow stronger.
        if (m_Owner is PCController && DataManager.Instance.Access<GrowUpGuide>().ShowGrowUpPopup) GameManager.Open(eUI_TYPE.GuidePopup);
        Play([AniType_e.Revival, AniType_e.Hit_Getup], FADE);
        return true;
    }

    void BeginSkill()
    {
        if (Param<SkillParam>() is not { } param) return;
        UnitController unit = m_Owner!;
        unit.p_UnitAgent.MoveStop();
        unit.LookAt(param.vAttackDir, atOnce: unit is PCController);
        if (param.skillMetaData.SkillType == SkillType_e.SpecialDodge) unit.p_UnitRender.OnSpecialSkillEffect(Vector3.Zero);
        unit.p_UnitSkill.Excute(param.skillMetaData, param.usedItemMetaData, param.shotTarget, param.vAttackDir, param.eProcess, param.Projectile_hi);
    }

    void BeginGather()
    {
        GatherParam param = Param<GatherParam>()!;
        m_Owner!.p_UnitAgent.MoveStop();
        m_Owner.LookAt(param.vDir);
        bool mines = param.eGimmickType == GimmickType_e.Mining;
        if (mines) m_Owner.p_UnitParts?.AttachPickax();
        Play(mines ? AniType_e.Mining : AniType_e.Gather, FADE, bLoop: true);
    }

    static void EndGather(UnitController unit)
    {
        unit.p_UnitParts?.RemovePartsItem(item_meta.EquipType_e.Tool);
        if (unit is PCController) MessageSender.Instance.GameProgressBarHide();
    }

    void BeginRotate()
    {
        m_fTurnedFrom = m_Owner!.Yaw;
        Play(TurnWay() < 0 ? AniType_e.Turn_Left : AniType_e.Turn_Right, FADE);
    }

    float TurnWay() => MathF.IEEERemainder((Param<RotateParam>()?.fRotateY ?? 0) - m_fTurnedFrom, 360);

    bool Rotate()
    {
        float time = Param<RotateParam>()?.fAnimationTime ?? 0, part = time > 0 ? Math.Min(1, m_fTime / time) : 1;
        m_Owner!.LookAt(m_fTurnedFrom + TurnWay() * part);
        return part < 1;
    }
}
