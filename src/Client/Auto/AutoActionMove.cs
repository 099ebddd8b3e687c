using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a position. Long distances are covered on the vehicle, if there is one.</summary>
public sealed class AutoActionMove(Vector3 vDestPosition, float fDestDistance, bool IsAutoVehicle) : AutoBaseAction
{
    public override eACTION Action => eACTION.Move;

    public Vector3 Destination => vDestPosition;

    /// <summary>Whether no path leads to the destination.</summary>
    public bool Failed { get; private set; }

    public bool Plan(PCController pc) => Walk.Plan(pc, vDestPosition);

    public override bool Update(PCController pc)
    {
        if (IsMounting(pc, vDestPosition, IsAutoVehicle)) return true;
        WalkPath.eRESULT result = Walk.Step(pc, vDestPosition, fDestDistance);
        Failed = result == WalkPath.eRESULT.NoWay;
        if (Rides && result == WalkPath.eRESULT.Arrived) EnvironmentManager.AutoVehicle(bRide: false);
        return result == WalkPath.eRESULT.Walking;
    }
}
