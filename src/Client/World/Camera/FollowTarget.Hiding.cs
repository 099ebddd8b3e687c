namespace Ardo.World;

// Great ones who stand between the eye and the unit can be seen through, and whoever stands in the lens isn't seen at all.
public abstract partial class FollowTarget
{
    /// <summary>Whoever is broader than this, in metres from his middle, hides others.</summary>
    const float BROAD = 0.5f;

    /// <summary>The same for each metre between him and the eye: a slender one hides others, too, when he stands right before it.</summary>
    const float BROAD_NEAR = 0.16f;

    /// <summary>How solid he is then, and how much of the change a second brings, as a power of e.</summary>
    const float SHEER = 0.28f, SHEER_SPEED = 9;

    /// <summary>A thing's arms reach further than its foot: a lamp hangs beside its post.</summary>
    const float ARMS = 0.4f;

    /// <summary>Metres round the lens in which nobody's body is shown.</summary>
    const float LENS = 0.5f;

    readonly Dictionary<UnitController, float> m_dicSheer = [];

    void LetSee(UnitController unit)
    {
        Vector3 eye = m_Transform.Position, way = unit.p_Transform.Position + (Vector3.UnitY * m_fEyeHeight) - eye;
        foreach (UnitController other in UnitManager.Instance is { } manager ? manager.Everybody : default)
            if (other != unit && !m_dicSheer.ContainsKey(other) && Solid(other, eye, way) < 1) m_dicSheer[other] = 1;
        foreach ((UnitController other, float solid) in m_dicSheer.ToArray())
        {
            float wanted = other.Live() is null ? 1 : Solid(other, eye, way), now = Near(solid, wanted, SHEER_SPEED);
            if (wanted == 1 && now > 0.98f) now = 1;
            if (other.Live() is not null) other.p_UnitRender.OnAlpha(now);
            if (now == 1 || other.Live() is null) m_dicSheer.Remove(other);
            else m_dicSheer[other] = now;
        }
    }

    /// <summary>How solid somebody may look: less when the look passes through his body, and not at all when the eye is in it.</summary>
    static float Solid(UnitController other, Vector3 eye, Vector3 way)
    {
        if (other.p_UnitData.UnitMetaData is not { } row) return 1;
        Vector3 foot = other.p_Transform.Position - eye, level = way with { Y = 0 };
        if ((foot with { Y = 0 }).Length() < row.Radius + LENS && foot.Y < LENS && foot.Y + row.Height > -LENS) return 0;
        double radius = other is GimmickController ? Math.Max(row.Radius, ARMS * row.Height) : row.Radius;
        if (radius <= BROAD && radius <= BROAD_NEAR * foot.Length()) return 1;
        float share = Vector3.Dot(foot, level) / Math.Max(level.LengthSquared(), 0.01f);
        if (share is <= 0 or >= 1) return 1;
        float aside = ((foot - (way * share)) with { Y = 0 }).Length(), above = (way.Y * share) - foot.Y;
        return aside < radius && above < row.Height ? SHEER : 1;
    }
}
