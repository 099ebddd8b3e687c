using Ardo.Data;
using ardo_define;

namespace Ardo.World;

// Where the rig stands: behind the unit, and never beyond a wall or the ground.
public abstract partial class FollowTarget
{
    /// <summary>Shares of the way that a second takes, as powers of e.</summary>
    const float BREATH = 3, BODY = 20, OFFSETS = 12, NEARER = 14, FARTHER = 5;

    /// <summary>Seconds that the view looks ahead, to come nearer before something covers it.</summary>
    const float AHEAD = 0.2f;

    /// <summary>Where eyes are on a body that names no place for them.</summary>
    const float EYES = 0.75f;

    /// <summary>The place of the eyes does not sink with a body that sits on the ground; this share of it does.</summary>
    const float SEATED = 0.5f;

    const float MOST_TURN = 45, LONGEST_STEP = 1;

    /// <summary>Metres up to which a great foe counts, and by which the view then stands farther back, so that its face is in the picture.</summary>
    const float GREAT_FOE = 13, ROOM = 4;

    /// <summary>Metres by which the lens backs out of something, again and again until it is free.</summary>
    const float LENS_STEP = 0.1f;

    /// <summary>The two lower rays begin this far below the pivot.</summary>
    const float LOWER_PROBES = 0.2f;

    /// <summary>Nearer than this the unit can't be seen any more: then the view looks down on it, steeper step by step.</summary>
    const float TOO_NEAR = 1.6f, ROOM_ENOUGH = 2, LIFT_STEP = 18, LIFT_SPEED = 7;

    /// <summary>By a great foe the view stands at least as far behind the unit, if need be in a wall: from nearer the own back would hide him.</summary>
    const float FIGHT_ROOM = 3.5f;

    /// <summary>Metres from the middle of a head to the ends of its hair.</summary>
    const float HEAD = 0.6f;

    /// <summary>With less room than this in all directions the view had better stand in a wall.</summary>
    const float TIGHT = 1.5f;

    /// <summary>Metres above the eyes up to which something is a roof.</summary>
    const float ROOF = 4;

    /// <summary>The steepest look down, in degrees: from still higher one would see a hat and the ground.</summary>
    const float STEEPEST = 50;

    readonly int m_nColliderMaskLayer = CameraHandler.ViewBlockingLayers;

    float m_fShownDistance, m_fShownHeight, m_fShownRight, m_fEyeHeight, m_fLastYaw, m_fLift;
    Vector3 m_vLastPivot;

    /// <summary>There is room nowhere, as in a doorway: walls have no backs, so the view stands in one.</summary>
    bool m_bCornered;

    bool m_bGreatFoe;

    Quaternion Heading => Look(m_fLift);

    float LeastRoom => m_bGreatFoe ? FIGHT_ROOM : ROOM_ENOUGH;

    /// <summary>
    /// What covers the player to the chest, such as a desk, is looked over, so much steeper at most, in such steps; and this is where his body counts as seen.
    /// </summary>
    const float MOST_OVER = 40, OVER_STEP = 10, HIPS = 0.45f;

    /// <summary>
    /// Cellars and the Round's stands are made to be seen through from behind, and they are everywhere: there the view never looks down on the player for
    /// them, who would lose his foe out of sight.
    /// </summary>
    static bool IsSeenThrough => DataManager.Instance.Access<Data.World>().ZoneType is AreaType_e.Dungeon or AreaType_e.Colosseum;

    /// <summary>In the Round one had better lose one's own feet out of sight than the others.</summary>
    static float MostOver => DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Colosseum ? OVER_STEP : MOST_OVER;

    public void UpdateTransform() => Settle();

    public void SetRoatePosition(Vector3 OriginPos, Vector3 OriginQuaternion)
    {
        m_Rotation = OriginQuaternion with { X = MathF.IEEERemainder(OriginQuaternion.X, 360) };
        (m_Transform.Rotation, m_Transform.Position) = (Heading, OriginPos);
    }

    /// <summary>The place of the rig for its present direction.</summary>
    public Vector3 GetReturnPosition() => GetCameraPos(m_Transform.Right, m_Transform.Up, m_Transform.Forward);

    /// <summary>The place of the rig for a direction.</summary>
    public Vector3 GetCameraPos(Vector3 right, Vector3 up, Vector3 forward)
    {
        Vector3 pivot = GetTargetPos(right);
        return pivot - forward * FreeDistance(pivot, right, up, forward);
    }

