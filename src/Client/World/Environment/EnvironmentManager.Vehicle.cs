using Ardo.Data;

namespace Ardo.World;

// Makes the player dismount in areas where vehicles aren't allowed.
public sealed partial class EnvironmentManager
{
    /// <summary>Seconds until the next attempt, if the player couldn't dismount.</summary>
    const float DISMOUNT_WAIT_TIME = 0.5f;

    static bool IsRiding => Pc?.p_UnitData.IsVehicle() == true;

    /// <summary>Whether vehicles are allowed in the current area.</summary>
    public bool IsVehicle() => Current?.enviInfo.AbleVehicle ?? true;

    /// <summary>Makes the player mount or dismount. Returns false if he has no vehicle to mount.</summary>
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
