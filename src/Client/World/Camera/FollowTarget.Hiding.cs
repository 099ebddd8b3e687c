namespace Ardo.World;

// Large units between the camera and the followed unit become transparent, and units right in front of the camera are hidden.
public abstract partial class FollowTarget
{
    /// <summary>Units with a larger radius than this, in metres, become transparent if they cover the followed unit.</summary>
    const float BROAD = 0.5f;

    /// <summary>
    /// Near the camera, slim units cover others, too: a unit also counts as large if its radius is more than this share of its distance from the camera.
    /// </summary>
    const float BROAD_NEAR = 0.16f;

    /// <summary>The opacity of a unit that covers the followed unit, and the rate per second of the exponential change to it.</summary>
    const float SHEER = 0.28f, SHEER_SPEED = 9;

    /// <summary>
    /// How far objects and monsters reach to each side, as a share of their height: a street lamp is wider than its post, and a monster swings its arms.
    /// </summary>
    const float ARMS = 0.4f;

    /// <summary>How far a unit reaches at least, as a multiple of its radius.</summary>
    const float COAT = 1.3f;

    /// <summary>Half the width of the followed unit's body, in metres.</summary>
    const float SHOULDER = 0.3f;

    /// <summary>Units are hidden if the camera is nearer to their body than this, in metres.</summary>
    const float LENS = 0.5f;

    readonly Dictionary<UnitController, float> m_dicSheer = [];

    void LetSee(UnitController unit)
    {
        Vector3 eye = m_Transform.Position, way = unit.p_Transform.Position + (Vector3.UnitY * m_fEyeHeight) - eye;
        foreach (UnitController other in UnitManager.Instance is { } manager ? manager.Everybody : default)
            if (other != unit && !m_dicSheer.ContainsKey(other) && OpacityOf(other, eye, way) < 1) m_dicSheer[other] = 1;
        foreach ((UnitController other, float solid) in m_dicSheer.ToArray())
        {
            float wanted = other.Live() is null ? 1 : OpacityOf(other, eye, way), now = Near(solid, wanted, SHEER_SPEED);
            if (wanted == 1 && now > 0.98f) now = 1;
            if (other.Live() is not null) other.p_UnitRender.OnAlpha(now);
            if (now == 1 || other.Live() is null) m_dicSheer.Remove(other);
            else m_dicSheer[other] = now;
        }
    }

    /// <summary>Returns the opacity of a unit: reduced if it covers the followed unit, 0 if the camera is inside its body.</summary>
    static float OpacityOf(UnitController other, Vector3 eye, Vector3 way)
    {
        if (other.p_UnitData.UnitMetaData is not { } row) return 1;
        Vector3 foot = other.p_Transform.Position - eye, level = way with { Y = 0 };
        if ((foot with { Y = 0 }).Length() < row.Radius + LENS && foot.Y < LENS && foot.Y + row.Height > -LENS) return 0;
        double reach = Math.Max(COAT * row.Radius, other is OtherPCController ? 0 : ARMS * row.Height);
        double radius = other is GimmickController ? reach : row.Radius;
        if (radius <= BROAD && radius <= BROAD_NEAR * foot.Length()) return 1;
        float share = Vector3.Dot(foot, level) / Math.Max(level.LengthSquared(), 0.01f);
        if (share is <= 0 or >= 1) return 1;
        // The lines of sight to the followed unit's body converge towards the camera, so the body's width is reduced for the other unit's distance.
        float aside = ((foot - (way * share)) with { Y = 0 }).Length(), above = (way.Y * share) - foot.Y, body = SHOULDER * share;
        return aside < reach + body && above < row.Height + body ? SHEER : 1;
    }
}