    /// <summary>A beam or an eave may slip between the rays and still cut the picture open.</summary>
    float FreeDistance(Vector3 pivot, Vector3 right, Vector3 up, Vector3 forward)
    {
        float distance = GetHitCollision(pivot, right, up, forward, m_fShownDistance);
        if (m_Camera is not { } camera) return distance;
        float near = OwnNear(camera), half = near * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        (Vector3 aside, Vector3 above) = (right * (half * camera.Aspect), up * half);
        while (distance > 0 && IsCut(pivot + forward * (near - distance), aside, above)) distance -= LENS_STEP;
        return Math.Max(distance, 0);
    }

    /// <summary>Whether scenery crosses the rim of a rectangle. Rays meet front faces only, so they go both ways.</summary>
    bool IsCut(Vector3 middle, Vector3 aside, Vector3 above)
    {
        Vector3 corner = middle - aside - above;
        foreach (Vector3 half in (ReadOnlySpan<Vector3>)[aside, above, -aside, -above])
        {
            float length = 2 * half.Length();
            if (Physics.Cast(new(corner, half), length, m_nColliderMaskLayer, out _)) return true;
            corner += 2 * half;
            if (Physics.Cast(new(corner, -half), length, m_nColliderMaskLayer, out _)) return true;
        }
        return false;
    }

    /// <summary>How far the view is free behind a point; four rays around it find even thin things.</summary>
    float GetHitCollision(Vector3 pivot, Vector3 right, Vector3 up, Vector3 forward, float distance)
    {
        (Vector3 aside, Vector3 above, Vector3 below) = (right * m_CollisionOffset, up * m_CollisionOffset, -up * LOWER_PROBES);
        foreach (Vector3 offset in (ReadOnlySpan<Vector3>)[above - aside, above + aside, below + aside, below - aside])
            if (Physics.Cast(new(pivot + offset, -forward), distance, m_nColliderMaskLayer, out Hit hit)) distance = hit.Distance;
        return distance;
    }

    /// <summary>The point beside the unit's eyes that the view turns about; none beyond a wall.</summary>
    Vector3 GetTargetPos(Vector3 right)
    {
        if (GetTarget() is not { } unit) return Vector3.Zero;
        Vector3 eyes = unit.p_Transform.Position + Vector3.UnitY * (m_fEyeHeight + m_fShownHeight);
        Vector3 aside = right * MathF.Sign(m_fShownRight);
        float free = MathF.Abs(m_fShownRight);
        if (free > 0 && Physics.Cast(new(eyes, aside), free + m_CollisionOffset, m_nColliderMaskLayer, out Hit hit))
            free = Math.Max(0, hit.Distance - m_CollisionOffset);
        return eyes + aside * free;
    }

    /// <summary>Stands where it should at once.</summary>
    void Settle()
    {
        if (GetTarget() is not { } unit) return;
        (m_fShownDistance, m_fShownHeight, m_fShownRight, m_fEyeHeight, m_fLift) = (m_BackDistance, m_Height, m_Right, EyeHeight(unit), 0);
        Place();
    }

    void Place()
    {
        m_Transform.Rotation = Heading;
        (Vector3 right, Vector3 up, Vector3 forward) = (m_Transform.Right, m_Transform.Up, m_Transform.Forward);
        Vector3 pivot = GetTargetPos(right);
        m_fShownDistance = FreeDistance(pivot, right, up, forward);
        if (m_bCornered) m_fShownDistance = Math.Max(m_fShownDistance, Math.Min(m_BackDistance, LeastRoom));
        m_Transform.Position = pivot - forward * m_fShownDistance;
        CutAway(m_bCornered ? GetHitCollision(pivot, right, up, forward, m_fShownDistance) : m_fShownDistance);
    }

    /// <summary>Where the view stands in a wall, nothing is drawn up to that wall's face: it has no back, but pillars do. The unit stays whole.</summary>
    void CutAway(float free)
    {
        if (m_Camera is { } camera) camera.Near = Math.Max(OwnNear(camera), m_fShownDistance - Math.Max(free, HEAD));
    }

    static float OwnNear(Camera camera) => Handler?.OwnNear is > 0 and var near ? near : camera.Near;

    /// <summary>Brings all distances nearer to what they should be.</summary>
    void Glide(UnitController unit)
    {
        // The breath of the body moves its bones, not the picture; a heavy blow does.
        m_fEyeHeight = Near(m_fEyeHeight, EyeHeight(unit), m_bAttachBoneCamera || Handler?.isEnabledAttackZoom == true ? BODY : BREATH);
        (m_fShownHeight, m_fShownRight) = (Near(m_fShownHeight, m_Height, OFFSETS), Near(m_fShownRight, m_Right, OFFSETS));
        m_fLift = Near(m_fLift, WantedLift(), LIFT_SPEED);
        float free = FreeSoon();
        m_fShownDistance = Near(m_fShownDistance, free, free < m_fShownDistance ? NEARER : FARTHER);
    }

