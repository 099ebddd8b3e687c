using Ardo.Data;

namespace Ardo.World;

// Areas that one enters on foot.
public sealed partial class EnvironmentManager
{
    /// <summary>Seconds after which a rider who was too busy to get off is asked again.</summary>
    const float DISMOUNT_WAIT_TIME = 0.5f;

    static bool IsRiding => Pc?.p_UnitData.IsVehicle() == true;

    /// <summary>Whether one may ride here.</summary>
    public bool IsVehicle() => Current?.enviInfo.AbleVehicle ?? true;

    /// <summary>Brings the character onto its mount or off it; false when it has none to get on.</summary>
    public static bool AutoVehicle(bool bRide)
    {
        if (bRide && !DataManager.Instance.Access<Vehicle>().IsEquipVehicle) return false;
        if (IsRiding != bRide) Pc?.CommandVehicle();
        return true;
    }

    static IEnumerator coVehicle()
    {
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { Vehicle: true }) yield break;
        for (float askAt = 0; IsRiding;)
        {
            if (Clock.Time >= askAt)
            {
                AutoVehicle(bRide: false);
                askAt = Clock.Time + DISMOUNT_WAIT_TIME;
            }
            yield return null;
        }
    }
}
