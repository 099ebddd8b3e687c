/*
 * Runs a unit's states from a table: s_Conducts gives a state its Begin action, a GoesOn test, the
 * state that follows and, for some, an End action. Begin reads its input from m_param through
 * Param, sets the unit up and usually starts an animation; GoesOn then moves the unit or watches
 * m_fTime, the animation or the agent until it returns false. Begin must run first, because it
 * leaves start values in fields that GoesOn reads. A hit enters at HitUpPush, from where BeginHit
 * may jump on to knockdown, airborne or guard, and m_fLies carries the lying time along that
 * chain.
 */
using System.Collections.Frozen;
using gimmick_meta;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// How each state begins, goes on and ends.
public sealed partial class UnitState
{
    const float FADE = 0.15f, HIT_FADE = 0.05f;

    /// <summary>Who falls out of the air lies for a moment.</summary>
    const float LIES_AFTER_FALL = 0.5f;


    /// <summary>
    /// The lambdas get the state as an argument and capture nothing, so one table serves all units.
    /// A test of _ =&gt; true never ends its state, which then has to be left by a change from
    /// outside the table. HitUpPush lasts until both the animation and the push are over. A HitAir
    /// without its parameter ends at once, since a comparison with null is false.
    /// </summary>
    static readonly FrozenDictionary<eSTATE, Conduct> s_Conducts = new Dictionary<eSTATE, Conduct>
    {
        [eSTATE.Idle] = new(state => state.PlayIdle(), state => !state.m_Owner!.p_UnitAgent.p_IsMove, eSTATE.Move),
        [eSTATE.Move] = new(state => state.PlayMove(), state => state.KeepStep(), eSTATE.Idle),
        [eSTATE.Spawn] = new(state => state.Play(AniType_e.Spawn, 0), state => state.IsPlaying, eSTATE.Idle),
        [eSTATE.Dead] = new(state => state.BeginDead(), state => state.SlideBack(), eSTATE.Die),
        [eSTATE.DeadPvp] = new(state => state.Play(AniType_e.Hit_Knockdown, HIT_FADE), _ => true, eSTATE.Idle),
        [eSTATE.Die] = new(state => state.BeginDie(), _ => true, eSTATE.Idle),
        [eSTATE.Revival] = new(_ => { }, state => state.Rise(), eSTATE.Idle),
        [eSTATE.Skill] = new(state => state.BeginSkill(), state => !state.m_Owner!.p_UnitSkill.Finished, eSTATE.Idle, unit => unit.p_UnitSkill.StopSkill()),
        [eSTATE.Gather] = new(state => state.BeginGather(), state => state.m_fTime < state.Param<GatherParam>()?.fTime, eSTATE.Idle, unit => unit.p_UnitParts?.RemovePartsItem(item_meta.EquipType_e.Tool)),
        [eSTATE.Rotate] = new(state => state.BeginRotate(), state => state.Rotate(), eSTATE.Idle),
        [eSTATE.Sit] = new(state => state.BeginSit(), state => state.GoOnSitting(), eSTATE.Idle),
        [eSTATE.ChairSit] = new(state => state.Play(AniType_e.ChairSit_Loop, FADE, bLoop: true), _ => true, eSTATE.Idle),
        [eSTATE.Pull] = new(state => state.BeginPull(), state => state.Pull(), eSTATE.Idle),
        [eSTATE.HitUpPush] = new(state => state.BeginHit(), state => state.IsPlaying || state.m_Owner!.p_UnitAgent.IsPushed, eSTATE.Idle),
        [eSTATE.HitAir] = new(state => state.BeginAir(), state => state.m_fTime < state.Param<HitAirParam>()?.fTime, eSTATE.Knockdown),
        [eSTATE.HitAirHit] = new(state => state.BeginAirHit(), state => state.IsPlaying, eSTATE.Knockdown),
        [eSTATE.Knockdown] = new(state => state.BeginFall(), state => state.IsPlaying, eSTATE.HitKnockdownLoop),
        [eSTATE.HitKnockdownLoop] = new(state => state.Play(AniType_e.Hit_Knockdown_Loop, FADE, bLoop: true), state => state.Lie(), eSTATE.Idle),
        [eSTATE.HitGuard] = new(state => state.Play(AniType_e.Hit_Guard, HIT_FADE), state => state.IsPlaying, eSTATE.Idle),
    }.ToFrozenDictionary();

