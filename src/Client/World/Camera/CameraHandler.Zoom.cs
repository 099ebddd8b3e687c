using System.Globalization;
using Ardo.Data;
using Ardo.Options;
using zone_meta;

namespace Ardo.World;

// What the zone says about the lens, and how near the player likes the view.
public sealed partial class CameraHandler
{
    const string SAVED_CAM_DISTANCE_KEY = "{0}_{1}_CAM_DISTANCE";
    const float NEAREST = 1, FARTHEST = 30;

    /// <summary>A gesture's way: so many steps, this long each.</summary>
    const float GESTURE_STEPS = 5, GESTURE_STEP_TIME = 0.01f;

    float m_fCamFieldOfView = 40, m_originFieldOfView = 40, m_fDistanceMax, m_fDistanceMin;
    bool m_PictureCapture;

    public float MaxDistance => m_fDistanceMax;

    public float MinDistance => m_fDistanceMin;

    /// <summary>The lens to which all effects return, in degrees.</summary>
    public float FOV
    {
        get => m_fCamFieldOfView;
        set
        {
            m_fCamFieldOfView = m_originFieldOfView = value;
            MainCamera?.FieldOfView = value;
        }
    }

    /// <summary>From where on the zone's own view draws; more is cut away only while the eye stands in a wall.</summary>
    public float OwnNear { get; private set; }

    static camera_info? CamInfo => DataManager.Instance.Access<Data.World>().ZoneMetaData?.CamInfo;

    static float Span(camera_info info) => (float)Math.Abs(info.Cam_distance_max - info.Cam_distance_min);

    /// <summary>Takes the lens of the zone.</summary>
    public void InitCamera()
    {
        if (MainCamera is not { } main || ZoneInfo() is not { } info) return;
        main.Near = OwnNear = (float)info.Cam_near;
        SetFar(GraphicsQualityOption.Instance.Option & GraphicsQualityOption.SET_FAR);
        FOV = (float)info.Cam_field_of_view;
    }

    /// <summary>Sees as far as the zone allows, or half as far.</summary>
    public void SetFar(long value)
    {
        if (CamInfo is { } info) MainCamera?.Far = (float)info.Cam_far * (value == GraphicsQualityOption.SET_FAR ? 1 : 0.5f);
    }

    /// <summary>Comes nearer by this much, within the zone's limits, and remembers it.</summary>
    public void UpdateZoom(float fDelta)
    {
        if (fDelta == 0 || !CheckCanCameraCtrl() || IsNpcTalkState || CurFollowTargetCam is not { } view) return;
        float distance = view.GetBackDistance() - fDelta;
        distance = distance > MaxDistance ? MaxDistance : Math.Max(distance, MinDistance);
        view.SetBackDistance(distance);
        if (m_PictureCapture) MessageSender.Instance.OnPictureCaptureZoom(distance);
        else SaveDistance(distance);
    }

    /// <summary>While a photo is made, zooming is told to its window and not remembered.</summary>
    public void SetZoom(bool PictureCapture) => m_PictureCapture = PictureCapture;

    /// <summary>Stands at this distance for a photo, if need be nearer than the zone usually allows.</summary>
    public void SetZoom(float ZoomValue)
    {
        if (ZoomValue != 0 && !isPlayCutScene && !IsNpcTalkState)
            CurFollowTargetCam?.SetBackDistance(Math.Min(MaxDistance, Math.Max(ZoomValue, NEAREST)));
    }

    /// <summary>Moves to this distance for a gesture, or back after it.</summary>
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

    /// <summary>One distance for each character and kind of zone.</summary>
    static string? SavedKey(camera_info info)
    {
        if (UnitManager.Instance?.PC is not { } pc) return null;
        long owner = Main.Instance?.DEV.GameMode == Developer.GAME_MODE.TEST ? pc.p_UnitData.UnitMetaData.Meta_id : pc.p_UnitData.PcDbId;
        return string.Format(CultureInfo.InvariantCulture, SAVED_CAM_DISTANCE_KEY, info.Cam_preset_index, owner);
    }

    /// <summary>Kept as a share of what the zone allows, so that it fits others; a zone that allows one distance has none.</summary>
    static void SaveDistance(float distance)
    {
        if (ZoneInfo() is { } info && Span(info) > 0 && SavedKey(info) is { } key) Preferences.Set(key, distance / Span(info));
    }

    static float LoadDistance(camera_info info) => SavedKey(info) is { } key ? Span(info) * Preferences.GetFloat(key) : 0;

    static camera_info? ZoneInfo()
    {
        if (CamInfo is { } info) return info;
        Debug.LogErrorFormat("There is no camera info in zone {0}", DataManager.Instance.Access<Data.World>().ZoneMetaID);
        return null;
    }

    /// <summary>Takes the zone's limits, and the distance that the player left or the zone wants.</summary>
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
