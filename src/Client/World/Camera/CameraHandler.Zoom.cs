using System.Globalization;
using Ardo.Data;
using Ardo.Options;
using zone_meta;

namespace Ardo.World;

// The zone's camera settings, and the distance that the player has chosen.
public sealed partial class CameraHandler
{
    const string SAVED_CAM_DISTANCE_KEY = "{0}_{1}_CAM_DISTANCE";
    const float NEAREST = 1, FARTHEST = 30;

    /// <summary>The camera's movement for a gesture: the number of steps, and the seconds for each.</summary>
    const float GESTURE_STEPS = 5, GESTURE_STEP_TIME = 0.01f;

    float m_fCamFieldOfView = 40, m_originFieldOfView = 40, m_fDistanceMax, m_fDistanceMin;
    bool m_PictureCapture;

    public float MaxDistance => m_fDistanceMax;

    public float MinDistance => m_fDistanceMin;

    /// <summary>The field of view in degrees to which all effects return.</summary>
    public float FOV
    {
        get => m_fCamFieldOfView;
        set
        {
            m_fCamFieldOfView = m_originFieldOfView = value;
            MainCamera?.FieldOfView = value;
        }
    }

    /// <summary>Distance of the zone's near plane in metres. The camera's current near plane is farther away only while the camera is inside a wall.</summary>
    public float OwnNear { get; private set; }

    static camera_info? CamInfo => DataManager.Instance.Access<Data.World>().ZoneMetaData?.CamInfo;

    static float Span(camera_info info) => (float)Math.Abs(info.Cam_distance_max - info.Cam_distance_min);

    /// <summary>Applies the zone's near and far plane and field of view.</summary>
    public void InitCamera()
    {
        if (MainCamera is not { } main || ZoneInfo() is not { } info) return;
        main.Near = OwnNear = (float)info.Cam_near;
        SetFar(GraphicsQualityOption.Instance.Option & GraphicsQualityOption.SET_FAR);
        FOV = (float)info.Cam_field_of_view;
    }

    /// <summary>Sets the far plane: the zone's value, or half of it without the graphics option.</summary>
    public void SetFar(long value)
    {
        if (CamInfo is { } info) MainCamera?.Far = (float)info.Cam_far * (value == GraphicsQualityOption.SET_FAR ? 1 : 0.5f);
    }

    /// <summary>Moves the camera closer by this many metres, within the zone's limits, and saves the distance.</summary>
    public void UpdateZoom(float fDelta)
    {
        if (fDelta == 0 || !CheckCanCameraCtrl() || IsNpcTalkState || CurFollowTargetCam is not { } view) return;
        float distance = view.GetBackDistance() - fDelta;
        distance = distance > MaxDistance ? MaxDistance : Math.Max(distance, MinDistance);
        view.SetBackDistance(distance);
        if (m_PictureCapture) MessageSender.Instance.OnPictureCaptureZoom(distance);
        else SaveDistance(distance);
    }

    /// <summary>Switches the photo mode on or off. While it is on, zooming is reported to the photo window and not saved.</summary>
    public void SetZoom(bool PictureCapture) => m_PictureCapture = PictureCapture;

    /// <summary>Sets the distance for a photo, which may be closer than the zone normally allows.</summary>
    public void SetZoom(float ZoomValue)
    {
        if (ZoomValue != 0 && !isPlayCutScene && !IsNpcTalkState)
            CurFollowTargetCam?.SetBackDistance(Math.Min(MaxDistance, Math.Max(ZoomValue, NEAREST)));
    }

    /// <summary>Moves the camera to a distance for a gesture, or back afterwards.</summary>
    public IEnumerator CameraMoving(float targetView)
    {
        if (isPlayCutScene || CurFollowTargetCam is not { } view)
        {
            Debug.Log("The camera belongs to a cut-scene");
            yield break;
        }
        float start = view.GetBackDistance();
        Wait wait = Wait.Seconds(GESTURE_STEP_TIME);
        for (int step = 1; step <= GESTURE_STEPS; step++)
        {
            view.SetBackDistance(SpaceMath.Lerp(start, targetView, step / GESTURE_STEPS));
            yield return wait;
        }
    }

    /// <summary>Returns the key of the saved distance. There is one for each character and camera preset.</summary>
    static string? SavedKey(camera_info info)
    {
        if (UnitManager.Instance?.PC is not { } pc) return null;
        long owner = Main.Instance?.DEV.GameMode == Developer.GAME_MODE.TEST ? pc.p_UnitData.UnitMetaData.Meta_id : pc.p_UnitData.PcDbId;
        return string.Format(CultureInfo.InvariantCulture, SAVED_CAM_DISTANCE_KEY, info.Cam_preset_index, owner);
    }

    /// <summary>Saves the distance relative to the zone's range, so that it also fits zones with another range. Not in zones with a fixed distance.</summary>
    static void SaveDistance(float distance)
    {
        if (ZoneInfo() is { } info && Span(info) > 0 && SavedKey(info) is { } key) Preferences.Set(key, distance / Span(info), canWait: true);
    }

    static float LoadDistance(camera_info info) => SavedKey(info) is { } key ? Span(info) * Preferences.GetFloat(key) : 0;

    static camera_info? ZoneInfo()
    {
        if (CamInfo is { } info) return info;
        Debug.LogErrorFormat("There is no camera info in zone {0}", DataManager.Instance.Access<Data.World>().ZoneMetaID);
        return null;
    }

    /// <summary>Applies the zone's limits, and the saved distance or the zone's default.</summary>
    void RefreshDistance()
    {
        if (ZoneInfo() is not { } info)
        {
            (m_fDistanceMax, m_fDistanceMin) = (FARTHEST, NEAREST);
            return;
        }
        IFollowTarget view = CurFollowTargetCam!;
        (float max, float min, float now) = ((float)info.Cam_distance_max, (float)info.Cam_distance_min, view.GetBackDistance());
        if (LoadDistance(info) is > 0 and var saved) view.SetBackDistance(Math.Min(saved, FARTHEST));
        else if (info.Cam_distance != 0) view.SetBackDistance((float)info.Cam_distance);
        else if (min > MinDistance && min > now) view.SetBackDistance(min);
        else if (max < MaxDistance && max < now) view.SetBackDistance(max);
        (m_fDistanceMax, m_fDistanceMin) = (Math.Clamp(max, NEAREST, FARTHEST), Math.Clamp(min, NEAREST, FARTHEST));
    }
}
