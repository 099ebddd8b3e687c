/*
 * Blends distances, rotation and field of view from the previous view into this one:
 * OnChangeFollowState stores the start, coLerp advances m_fLerp each frame, and Look turns the rig
 * by it.
 */
namespace Ardo.World;

// The transition from another view to this one.
public abstract partial class FollowTarget
{
    /// <summary>The transition's progress from 0 to 1 over its time in seconds.</summary>
    public Curve m_speedAnimCurve = new();

    Quaternion m_qLerpOrigin;
    float m_fLerp;
    bool m_IsPlayingLerp;
    Routine? m_coLerp;

    public bool IsPlayingLerp() => m_IsPlayingLerp;

    public void OnChangeFollowState(float backDistance, float height, float right, Quaternion rotation)
    {
        m_coLerp?.Stop();
        (m_IsPlayingLerp, m_fLerp, m_qLerpOrigin) = (true, 0, rotation);
        // The goal is read before coLerp runs, because Show overwrites these three fields at each
        // step.
        m_coLerp = StartRoutine(coLerp(new(backDistance, height, right), new(m_BackDistance, m_Height, m_Right)));
    }

    IEnumerator coLerp(Vector3 from, Vector3 to)
    {
        float lens = m_Camera?.FieldOfView ?? 0, ownLens = m_TargetFov > 0 ? m_TargetFov : Handler?.FOV ?? lens;
        for (float time = 0; time < m_speedAnimCurve.Length; time += Clock.RealDelta)
        {
            m_fLerp = m_speedAnimCurve.At(time);
            Show(SpaceMath.Lerp(from, to, m_fLerp));
            m_Camera?.FieldOfView = SpaceMath.Lerp(lens, ownLens, m_fLerp);
            yield return null;
        }
        // The loop ends without sampling the curve's end, so the exact goal is set here; a curve
        // of length 0 jumps straight to it.
        Show(to);
        m_Camera?.FieldOfView = ownLens;
        m_IsPlayingLerp = false;
    }

    /// <summary>
    /// Sets wanted and shown values alike, so that Glide doesn't smooth the offsets a second time.
    /// </summary>
    void Show(Vector3 distances)
    {
        (m_BackDistance, m_Height, m_Right) = (distances.X, distances.Y, distances.Z);
        (m_fShownDistance, m_fShownHeight, m_fShownRight) = (m_BackDistance, m_Height, m_Right);
    }
}
