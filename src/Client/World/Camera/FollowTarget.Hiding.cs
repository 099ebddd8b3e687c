namespace Ardo.World;

// Great ones who stand between the eye and the unit can be seen through.
public abstract partial class FollowTarget
{
    /// <summary>Whoever is broader than this, in metres from his middle, hides others.</summary>
    const float BROAD = 0.7f;

    /// <summary>How solid he is then, and how much of the change a second brings, as a power of e.</summary>
    const float SHEER = 0.28f, SHEER_SPEED = 9;

    readonly Dictionary<UnitController, float> m_dicSheer = [];

    void LetSee(UnitController unit)
    {
        Vector3 eye = m_Transform.Position, way = unit.p_Transform.Position + (Vector3.UnitY * m_fEyeHeight) - eye;
        foreach (UnitController other in UnitManager.Instance?.Units ?? [])
            if (other != unit && !m_dicSheer.ContainsKey(other) && Hides(other, eye, way)) m_dicSheer[other] = 1;
        foreach ((UnitController other, float solid) in m_dicSheer.ToArray())
        {
            bool hides = other.Live() is not null && Hides(other, eye, way);
            float now = Near(solid, hides ? SHEER : 1, SHEER_SPEED);
            if (!hides && now > 0.98f) now = 1;
            if (other.Live() is not null) other.p_UnitRender.OnAlpha(now);
            if (now == 1 || other.Live() is null) m_dicSheer.Remove(other);
            else m_dicSheer[other] = now;
        }
    }

    /// <summary>Whether the look passes through somebody's body.</summary>
    static bool Hides(UnitController other, Vector3 eye, Vector3 way)
    {
        if (other.p_UnitData.UnitMetaData is not { Radius: > BROAD } row) return false;
        Vector3 foot = other.p_Transform.Position - eye, level = way with { Y = 0 };
        float share = Vector3.Dot(foot, level) / Math.Max(level.LengthSquared(), 0.01f);
        if (share is <= 0 or >= 1) return false;
        float aside = ((foot - (way * share)) with { Y = 0 }).Length(), above = (way.Y * share) - foot.Y;
        return aside < row.Radius && above < row.Height;
    }
}