    /// <summary>
    /// m_fLies is the lying time in seconds and outlives a state change: the airborne states or
    /// Knockdown set it and Lie reads it. m_fSlide is the distance for the next frame's slide, and
    /// m_fTurnedFrom the yaw at the start of a turn.
    /// </summary>
    float m_fLies, m_fSlide, m_fTurnedFrom;
    /// <summary>
    /// True from the moment Rise starts the get-up animation until that animation is over.
    /// </summary>
    bool m_bRisen;
    Vector3 m_vFrom;

    /// <summary>The action with which the unit gets up; blows don't disturb it.</summary>
    public int p_GetUpActionMeta => m_Owner?.p_UnitAnimation.getActionMetaKey(AniType_e.Hit_Getup) ?? 0;

    bool IsPlaying => m_Owner!.p_UnitAnimation.IsPlaying;

    /// <summary>A state's begin, the test whether it goes on, the state after it, and what ends with it.</summary>
    sealed record Conduct(Action<UnitState> Begin, Func<UnitState, bool> GoesOn, eSTATE Next, Action<UnitController>? End = null);

    /// <summary>
    /// Gives null both when there is no parameter and when it belongs to another state, so callers
    /// need a fallback or an early return.
    /// </summary>
    T? Param<T>()
        where T : class, IParam => m_param as T;

    /// <summary>Plays the first of these actions that the unit has.</summary>
    bool Play(ReadOnlySpan<AniType_e> types, float fFade, bool bLoop = false)
    {
        UnitAnimation animation = m_Owner!.p_UnitAnimation;
        foreach (AniType_e type in types)
        {
            // Key 0 means that the unit lacks this action, so the next candidate is tried; the
            // order of the types is the order of preference.
            if (animation.getActionMetaKey(type) is not (not 0 and var action)) continue;
            animation.Play(action, bLoop, fFade);
            return true;
        }
        // With no match, action 0 is still passed on, and the false result lets a caller such as
        // PlayIdle choose something else.
        animation.Play(0, bLoop, fFade);
        return false;
    }

    void Play(AniType_e type, float fFade, bool bLoop = false) => Play([type], fFade, bLoop);

    void PlayIdle()
    {
        if (Ride(AniType_e.Idle01, 0.1f)) return;
        // If the unit has no Stun_Idle, Play returns false and the ordinary idle below is used.
        if (m_Owner!.p_UnitData.IsStun && Play([AniType_e.Stun_Idle], FADE, bLoop: true)) return;
        // Both lists hold the same two actions; battle only decides which is preferred, so a unit
        // with just one of them still gets an idle.
        Play(m_Owner.IsBattle ? [AniType_e.Idle01, AniType_e.Standing_Idle01] : [AniType_e.Standing_Idle01, AniType_e.Idle01], FADE, bLoop: true);
    }

    void PlayMove()
    {
        if (Ride(AniType_e.Run, 0.2f)) return;
        // The clip is picked once, when Move begins; later changes of speed only reach the
        // playback rate in KeepStep. A unit without Walk_Front uses a run clip even when slow.
        if (!Runs(m_Owner!) && m_Owner!.p_UnitAnimation.getActionMetaKey(AniType_e.Walk_Front) != 0) Play(AniType_e.Walk_Front, FADE, bLoop: true);
        else Play(m_Owner!.IsBattle ? [AniType_e.Run, AniType_e.Run_Normal] : [AniType_e.Run_Normal, AniType_e.Run], FADE, bLoop: true);
    }

