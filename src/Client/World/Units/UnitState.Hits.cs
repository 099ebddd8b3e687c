using skill_meta;
using unit_meta;

namespace Ardo.World;

// What blows do to a unit: it is pulled, staggers, flies, falls and lies.
public sealed partial class UnitState
{
    /// <summary>Whoever falls out of the air lies for a moment.</summary>
    const float LIES_AFTER_FALL = 0.5f, LIES_AFTER_DUEL = 1.5f;

    float m_fLies;
    Vector3 m_vFrom;

    void BeginPull()
    {
        m_Owner!.p_UnitAgent.MoveStop();
        m_vFrom = m_Owner.p_Transform.Position;
        Play([AniType_e.Hit_Air, AniType_e.Hit_Pushed], HIT_FADE);
    }

    bool Pull()
    {
        if (Param<PullParam>() is not { } param) return false;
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
        unit.p_UnitAgent.Push(hit.vHitDestPos, Feel.KnockbackSpeed);
        if (hit.eHitType == BeAttacked_e.KNOCKDOWN) Follow(eSTATE.Knockdown, new HitKnockdownLoopParam(hit.fKnockdownOrAirborne));
        else if (hit.eHitType == BeAttacked_e.AIRBORNE) Follow(eSTATE.HitAir, new HitAirParam(hit.vHitDestPos, hit.fKnockdownOrAirborne, hit.attacker));
        else if (hit.eHitType == BeAttacked_e.HIT_GUARD) Follow(eSTATE.HitGuard, hit);
        else Play(hit.eHitType == BeAttacked_e.HIT_PUSHED ? [AniType_e.Hit_Pushed, AniType_e.Hit_Up] : [AniType_e.Hit_Up, AniType_e.Hit_Pushed], HIT_FADE);
    }

    void Follow(eSTATE state, IParam param) => ChangeState(state, param, bForce: true);

    void BeginAir()
    {
        m_fLies = LIES_AFTER_FALL;
        Play([AniType_e.Hit_Air, AniType_e.Hit_Pushed], Feel.AirBorneBlendingFadeLength, bLoop: true);
    }

    void BeginAirHit()
    {
        if (Param<HitAirParam>() is { } hit)
        {
            if (hit.attacker.Live() is { } attacker) m_Owner!.LookAt(attacker.p_Transform.Position - m_Owner.p_Transform.Position);
            m_Owner!.p_UnitAgent.Push(hit.vHitDestPos, Feel.KnockbackSpeed);
        }
        m_fLies = LIES_AFTER_FALL;
        Play([AniType_e.Hit_Air_Hit, AniType_e.Hit_Pushed], Feel.AirBorneBlendingFadeLength);
    }

    /// <summary>Whoever has lost a duel lies for a moment and gets up by himself: he lives, so nobody helps him up.</summary>
    void BeginBeaten()
    {
        m_fLies = LIES_AFTER_DUEL;
        Play((Param<DeadPvpParam>() ?? new()).eType, HIT_FADE);
    }

    void BeginFall()
    {
        m_fLies = Param<HitKnockdownLoopParam>()?.fTime ?? m_fLies;
        Play([AniType_e.Hit_Knockdown, AniType_e.Hit_Pushed], HIT_FADE);
    }

    /// <summary>Whoever is kept down lies longer than the blow alone would make him.</summary>
    void BeginLying()
    {
        m_fLies = Param<HitKnockdownLoopParam>()?.fTime ?? m_fLies;
        Play(AniType_e.Hit_Knockdown_Loop, FADE, bLoop: true);
    }

    /// <summary>Lies for its time, then gets up, unless it has a skill for that.</summary>
    bool Lie()
    {
        UnitAnimation animation = m_Owner!.p_UnitAnimation;
        if (animation.IsCurrent(p_GetUpActionMeta)) return IsPlaying;
        if (!IsPlaying) Play(AniType_e.Hit_Knockdown_Loop, FADE, bLoop: true);
        if (m_fTime < m_fLies) return true;
        if (m_Owner.p_UnitData.UnitMetaData.Get_up_skill != 0 || p_GetUpActionMeta == 0) return false;
        animation.Play(p_GetUpActionMeta, bLoop: false, FADE);
        return IsPlaying;
    }

    /// <summary>A blow on somebody who lies already.</summary>
    public void hitKnockdownHit(Vector3 dest)
    {
        m_Owner!.p_UnitAgent.Push(dest, Feel.KnockbackSpeed);
        Play([AniType_e.Hit_Knockdown_Hit, AniType_e.Hit_Pushed], HIT_FADE);
    }
}
