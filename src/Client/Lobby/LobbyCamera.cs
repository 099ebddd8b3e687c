namespace Ardo.Lobby;

/// <summary>The camera for creating a character. It stands in the middle of the stage, turns to the classes and zooms in.</summary>
public sealed class LobbyCamera : Component
{
    const float MOVE_LERP_RATE = 0.03f, MINIMUM_DISTANCE = 0.001f, TARGET_ROTATE_ACCEL = 10;

    public Camera m_Cam = null!;

    /// <summary>Degrees per second for the turn around the stage; turns to a class are ten times as fast.</summary>
    public float m_fRotateSpeed = 10;
    public float m_fZoomDuration = 1;
    public float m_fFovZoom = 30;

    Quaternion m_qCached = Quaternion.Identity;
    float m_fFovDefault;

    public void Initialize() => m_fFovDefault = m_Cam.FieldOfView;

    public void ResetData()
    {
        StopRoutines();
        Node.LocalRotation = Quaternion.Identity;
        m_Cam.FieldOfView = m_fFovDefault;
    }

    /// <summary>Turns once around the whole stage.</summary>
    public void RotateAuto() => Begin(coRotateAuto());

    /// <summary>Turns to a class at a constant speed and zooms in.</summary>
    public void RotateTarget(float fAngle) => Begin(coRotateTarget(fAngle));

    /// <summary>Turns to a class in <paramref name="fLength"/> × 10 frames, and zooms in.</summary>
    public void RotateTarget2(float fAngle, float fLength) => Begin(coRotateTarget2(fAngle, fLength));

    public void ZoomIn(Vector3 vTarget)
    {
        m_qCached = Node.LocalRotation;
        Quaternion towards = SpaceMath.Look(vTarget - Node.Position);
        if (Node.Parent is { } parent) towards = Quaternion.Inverse(parent.Rotation) * towards;
        Begin(coZoom(towards, m_fFovDefault, m_fFovZoom));
    }

    public void ZoomOut() => Begin(coZoom(m_qCached, m_fFovZoom, m_fFovDefault));

    public IEnumerator coMove(Vector3 vDestPos)
    {
        Node camera = m_Cam.Node;
        while (true)
        {
            camera.Position = Vector3.Lerp(camera.Position, vDestPos, MOVE_LERP_RATE);
            if (Vector3.Distance(camera.Position, vDestPos) < MINIMUM_DISTANCE) break;
            yield return null;
        }
        camera.Position = vDestPos;
    }

    public void OnActiveCamera(bool bActive) => m_Cam.Live()?.Enabled = bActive;

    public Ray OnRay(Vector3 position) => m_Cam.Live()?.RayAt(new(position.X, position.Y)) ?? default;

    void Begin(IEnumerator motion)
    {
        StopRoutines();
        StartRoutine(motion);
    }

    IEnumerator coRotateAuto()
    {
        float yaw = Node.LocalAngles.Y, total = 0;
        while (total <= 360)
        {
            yield return null;
            float step = MathF.Abs(Clock.Delta * m_fRotateSpeed);
            total += step;
            yaw += step;
            if (yaw > 180) yaw -= 360;
            Node.LocalRotation = Yaw(m_fRotateSpeed >= 0 ? yaw : -yaw);
        }
        LobbyManager.Instance?.OnEndAutoRotateLobbyCamera();
    }

    IEnumerator coRotateTarget(float fTarget)
    {
        (Quaternion from, Quaternion to) = (Node.LocalRotation, Yaw(fTarget));
        float distance = MathF.Abs(fTarget - Node.LocalAngles.Y);
        if (distance > 180.001f) distance = MathF.Abs(360 - distance);
        for (float rate = 0; rate < 1;)
        {
            yield return null;
            rate += distance > 0 ? Clock.Delta * MathF.Abs(m_fRotateSpeed * TARGET_ROTATE_ACCEL) / distance : 1;
            Node.LocalRotation = rate < 1 ? Quaternion.Normalize(Quaternion.Lerp(from, to, rate)) : to;
        }
        LobbyManager.Instance?.OnEndSelectRotateLobbyCamera();
        yield return coZoomAfterTurn();
    }

    IEnumerator coRotateTarget2(float fTarget, float fLength)
    {
        (Quaternion from, Quaternion to) = (Node.LocalRotation, Yaw(fTarget));
        for (float rate = 0; rate < 1;)
        {
            yield return Wait.EndOfFrame;
            rate += 1 / (fLength * TARGET_ROTATE_ACCEL);
            Node.LocalRotation = rate < 1 ? Quaternion.Normalize(Quaternion.Lerp(from, to, rate)) : to;
        }
        yield return coZoomAfterTurn();
    }

    IEnumerator coZoomAfterTurn()
    {
        float from = m_Cam.FieldOfView;
        if (from == m_fFovZoom) yield break;
        float step = 1 / (m_fZoomDuration * ((m_fFovZoom - from) / (m_fFovZoom - m_fFovDefault)));
        // If the current field of view isn't between the default value and the zoomed value, the zoom ends at once.
        for (float z = 0; z < 1 && step > 0 && float.IsFinite(step); z += Clock.Delta * step)
        {
            m_Cam.FieldOfView = float.Lerp(from, m_fFovZoom, z);
            yield return null;
        }
        m_Cam.FieldOfView = m_fFovZoom;
    }

    IEnumerator coZoom(Quaternion to, float fovFrom, float fovTo)
    {
        Quaternion from = Node.LocalRotation;
        for (float elapsed = 0; elapsed < m_fZoomDuration; elapsed += Clock.Delta)
        {
            float k = elapsed / m_fZoomDuration;
            (Node.LocalRotation, m_Cam.FieldOfView) = (Quaternion.Slerp(from, to, k), float.Lerp(fovFrom, fovTo, k));
            yield return null;
        }
        (Node.LocalRotation, m_Cam.FieldOfView) = (to, fovTo);
    }

    static Quaternion Yaw(float degrees) => SpaceMath.Euler(0, degrees, 0);
}
