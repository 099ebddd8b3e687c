using Ardo.Assets;
using Ardo.Data;
using unit_meta;
using vehicle_meta;

namespace Ardo.World;

// Whoever rides sits on a model of its own, which does the running.
public sealed partial class UnitState
{
    const string SEAT = "dummy_seat";

    public VehicleController? p_VehicleController { get => field.Live(); private set; }

    /// <summary>Gets on a mount, or off without one.</summary>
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

    /// <summary>Stands on its own feet again, where the mount was.</summary>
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
        // Without a body there is nobody to sit there yet.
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

    /// <summary>Lets the mount run or stand, and its rider with it; false for who goes on foot.</summary>
    bool Ride(AniType_e type, float fFade)
    {
        if (p_VehicleController is not { p_VehicleMetaData: { } row } vehicle) return false;
        vehicle.Play(type, bLoop: true, fFade);
        Play([type == AniType_e.Run ? row.Player_run : row.Player_idle], FADE, bLoop: true);
        return true;
    }
}