    /// <summary>Feet go as fast as the ground passes below them.</summary>
    bool KeepStep()
    {
        UnitController unit = m_Owner!;
        if (!unit.p_UnitAgent.p_IsMove) return false;
        unit_data row = unit.p_UnitData.UnitMetaData;
        double own = Runs(unit) ? row.Run_speed : row.Walk_speed;
        // Playback follows the ratio of actual to nominal speed: 6 against a nominal 4 plays at
        // 1.5, while a ratio of 3 is held at 2. A nominal speed of 0 would divide by zero, so it
        // plays at 1.
        unit.p_UnitAnimation.Speed = own > 0 ? Math.Clamp((float)(unit.p_UnitAgent.Speed / own), 0.5f, 2) : 1;
        return true;
    }

    /// <summary>
    /// The margin above walking speed keeps small excesses from counting as a run: with a factor of
    /// 0.2 and a walking speed of 2, running starts above 2.4.
    /// </summary>
    static bool Runs(UnitController unit) => unit.p_UnitAgent.Speed > unit.p_UnitData.UnitMetaData.Walk_speed * (1 + Feel.m_MonsterAniFactor);

    void BeginDead()
    {
        m_Owner!.p_UnitAgent.MoveStop();
        m_Owner.p_UnitParts?.playWingAni(false);
        // Other unit types get 0, which makes SlideBack leave them where they fell.
        m_fSlide = m_Owner.p_UnitData.UnitMetaData.UnitType is UnitType_e.Pc or UnitType_e.Bot or UnitType_e.Monster ? Feel.DeadPush : 0;
        Play([Param<DeadParam>()?.eType ?? AniType_e.Dead, AniType_e.Dead], HIT_FADE);
        m_Owner.OnDead();
    }

    /// <summary>The last blow carries the body a little; each frame less.</summary>
    bool SlideBack()
    {
        if (m_fSlide > 0)
        {
            Transform place = m_Owner!.p_Transform;
            m_Owner.p_UnitAgent.MoveWarp(place.Position - place.Forward * m_fSlide, checkNearestPoint: true, checkRayCast: true);
            // The step shrinks per call, not per second. Starting at 0.3 with a decrease of 0.1,
            // the body moves about 0.3, 0.2 and 0.1, and the clamp at 0 stops it from sliding
            // forward again.
            m_fSlide = Math.Clamp(m_fSlide - Feel.DeadDecreaseSpeed, 0, 1);
        }
        return IsPlaying;
    }

    /// <summary>Whom nobody can raise vanishes.</summary>
    void BeginDie()
    {
        // The test for this state is constantly true, so the pose is looped to last as long as the
        // body does.
        Play([AniType_e.Die, AniType_e.Dead], FADE, bLoop: true);
        if (m_Owner is MonsterController and not OtherPCController) m_Owner.p_UnitRender.Dissolve();
    }

    bool Rise()
    {
        // Without a RevivalParam the comparison with null is false and the unit rises without
        // delay.
        if (m_fTime < Param<RevivalParam>()?.fDelay) return true;
        if (m_bRisen && IsPlaying) return true;
        // This point is reached twice. The first time the flag turns true and the effects and
        // animation below start; once the animation is over it turns false again, which ends the
        // state and leaves the flag ready for the next revival.
        m_bRisen = !m_bRisen;
        if (!m_bRisen) return false;
        m_Owner!.p_UnitRender.OnDeadMaterial(0, 0);
        m_Owner.p_UnitRender.OnRevivalEffect(Vector3.Zero);
        m_Owner.p_UnitParts?.playWingAni(true);
        Play([AniType_e.Revival, AniType_e.Hit_Getup], FADE);
        return true;
    }

