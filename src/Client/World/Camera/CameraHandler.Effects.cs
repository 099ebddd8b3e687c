using Ardo.Options;

namespace Ardo.World;

// Camera effects for hits and skills: shaking, blur, zoom, a white screen and ripples.
public sealed partial class CameraHandler
{
    const float BLUR_HOLD = 0.3f, GLIDE_TIME = 2.5f, ZOOM_RESET_TIME = 0.15f, NARROWEST = 10, WIDEST = 120;

    /// <summary>How much the blur's strength changes per second.</summary>
    public float m_BlurSpeed = 1;

    public float m_BlurMaxAmount = 0.3f;

    /// <summary>Contains the weather effects. Moves with the camera but stays upright.</summary>
    public Node? m_WeatherDummy;

    RadialBlur? m_Blur;
    ScreenRipple? m_screenRipple;
    float m_blurOriginX, m_blurOriginY;
    Routine? m_coShake, m_coBlur, m_coZoom, m_coWhiteOut;

    public float BlurSpeed { get => m_BlurSpeed; set => m_BlurSpeed = value; }

    public float BlurMaxAmount { get => m_BlurMaxAmount; set => m_BlurMaxAmount = value; }

    /// <summary>Whether the camera is returning slowly from an attack during which it moved with the character's body.</summary>
    public bool isEnabledAttackZoom { get; set; }

    /// <summary>Shakes the camera by an angle in degrees, again after each interval.</summary>
    public void Shake(float sensitivity, float time, float interval)
    {
        restShake();
        m_coShake = StartRoutine(coShake(sensitivity, time, interval));
    }

    /// <summary>Stops the shaking and resets the camera's rotation.</summary>
    public void restShake()
    {
        m_coShake?.Stop();
        if (!IsNpcTalkState) CamObj?.LocalRotation = Quaternion.Identity;
    }

    /// <summary>Blurs the picture radially from a point in viewport coordinates; 0.5, 0.5 is the centre.</summary>
    public void Blur(float fX, float fY)
    {
        m_coBlur?.Stop();
        if (m_Blur is { } blur) m_coBlur = StartRoutine(coBlur(blur, new(fX, fY)));
    }

    public void resetBlur()
    {
        if (m_coBlur is null) return;
        m_coBlur.Stop();
        if (m_Blur is { } blur) EndBlur(blur);
    }

    /// <summary>Narrows the field of view by <paramref name="length"/> degrees for a moment; a negative value widens it.</summary>
    public void AttackZoom(float inTime, float outTime, float length, float puaseTime, bool attachBoneCamera)
    {
        m_coZoom?.Stop();
        if (MainCamera is { } camera) m_coZoom = StartRoutine(coAttackZoom(camera, inTime, outTime, length, puaseTime, attachBoneCamera));
    }

    public void resetAttackZoom()
    {
        if (!CheckCanCameraCtrl()) return;
        m_coZoom?.Stop();
        CurFollowTargetCam?.SetAttachedBoneCamera(false);
        if (GetCameraMode() == E_CAMERA_MODE.FollowTargetBackView && MainCamera is { } camera && camera.FieldOfView != m_originFieldOfView)
            m_coZoom = StartRoutine(coLens(camera, m_originFieldOfView, ZOOM_RESET_TIME));
    }

    /// <summary>Fades the screen to white and back.</summary>
    public void WhiteOut(float inTime, float outTime, float puaseTime)
    {
        m_coWhiteOut?.Stop();
        if (PostProcess()?.BrightnessContrast is not { } light) return;
        light.Enabled = true;
        m_coWhiteOut = StartRoutine(coWhiteOut(light, inTime, outTime, puaseTime));
    }

    public void resetWhiteOut()
    {
        if (m_coWhiteOut is null) return;
        m_coWhiteOut.Stop();
        if (PostProcess()?.BrightnessContrast is { } light) (light.Enabled, light.Brightness) = (false, 0);
    }