    /// <summary>The direction that the player has chosen, by so many degrees steeper.</summary>
    Quaternion Look(float lift)
    {
        Quaternion own = SpaceMath.Euler(m_Rotation.X + lift, m_Rotation.Y, m_Rotation.Z);
        return m_IsPlayingLerp ? SpaceMath.Slerp(m_qLerpOrigin, own, m_fLerp) : own;
    }

    /// <summary>By how much it must look steeper where the unit has its back to a wall; usually not at all.</summary>
    float WantedLift()
    {
        // A look at the ground would lose a great foe out of sight.
        if (IsSeenThrough || m_bGreatFoe)
        {
            m_bCornered = m_fShownDistance <= LeastRoom;
            for (float over = 0; !m_bCornered && over <= MostOver; over += OVER_STEP)
                if (SeesHips(over)) return over;
            return 0;
        }
        if (m_BackDistance < TOO_NEAR || (m_fLift < 1 && !m_bCornered && m_fShownDistance >= TOO_NEAR)) return 0;
        (float best, float most, float steepest) = (0, TIGHT, 0);
        for (float lift = 0; m_Rotation.X + lift <= STEEPEST; lift += LIFT_STEP)
        {
            steepest = lift;
            Quaternion look = SpaceMath.Euler(m_Rotation.X + lift, m_Rotation.Y, 0);
            (Vector3 right, Vector3 up) = (Vector3.Transform(Vector3.UnitX, look), Vector3.Transform(Vector3.UnitY, look));
            float free = GetHitCollision(GetTargetPos(right), right, up, Vector3.Transform(Vector3.UnitZ, look), m_BackDistance);
            if (free > most) (best, most) = (lift, free);
            if (free >= ROOM_ENOUGH) break;
        }
        m_bCornered = most == TIGHT;
        // From within a wall it looks down as well, but not onto a roof.
        return m_bCornered && !IsUnderRoof() ? steepest : best;
    }

    bool IsUnderRoof() => Physics.Cast(new(GetTargetPos(Vector3.Transform(Vector3.UnitX, Heading)), Vector3.UnitY), ROOF, m_nColliderMaskLayer, out _);

    bool SeesHips(float lift)
    {
        if (GetTarget() is not { } unit) return true;
        Quaternion look = SpaceMath.Euler(m_Rotation.X + lift, m_Rotation.Y, 0);
        Vector3 hips = unit.p_Transform.Position + (Vector3.UnitY * (m_fEyeHeight * HIPS));
        Vector3 way = GetTargetPos(Vector3.Transform(Vector3.UnitX, look)) - (Vector3.Transform(Vector3.UnitZ, look) * m_fShownDistance) - hips;
        return !Physics.Cast(new(hips, Vector3.Normalize(way)), way.Length(), m_nColliderMaskLayer, out _);
    }

    /// <summary>How far the view will be free where the unit and the player's hand are about to take it.</summary>
    float FreeSoon()
    {
        Vector3 pivot = GetTargetPos(Vector3.Transform(Vector3.UnitX, Heading)), step = pivot - m_vLastPivot;
        float turn = MathF.IEEERemainder(m_Rotation.Y - m_fLastYaw, 360);
        (m_vLastPivot, m_fLastYaw) = (pivot, m_Rotation.Y);
        float wanted = m_BackDistance + (m_bGreatFoe ? ROOM : 0);
        if (Clock.Delta <= 0 || step.Length() > LONGEST_STEP) return wanted;
        float frames = AHEAD / Clock.Delta;
        Quaternion soon = SpaceMath.Euler(m_Rotation.X + m_fLift, m_Rotation.Y + Math.Clamp(turn * frames, -MOST_TURN, MOST_TURN), 0);
        (Vector3 right, Vector3 up) = (Vector3.Transform(Vector3.UnitX, soon), Vector3.Transform(Vector3.UnitY, soon));
        return GetHitCollision(pivot + step * frames, right, up, Vector3.Transform(Vector3.UnitZ, soon), wanted);
    }

    float EyeHeight(UnitController unit)
    {
        Node? bone = m_bAttachBoneCamera ? unit.p_UnitParts?.p_dip001 : unit.p_UnitParts?.p_dummy_cam;
        float height = bone is null ? (float)unit.p_UnitData.UnitMetaData.Height * EYES : bone.Position.Y - unit.p_Transform.Position.Y;
        return unit.p_UnitState.IsSit() ? height * SEATED : height;
    }

    static float Near(float from, float to, float speed) => SpaceMath.Lerp(from, to, 1 - MathF.Exp(-speed * Clock.Delta));
}