    void BeginSkill()
    {
        // The unit must face the attack direction before Excute runs; afterwards the state lasts
        // until p_UnitSkill.Finished, and its End action stops the skill.
        if (Param<SkillParam>() is not { } param) return;
        UnitController unit = m_Owner!;
        unit.p_UnitAgent.MoveStop();
        unit.LookAt(param.vAttackDir, atOnce: unit is PCController);
        if (param.skillMetaData.SkillType == SkillType_e.SpecialDodge) unit.p_UnitRender.OnSpecialSkillEffect(Vector3.Zero);
        unit.p_UnitSkill.Excute(param.skillMetaData, param.usedItemMetaData, param.shotTarget, param.vAttackDir, param.eProcess, param.Projectile_hi);
    }

    void BeginGather()
    {
        // Gather can't start without a GatherParam, unlike the states that fall back to a default.
        // The pickaxe attached for mining is a tool, which the state's End action removes.
        GatherParam param = Param<GatherParam>()!;
        m_Owner!.p_UnitAgent.MoveStop();
        m_Owner.LookAt(param.vDir);
        bool mines = param.eGimmickType == GimmickType_e.Mining;
        if (mines) m_Owner.p_UnitParts?.AttachPickax();
        Play(mines ? AniType_e.Mining : AniType_e.Gather, FADE, bLoop: true);
    }

    void BeginRotate()
    {
        m_fTurnedFrom = m_Owner!.Yaw;
        Play(TurnWay() < 0 ? AniType_e.Turn_Left : AniType_e.Turn_Right, FADE);
    }

    /// <summary>
    /// The remainder lies between -180 and 180, so the unit turns the shorter way. From 350 to 10
    /// the difference of -340 becomes 20, a turn to the right; from 10 to 350 it becomes -20, to
    /// the left.
    /// </summary>
    float TurnWay() => MathF.IEEERemainder((Param<RotateParam>()?.fRotateY ?? 0) - m_fTurnedFrom, 360);

    bool Rotate()
    {
        // A duration of 0 or a missing parameter gives a part of 1, so the turn is completed in a
        // single call without a division by zero.
        float time = Param<RotateParam>()?.fAnimationTime ?? 0, part = time > 0 ? Math.Min(1, m_fTime / time) : 1;
        m_Owner!.LookAt(m_fTurnedFrom + TurnWay() * part);
        return part < 1;
    }

    void BeginSit()
    {
        m_Owner!.p_UnitAgent.MoveStop();
        SitParam? param = Param<SitParam>();
        // Without bBegin the movement is skipped and the unit is shown sitting at once.
        if (param?.bBegin != true) Play(AniType_e.Sit_Loop, FADE, bLoop: true);
        else Play(param.bSit ? AniType_e.Sit_Start : AniType_e.Sit_End, FADE);
    }

    bool GoOnSitting()
    {
        if (IsPlaying) return true;
        // Reached when a clip has run out: after Sit_End the state ends, after Sit_Start the
        // sitting loop takes over.
        if (Param<SitParam>() is { bSit: false }) return false;
        Play(AniType_e.Sit_Loop, FADE, bLoop: true);
        return true;
    }

    void BeginPull()
    {
        m_Owner!.p_UnitAgent.MoveStop();
        m_vFrom = m_Owner.p_Transform.Position;
        Play([AniType_e.Hit_Air, AniType_e.Hit_Pushed], HIT_FADE);
    }

    bool Pull()
    {
        if (Param<PullParam>() is not { } param) return false;
        // The position is always interpolated from the fixed start, so uneven frames don't add up
        // to an error. With a sensitivity of 2 the unit is halfway after 0.25 seconds and arrives
        // after 0.5.
        float part = Math.Min(1, m_fTime * param.fSensitivity);
        m_Owner!.p_UnitAgent.MoveWarp(Vector3.Lerp(m_vFrom, param.vDestPosition, part), checkNearestPoint: false, checkRayCast: false);
        return part < 1;
    }

