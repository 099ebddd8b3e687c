using Ardo.Data;
using zone_meta;

namespace Ardo.World;

// What the zone says about the camera, and how near the player likes it.
public sealed partial class CameraHandler
{
    const float NEAREST = 1, FARTHEST = 30, NPC_DISTANCE = 30;

    public float MinDistance { get; private set; } = NEAREST;

    public float MaxDistance { get; private set; } = FARTHEST;

    static camera_info? CamInfo => DataManager.Instance.Access<Data.World>().ZoneMetaData?.CamInfo;

    /// <summary>One zoom for each character and kind of zone, as a share of what the zone allows.</summary>
    static string SavedKey => $"{CamInfo?.Cam_preset_index}_{UnitManager.Instance?.PC?.p_UnitData.PcDbId}_CAM_DISTANCE";

    /// <summary>Takes lens and limits of the zone.</summary>
    public void InitCamera()
    {
        MainCamera?.Node.ResetTransform();
        if (MainCamera is not { } main || CurrentCamera is not { } view) return;
        if (CamInfo is not { } info)
        {
            Debug.LogErrorFormat("There is no camera info in zone {0}", DataManager.Instance.Access<Data.World>().ZoneMetaID);
            return;
        }
        (main.FieldOfView, main.Near, main.Far) = ((float)info.Cam_field_of_view, (float)info.Cam_near, (float)info.Cam_far);
        MinDistance = Math.Clamp((float)info.Cam_distance_min, NEAREST, FARTHEST);
        MaxDistance = Math.Clamp((float)info.Cam_distance_max, MinDistance, FARTHEST);
        float saved = Preferences.GetFloat(SavedKey) * (MaxDistance - MinDistance);
        if (saved > 0) view.BackDistance = Math.Clamp(saved, MinDistance, MaxDistance);
        else if (info.Cam_distance > 0) view.BackDistance = (float)info.Cam_distance;
        view.Right = (float)info.Cam_side;
    }

    /// <summary>Comes nearer by this much, within the zone's limits.</summary>
    public void UpdateZoom(float fDelta)
    {
        if (fDelta == 0 || CurrentCamera is not { } view) return;
        view.BackDistance = Math.Clamp(view.BackDistance - fDelta, MinDistance, MaxDistance);
        // A zone that allows one distance only has nothing to remember.
        if (MaxDistance > MinDistance) Preferences.Set(SavedKey, view.BackDistance / (MaxDistance - MinDistance));
    }
}
