using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a position. Long distances are covered on the vehicle, if there is one.</summary>
public sealed class AutoActionMove(Vector3 vDestPosition, float fDestDistance, bool IsAutoVehicle) : AutoBaseAction
{
    /// <summary>Seconds to wait until the server has summoned the vehicle.</summary>
    const float MOUNT_TIME = 3;

    float m_fMounting;
    bool m_bAsked;

    public override eACTION Action => eACTION.Move;

    public Vector3 Destination => vDestPosition;

    /// <summary>Whether the vehicle has been requested.</summary>
    public bool Rides => m_bAsked;

    /// <summary>Whether no path leads to the destination.</summary>
    public bool Failed { get; private set; }

    public bool Plan(PCController pc) => Walk.Plan(pc, vDestPosition);

    public override bool Update(PCController pc)
    {
        if (IsMounting(pc)) return true;
        WalkPath.eRESULT result = Walk.Step(pc, vDestPosition, fDestDistance);
        Failed = result == WalkPath.eRESULT.NoWay;
        return result == WalkPath.eRESULT.Walking;
    }

    /// <summary>
    /// Requests the vehicle once, as soon as it may be used. Returns whether the character still waits for it, for at most MOUNT_TIME seconds.
    /// </summary>
    bool IsMounting(PCController pc)
    {
        if (!m_bAsked && IsAutoVehicle && WalkPath.Distance(pc.p_Transform.Position, vDestPosition) > AutoPCLogic.AUTO_VEHICLE_DIST
            && AutoPCLogic.IsVechicleAble(pc))
        {
            Walk.Halt();
            m_fMounting = EnvironmentManager.AutoVehicle(bRide: true) ? MOUNT_TIME : 0;
            m_bAsked = true;
        }
        m_fMounting -= Clock.Delta;
        return m_fMounting > 0 && !pc.p_UnitData.IsVehicle();
    }
}
