using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a place; a long way on the mount, where there is one.</summary>
public sealed class AutoActionMove(Vector3 vDestPosition, float fDestDistance, bool IsAutoVehicle) : AutoBaseAction
{
    /// <summary>Seconds that the server gets to bring the mount.</summary>
    const float MOUNT_TIME = 3;

    float m_fMounting;
    bool m_bAsked;

    public override eACTION Action => eACTION.Move;

    public Vector3 Destination => vDestPosition;

    /// <summary>It has asked for the mount.</summary>
    public bool Rides => m_bAsked;

    /// <summary>No way leads there.</summary>
    public bool Failed { get; private set; }

    public bool Plan(PCController pc) => Walk.Plan(pc, vDestPosition);

    public override bool Update(PCController pc)
    {
        if (IsMounting(pc)) return true;
        WalkPath.eRESULT result = Walk.Step(pc, vDestPosition, fDestDistance);
        Failed = result == WalkPath.eRESULT.NoWay;
        return result == WalkPath.eRESULT.Walking;
    }

    /// <summary>Asks once, as soon as one may ride there, and walks if nothing comes of it.</summary>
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