    /// <summary>Staggers, or goes over into what the blow was strong enough for.</summary>
    void BeginHit()
    {
        if (Param<HitParam>() is not { } hit) return;
        UnitController unit = m_Owner!;
        unit.p_UnitAgent.MoveStop();
        unit.LookAt(hit.vHitDir);
        // The push comes before the branches, so it also applies when the hit leads on to another
        // state.
        unit.p_UnitAgent.Push(hit.vHitDestPos, Feel.KnockbackSpeed);
        if (hit.eHitType == BeAttacked_e.KNOCKDOWN) Follow(eSTATE.Knockdown, new HitKnockdownLoopParam(hit.fKnockdownOrAirborne));
        else if (hit.eHitType == BeAttacked_e.AIRBORNE) Follow(eSTATE.HitAir, new HitAirParam(hit.vHitDestPos, hit.fKnockdownOrAirborne));
        else if (hit.eHitType == BeAttacked_e.HIT_GUARD) Follow(eSTATE.HitGuard, hit);
        else Play(hit.eHitType == BeAttacked_e.HIT_PUSHED ? [AniType_e.Hit_Pushed, AniType_e.Hit_Up] : [AniType_e.Hit_Up, AniType_e.Hit_Pushed], HIT_FADE);
    }

    /// <summary>
    /// Called from within BeginHit, so the new state replaces HitUpPush while that is still
    /// beginning; nothing should be done in BeginHit after it.
    /// </summary>
    void Follow(eSTATE state, IParam param) => ChangeState(state, param, bForce: true);

    void BeginAir()
    {
        m_fLies = LIES_AFTER_FALL;
        Play([AniType_e.Hit_Air, AniType_e.Hit_Pushed], Feel.AirBorneBlendingFadeLength, bLoop: true);
    }

    void BeginAirHit()
    {
        if (Param<HitAirParam>() is { } hit) m_Owner!.p_UnitAgent.Push(hit.vHitDestPos, Feel.KnockbackSpeed);
        m_fLies = LIES_AFTER_FALL;
        Play([AniType_e.Hit_Air_Hit, AniType_e.Hit_Pushed], Feel.AirBorneBlendingFadeLength);
    }

    void BeginFall()
    {
        // A direct knockdown brings its own time. After a fall from the air there is no such
        // parameter, and the 0.5 seconds set by BeginAir or BeginAirHit stay in force.
        m_fLies = Param<HitKnockdownLoopParam>()?.fTime ?? m_fLies;
        Play([AniType_e.Hit_Knockdown, AniType_e.Hit_Pushed], HIT_FADE);
    }

    /// <summary>Lies for its time, then gets up, unless it has a skill for that.</summary>
    bool Lie()
    {
        UnitAnimation animation = m_Owner!.p_UnitAnimation;
        // Must come first: otherwise a finished get-up action would count as a stopped animation,
        // and the unit would lie down and get up again.
        if (animation.IsCurrent(p_GetUpActionMeta)) return IsPlaying;
        // Returns to the lying loop after hitKnockdownHit has played its one-time animation.
        if (!IsPlaying) Play(AniType_e.Hit_Knockdown_Loop, FADE, bLoop: true);
        if (m_fTime < m_fLies) return true;
        if (m_Owner.p_UnitData.UnitMetaData.Get_up_skill != 0 || p_GetUpActionMeta == 0) return false;
        animation.Play(p_GetUpActionMeta, bLoop: false, FADE);
        return IsPlaying;
    }

    /// <summary>A blow on somebody who lies already.</summary>
    public void hitKnockdownHit(Vector3 dest)
    {
        // Changes neither the state nor m_fLies, so a further hit doesn't prolong the lying time.
        // The state isn't checked here; the caller must know that the unit lies.
        m_Owner!.p_UnitAgent.Push(dest, Feel.KnockbackSpeed);
        Play([AniType_e.Hit_Knockdown_Hit, AniType_e.Hit_Pushed], HIT_FADE);
    }
}
