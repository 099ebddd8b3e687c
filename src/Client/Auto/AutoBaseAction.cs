using Ardo.World;

namespace Ardo.Auto;

/// <summary>A single action of automatic play, such as walking or fighting.</summary>
public abstract class AutoBaseAction
{
    /// <summary>Seconds to wait until the server has summoned or dismissed the vehicle.</summary>
    const float MOUNT_TIME = 3;

    float m_fMounting;
    bool m_bAsked;

    public abstract eACTION Action { get; }

    /// <summary>The corners of the path that are still ahead.</summary>
    public IReadOnlyList<Vector3> Way => Walk.Way;

    protected WalkPath Walk { get; } = new();

    /// <summary>Whether the vehicle has been summoned for this action.</summary>
    protected bool Rides { get; private set; }

    /// <summary>Runs the action for one frame. Returns false when the action has ended.</summary>
    public abstract bool Update(PCController pc);

    /// <summary>Cleans up when the action ends, whether it is complete or not.</summary>
    public virtual void Leave() => Walk.Leave();

    /// <summary>
    /// Mounts for a long way, and dismounts where riding isn't allowed, as with a companion; only once for each action. Returns whether the character still
    /// waits for that.
    /// </summary>
    /// <param name="pc">The character.</param>
    /// <param name="goal">Where the way leads.</param>
    /// <param name="ride">Whether the vehicle may be summoned for the way.</param>
    protected bool IsMounting(PCController pc, Vector3 goal, bool ride = true)
    {
        bool rides = pc.p_UnitData.IsVehicle();
        if (!m_bAsked && (rides ? !AutoPCLogic.MayRide(pc) && pc.p_UnitState.IsVehicleChangePossible()
            : ride && WalkPath.Distance(pc.p_Transform.Position, goal) > AutoPCLogic.AUTO_VEHICLE_DIST && AutoPCLogic.IsVechicleAble(pc)))
        {
            Walk.Halt();
            m_fMounting = EnvironmentManager.AutoVehicle(!rides) ? MOUNT_TIME : 0;
            (m_bAsked, Rides) = (true, !rides);
        }
        m_fMounting = rides == Rides ? 0 : m_fMounting - Clock.Delta;
        return m_fMounting > 0;
    }
}
