using Ardo.Data;
using Ardo.World;

namespace Ardo.Companions;

/// <summary>Gets the player on a mount and off it; shown to who has one, where riding is allowed.</summary>
public sealed class RideButton : Component
{
    public Button m_btnRide = null!;
    public Node m_objOn = null!;

    static bool Rides => UnitManager.Instance?.PC?.p_UnitData.IsVehicle() == true;

    protected override void OnCreated() => m_btnRide.Clicked.Add(() => InputManager.Instance?.InputVehicle());

    protected override void Update()
    {
        m_btnRide.Node.Active = Rides || (DataManager.Instance.Access<Vehicle>().IsEquipVehicle && DataManager.Instance.Access<Data.World>().ZoneMetaData?.Vehicle == true);
        m_objOn.Active = Rides;
    }
}