    public void ScreenRipple()
    {
        if (GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.SCREEN_DISTORTION_ENABLE)) m_screenRipple?.Enabled = true;
    }

    /// <summary>Replaces the weather effect around the camera; null removes it.</summary>
    public void SetWeather(Node? objWeather)
    {
        if (m_WeatherDummy is not { } dummy || (objWeather is not null && objWeather.Parent == dummy)) return;
        if (dummy.Children.FirstOrDefault() is { } before)
        {
            before.SetParent(null);
            before.Active = false;
        }
        if (objWeather is null) return;
        objWeather.Active = true;
        objWeather.SetParent(dummy);
        objWeather.LocalPosition = Vector3.Zero;
    }

    void CreateEffects()
    {
        (m_Blur, m_screenRipple) = (m_postPorecssing?.RadialBlur, m_CamObj?.Get<ScreenRipple>());
        if (m_Blur is { } blur) (m_blurOriginX, m_blurOriginY) = (blur.Center.X, blur.Center.Y);
        m_screenRipple?.Enabled = false;
    }

    /// <summary>Returns which share of a duration the current frame covers.</summary>
    static float Part(float time) => time > 0 ? Clock.Delta / time : 1;

    static IEnumerator coLens(Camera camera, float to, float time)
    {
        float from = camera.FieldOfView;
        for (float part = 0; part < 1;)
        {
            part += Part(time);
            camera.FieldOfView = SpaceMath.Lerp(from, to, part);
            yield return null;
        }
    }

    /// <summary>Returns a random rotation to one side, or the rotation that undoes the previous one, in degrees.</summary>
    static float Kick(ref float back, float sensitivity)
    {
        float kick = back != 0 ? back : App.Random.Next(2) == 1 ? sensitivity : -sensitivity;
        back = back != 0 ? 0 : -kick;
        return kick;
    }

    void EndBlur(RadialBlur blur) => (blur.Amount, blur.Enabled, blur.Center) = (0, false, new(m_blurOriginX, m_blurOriginY));

    IEnumerator coShake(float sensitivity, float time, float interval)
    {
        Wait wait = Wait.Seconds(interval);
        (float backX, float backY) = (0, 0);
        for (float elapsed = 0; elapsed < time; elapsed += Clock.Delta + interval)
        {
            CamObj?.LocalRotation *= SpaceMath.Euler(Kick(ref backX, sensitivity), Kick(ref backY, sensitivity), 0);
            yield return wait;
        }
        CamObj?.LocalRotation = Quaternion.Identity;
    }

    IEnumerator coBlur(RadialBlur blur, Vector2 center)
    {
        blur.Enabled = GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.RADIAL_BLUR_ENABLE);
        (blur.Amount, blur.Center) = (0, center);
        for (; blur.Amount <= m_BlurMaxAmount; blur.Amount += Clock.Delta * m_BlurSpeed) yield return null;
        yield return Wait.Seconds(BLUR_HOLD);
        for (; blur.Amount > 0; blur.Amount -= Clock.Delta * m_BlurSpeed) yield return null;
        EndBlur(blur);
    }

    IEnumerator coAttackZoom(Camera camera, float inTime, float outTime, float length, float pause, bool attachBoneCamera)
    {
        isEnabledAttackZoom = false;
        CurFollowTargetCam?.SetAttachedBoneCamera(attachBoneCamera);
        yield return coLens(camera, Math.Clamp(camera.FieldOfView - length, NARROWEST, WIDEST), inTime);
        yield return Wait.Seconds(pause);
        if (CurFollowTargetCam?.GetAttachedBoneCamera() == true)
        {
            CurFollowTargetCam.SetAttachedBoneCamera(false);
            isEnabledAttackZoom = true;
        }
        // The field of view may have been changed by an earlier effect, so it returns to the original value.
        yield return coLens(camera, m_originFieldOfView, outTime);
        yield return Wait.Seconds(GLIDE_TIME);
        isEnabledAttackZoom = false;
    }

    static IEnumerator coWhiteOut(BrightnessContrast light, float inTime, float outTime, float pause)
    {
        for (float part = 0; light.Brightness < 1;)
        {
            part += Part(inTime);
            light.Brightness = SpaceMath.Lerp(0, 1, part);
            yield return null;
        }
        yield return Wait.Seconds(pause);
        for (float part = 0; light.Brightness > 0;)
        {
            part += Part(outTime);
            light.Brightness = SpaceMath.Lerp(1, 0, part);
            yield return null;
        }
        light.Enabled = false;
    }
}
