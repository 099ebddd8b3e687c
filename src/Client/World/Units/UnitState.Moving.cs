using unit_meta;

namespace Ardo.World;

// Walking and running.
public sealed partial class UnitState
{
    /// <summary>A unit counts as arrived within this distance, in metres.</summary>
    const float ARRIVED = 0.03f;

    bool m_bRuns;

    /// <summary>Moves the unit straight to a point. The animation type sets whether it walks or runs, independently of the speed.</summary>
    public void IntegrationMove(Vector3 dest, float speed, AniType_e aniType, bool keepDirection)
    {
        if (m_Owner is not { } unit) return;
        if (speed <= 0 || LogicFunc.GetTargetDistance(dest, unit.p_Transform.Position) < ARRIVED) unit.p_UnitAgent.MoveStop();
        else unit.p_UnitAgent.MoveStraight(dest, speed, aniType, keepDirection);
    }

    static bool Runs(UnitController unit) => unit.p_UnitAgent.AniType is not AniType_e._BEGIN and var told
        ? told != AniType_e.Walk_Front
        : unit.p_UnitAgent.Speed > unit.p_UnitData.DisplayMetaData.Walk_speed * (1 + HitSettings.m_MonsterAniFactor);

    void PlayMove()
    {
        m_bRuns = Runs(m_Owner!);
        if (Ride(AniType_e.Run, 0.2f)) return;
        if (!m_bRuns && m_Owner!.p_UnitAnimation.getActionMetaKey(AniType_e.Walk_Front) != 0) Play(AniType_e.Walk_Front, FADE, bLoop: true);
        else Play(m_Owner!.IsBattle ? [AniType_e.Run, AniType_e.Run_Normal] : [AniType_e.Run_Normal, AniType_e.Run], FADE, bLoop: true);
    }

    /// <summary>Scales the animation's speed to the unit's movement speed, so that the feet don't slide. Returns false once the unit stands still.</summary>
    bool KeepStep()
    {
        UnitController unit = m_Owner!;
        if (!unit.p_UnitAgent.p_IsMove) return false;
        if (Runs(unit) != m_bRuns) PlayMove();
        // A rider's animation keeps its own speed, as the vehicle's does.
        if (p_VehicleController is not null) return true;
        unit_data row = unit.p_UnitData.DisplayMetaData;
        double own = m_bRuns ? row.Run_speed : row.Walk_speed;
        unit.p_UnitAnimation.Speed = own > 0 ? Math.Clamp((float)(unit.p_UnitAgent.Speed / own), 0.5f, 2) : 1;
        return true;
    }
}
