using skill_meta;
using unit_meta;

namespace Ardo.World;

// States that hits cause: pull, stagger, airborne and knockdown.
public sealed partial class UnitState
{
    /// <summary>Seconds that a unit lies on the ground after being airborne, and after losing a duel.</summary>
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

    /// <summary>Lets the unit stagger, or changes to the knockdown, airborne or guard state that the hit causes.</summary>
    void BeginHit()
    {
        if (Param<HitParam>() is not { } hit) return;
        UnitController unit = m_Owner!;
        unit.p_UnitAgent.MoveStop();
        unit.LookAt(hit.vHitDir);
        unit.p_UnitAgent.Push(hit.vHitDestPos, HitSettings.KnockbackSpeed);
        if (hit.eHitType == BeAttacked_e.KNOCKDOWN) Follow(eSTATE.Knockdown, new HitKnockdownLoopParam(hit.fKnockdownOrAirborne));
        else if (hit.eHitType == BeAttacked_e.AIRBORNE) Follow(eSTATE.HitAir, new HitAirParam(hit.vHitDestPos, hit.fKnockdownOrAirborne, hit.attacker));
        else if (hit.eHitType == BeAttacked_e.HIT_GUARD) Follow(eSTATE.HitGuard, hit);
        else Play(hit.eHitType == BeAttacked_e.HIT_PUSHED ? [AniType_e.Hit_Pushed, AniType_e.Hit_Up] : [AniType_e.Hit_Up, AniType_e.Hit_Pushed], HIT_FADE);
    }

    void Follow(eSTATE state, IParam param) => ChangeState(state, param, bForce: true);

    void BeginAir()
    {
        m_fLies = LIES_AFTER_FALL;
        Play([AniType_e.Hit_Air, AniType_e.Hit_Pushed], HitSettings.AirBorneBlendingFadeLength, bLoop: true);
    }

    void BeginAirHit()
    {
        if (Param<HitAirParam>() is { } hit)
        {
            if (hit.attacker.Live() is { } attacker) m_Owner!.LookAt(attacker.p_Transform.Position - m_Owner.p_Transform.Position);
            m_Owner!.p_UnitAgent.Push(hit.vHitDestPos, HitSettings.KnockbackSpeed);
        }
        m_fLies = LIES_AFTER_FALL;
        Play([AniType_e.Hit_Air_Hit, AniType_e.Hit_Pushed], HitSettings.AirBorneBlendingFadeLength);
    }

    /// <summary>The loser of a duel lies for a moment and then gets up without a revival, since the character isn't dead.</summary>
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

    /// <summary>Starts the lying state; a knockdown's own duration overrides the default one.</summary>
    void BeginLying()
    {
        m_fLies = Param<HitKnockdownLoopParam>()?.fTime ?? m_fLies;
        Play(AniType_e.Hit_Knockdown_Loop, FADE, bLoop: true);
    }

    /// <summary>Whether the unit still lies or gets up. A unit with a get-up skill doesn't play the get-up action.</summary>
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

    /// <summary>Shows a hit on a unit that is already knocked down.</summary>
    public void hitKnockdownHit(Vector3 dest)
    {
        m_Owner!.p_UnitAgent.Push(dest, HitSettings.KnockbackSpeed);
        Play([AniType_e.Hit_Knockdown_Hit, AniType_e.Hit_Pushed], HIT_FADE);
    }
}
