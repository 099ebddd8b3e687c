using Ardo.Assets;
using Ardo.Data;
using unit_meta;
using vehicle_meta;

namespace Ardo.World;

// Riding: the rider's model sits on the vehicle's model, which plays the movement animations.
public sealed partial class UnitState
{
    const string SEAT = "dummy_seat";

    public VehicleController? p_VehicleController { get => field.Live(); private set; }

    /// <summary>Mounts the vehicle with this id, or dismounts if no vehicle has the id.</summary>
    public void ChangeVehicleMode(int nVehicleMetaId)
    {
        if (m_Owner is not { } unit) return;
        vehicle_data? row = MetaTable.Instance.Get<vehicle_data>(nVehicleMetaId);
        bool rode = p_VehicleController is not null;
        if (p_VehicleController?.p_VehicleMetaData != row) remove_Vehicle();
        if (row is not null && p_VehicleController is null) Mount(unit, row);
        if (rode != p_VehicleController is not null) (unit as OtherPCController)?.OnVehicle(!rode);
        if ((CurrentState & (eSTATE.Idle | eSTATE.Move)) != 0) Resume();
        else ChangeState(eSTATE.Idle);
    }

    /// <summary>Removes the vehicle and puts the rider's model back on the ground.</summary>
    public void remove_Vehicle()
    {
        if (p_VehicleController is not { } vehicle) return;
        if (m_Owner?.p_UnitParts is { } body)
        {
            body.Node.SetParent(m_Owner.Node, keepWorld: false);
            (body.Node.LocalPosition, body.Node.LocalRotation) = (Vector3.Zero, SpaceMath.Euler(0, 180, 0));
        }
        vehicle.Release();
        RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, vehicle.Node, bPool: true);
        p_VehicleController = null;
    }

    void Mount(UnitController unit, vehicle_data row)
    {
        // The rider's model may not be loaded yet.
        if (unit.p_UnitParts is not { } body || VehicleManager.GetVehicleResourcePath(row.Item_meta_link) is not { Length: > 0 } path) return;
        if (RuntimeObjectManager.Instance?.New<Node>(path, Vector3.Zero, Quaternion.Identity, eOBJECT_TYPE.Model) is not { } model) return;
        model.SetParent(unit.Node, keepWorld: false);
        (model.LocalPosition, model.LocalRotation) = (Vector3.Zero, SpaceMath.Euler(0, 180, 0));
        model.SetLayer(unit.Node.Layer);
        p_VehicleController = model.GetOrAddComponent<VehicleController>();
        p_VehicleController.Initialize(row.Item_meta_link, unit);
        body.Node.SetParent(EngineFunc.FindChildByName(SEAT, model) ?? model, keepWorld: false);
        (body.Node.LocalPosition, body.Node.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Plays the animation on the vehicle and the matching one on its rider; false if the unit isn't riding.</summary>
    bool Ride(AniType_e type, float fFade)
    {
        if (p_VehicleController is not { p_VehicleMetaData: { } row } vehicle) return false;
        vehicle.Play(type, bLoop: true, fFade);
        Play([type == AniType_e.Run ? row.Player_run : row.Player_idle], FADE, bLoop: true);
        return true;
    }
}
