using Ardo.Data;
using ardo_define;

namespace Ardo.World;

// The position of the camera rig: behind the unit, but never beyond a wall or the ground.
public abstract partial class FollowTarget
{
    /// <summary>
    /// Rates per second of the exponential approach to the camera's wanted position: for the eye height (normally, and while the camera moves with the unit's
    /// body), the offsets, and the distance (closer, and farther away).
    /// </summary>
    const float BREATH = 3, BODY = 20, OFFSETS = 12, NEARER = 14, FARTHER = 5;

    /// <summary>Seconds by which the camera looks ahead, so that it moves closer before something covers the unit.</summary>
    const float AHEAD = 0.2f;

    /// <summary>The height of the eyes as a share of the body's height, for models without an eye position.</summary>
    const float EYES = 0.75f;

    /// <summary>Factor for the eye height of a unit that sits on the ground, because the model's eye position doesn't move down with the body.</summary>
    const float SEATED = 0.5f;

    const float MOST_TURN = 45, LONGEST_STEP = 1;

    /// <summary>If a boss is nearer than BOSS_DISTANCE metres, the camera stands ROOM metres farther back, so that the boss's face is visible.</summary>
    const float BOSS_DISTANCE = 13, ROOM = 4;

    /// <summary>Step in metres by which the camera moves out of an obstacle until it is free.</summary>
    const float LENS_STEP = 0.1f;

    /// <summary>Four rays search for scenery behind the unit. The two lower ones start this far below the pivot, in metres.</summary>
    const float LOWER_PROBES = 0.2f;

    /// <summary>
    /// If scenery keeps the camera nearer to the unit than TOO_NEAR metres, the camera looks down more steeply, in steps of LIFT_STEP degrees, until
    /// ROOM_ENOUGH metres are free.
    /// </summary>
    const float TOO_NEAR = 1.6f, ROOM_ENOUGH = 2, LIFT_STEP = 18, LIFT_SPEED = 7;

    /// <summary>
    /// Smallest distance in metres from the camera to the character near a boss, even if the camera is inside a wall there. From nearer, the character would
    /// cover the boss.
    /// </summary>
    const float FIGHT_ROOM = 3.5f;

    /// <summary>Distance in metres from the centre of a head to the ends of the hair.</summary>
    const float HEAD = 0.6f;

    /// <summary>If no direction has more room than this, in metres, the camera stands inside a wall.</summary>
    const float TIGHT = 1.5f;

    /// <summary>Height in metres above the eyes up to which scenery counts as a roof.</summary>
    const float ROOF = 4;

    /// <summary>The steepest view from above, in degrees. From higher up, only the character's head and the ground would be visible.</summary>
    const float STEEPEST = 50;

    static readonly int s_opaqueLayers = CameraHandler.ViewBlockingLayers | Layers.Mask(MapHandler.strAlphaLayer);

    float m_fShownDistance, m_fShownHeight, m_fShownRight, m_fEyeHeight, m_fLastYaw, m_fLift;
    Vector3 m_vLastPivot;

    /// <summary>
    /// Whether there is too little room in every direction, as in a doorway. The camera then stands inside a wall. That doesn't block the view, since walls
    /// aren't rendered from behind.
    /// </summary>
    bool m_bCornered;

    bool m_bGreatFoe;

    /// <summary>
    /// The layers of the scenery in front of which the camera stops. The colosseum's seats stop the camera only if the graphics options keep them opaque.
    /// </summary>
    static int BlockingLayers =>
        DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Colosseum && MapHandler.Instance.m_option == 0
            ? s_opaqueLayers : CameraHandler.ViewBlockingLayers;

    Quaternion Heading => Look(m_fLift);

    float LeastRoom => m_bGreatFoe ? FIGHT_ROOM : ROOM_ENOUGH;

    /// <summary>
    /// If something such as a desk hides the player up to the chest, the camera looks over it: steeper by at most MOST_OVER degrees, in steps of OVER_STEP. The
    /// player counts as visible if nothing hides the point at HIPS, a share of his eye height.
    /// </summary>
    const float MOST_OVER = 40, OVER_STEP = 10, HIPS = 0.45f;

    /// <summary>
    /// Whether most scenery is transparent from behind, as in dungeons and the colosseum. The camera then doesn't look down steeply, because the player would
    /// lose sight of his enemies.
    /// </summary>
    static bool IsSeenThrough => DataManager.Instance.Access<Data.World>().ZoneType is AreaType_e.Dungeon or AreaType_e.Colosseum;

    /// <summary>
    /// Largest additional angle in degrees by which the camera looks over obstacles. It is smaller in the colosseum, where the player has to see his opponents.
    /// </summary>
    static float MostOver => DataManager.Instance.Access<Data.World>().ZoneType == AreaType_e.Colosseum ? OVER_STEP : MOST_OVER;

    public void UpdateTransform() => Settle();

    public void SetRoatePosition(Vector3 OriginPos, Vector3 OriginAngles)
    {
        m_Rotation = OriginAngles;
        (m_Transform.Rotation, m_Transform.Position) = (Heading, OriginPos);
    }

    /// <summary>Returns the rig's position for its current direction.</summary>
    public Vector3 GetReturnPosition() => GetCameraPos(m_Transform.Right, m_Transform.Up, m_Transform.Forward);

    /// <summary>Returns the rig's position for a direction.</summary>
    public Vector3 GetCameraPos(Vector3 right, Vector3 up, Vector3 forward)
    {
        Vector3 pivot = GetTargetPos(right);
        return pivot - forward * FreeDistance(pivot, right, up, forward);
    }

    /// <summary>
    /// Returns the largest distance at which no scenery blocks the view. Thin scenery may lie between the rays, so the edges of the near plane are checked,
    /// too.
    /// </summary>
    float FreeDistance(Vector3 pivot, Vector3 right, Vector3 up, Vector3 forward)
    {
        float distance = GetHitCollision(pivot, right, up, forward, m_fShownDistance);
        if (m_Camera is not { } camera) return distance;
        float near = OwnNear(camera), half = near * MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        (Vector3 aside, Vector3 above) = (right * (half * camera.Aspect), up * half);
        while (distance > 0 && IsCut(pivot + forward * (near - distance), aside, above)) distance -= LENS_STEP;
        return Math.Max(distance, 0);
    }

    /// <summary>Whether scenery crosses the edges of a rectangle. Rays hit front faces only, so each edge is checked in both directions.</summary>
    bool IsCut(Vector3 middle, Vector3 aside, Vector3 above)
    {
        Vector3 corner = middle - aside - above;
        foreach (Vector3 half in (ReadOnlySpan<Vector3>)[aside, above, -aside, -above])
        {
            float length = 2 * half.Length();
            if (Physics.Cast(new(corner, half), length, BlockingLayers, out _)) return true;
            corner += 2 * half;
            if (Physics.Cast(new(corner, -half), length, BlockingLayers, out _)) return true;
        }
        return false;
    }

    /// <summary>Returns the free distance in metres behind a point. Four rays around the point also find thin objects.</summary>
    float GetHitCollision(Vector3 pivot, Vector3 right, Vector3 up, Vector3 forward, float distance)
    {
        (Vector3 aside, Vector3 above, Vector3 below) = (right * m_CollisionOffset, up * m_CollisionOffset, -up * LOWER_PROBES);
        foreach (Vector3 offset in (ReadOnlySpan<Vector3>)[above - aside, above + aside, below + aside, below - aside])
            if (Physics.Cast(new(pivot + offset, -forward), distance, BlockingLayers, out Hit hit)) distance = hit.Distance;
        return distance;
    }

    /// <summary>Returns the point beside the unit's eyes about which the camera turns. It never lies beyond a wall.</summary>
    Vector3 GetTargetPos(Vector3 right)
    {
        if (GetTarget() is not { } unit) return Vector3.Zero;
        Vector3 eyes = unit.p_Transform.Position + Vector3.UnitY * (m_fEyeHeight + m_fShownHeight);
        Vector3 aside = right * MathF.Sign(m_fShownRight);
        float free = MathF.Abs(m_fShownRight);
        if (free > 0 && Physics.Cast(new(eyes, aside), free + m_CollisionOffset, BlockingLayers, out Hit hit))
            free = Math.Max(0, hit.Distance - m_CollisionOffset);
        return eyes + aside * free;
    }

    /// <summary>Moves the camera to its wanted position at once.</summary>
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

    /// <summary>
    /// If the camera is inside scenery, moves the near plane to the side of the scenery that faces the unit, because pillars, unlike walls, are also rendered
    /// from behind and would cover the unit. The unit itself is never cut.
    /// </summary>
    void CutAway(float free)
    {
        if (m_Camera is { } camera) camera.Near = Math.Max(OwnNear(camera), m_fShownDistance - Math.Max(free, HEAD));
    }

    static float OwnNear(Camera camera) => Handler?.OwnNear is > 0 and var near ? near : camera.Near;

    /// <summary>Moves all distances a step closer to their wanted values.</summary>
    void Glide(UnitController unit)
    {
        // The character's breathing must not move the picture, but a heavy hit may.
        m_fEyeHeight = Near(m_fEyeHeight, EyeHeight(unit), m_bAttachBoneCamera || Handler?.isEnabledAttackZoom == true ? BODY : BREATH);
        (m_fShownHeight, m_fShownRight) = (Near(m_fShownHeight, m_Height, OFFSETS), Near(m_fShownRight, m_Right, OFFSETS));
        m_fLift = Near(m_fLift, WantedLift(), LIFT_SPEED);
        float free = FreeSoon();
        m_fShownDistance = Near(m_fShownDistance, free, free < m_fShownDistance ? NEARER : FARTHER);
    }

    /// <summary>Returns the direction that the player has chosen, made steeper by some degrees.</summary>
    Quaternion Look(float lift)
    {
        Quaternion own = SpaceMath.Euler(m_Rotation.X + lift, m_Rotation.Y, m_Rotation.Z);
        return m_IsPlayingLerp ? SpaceMath.Slerp(m_qLerpOrigin, own, m_fLerp) : own;
    }

    /// <summary>Returns by how many degrees the camera has to look down more steeply, because the unit has its back to a wall; usually 0.</summary>
    float WantedLift()
    {
        // If the camera looked at the ground, the player would lose sight of the boss or of the foe on which the camera is locked.
        if (IsSeenThrough || m_bGreatFoe || CameraLockTarget is not null)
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
        // Inside a wall the camera looks down, too, but not onto a roof.
        return m_bCornered && !IsUnderRoof() ? steepest : best;
    }

    bool IsUnderRoof() => Physics.Cast(new(GetTargetPos(Vector3.Transform(Vector3.UnitX, Heading)), Vector3.UnitY), ROOF, BlockingLayers, out _);

    bool SeesHips(float lift)
    {
        if (GetTarget() is not { } unit) return true;
        Quaternion look = SpaceMath.Euler(m_Rotation.X + lift, m_Rotation.Y, 0);
        Vector3 hips = unit.p_Transform.Position + (Vector3.UnitY * (m_fEyeHeight * HIPS));
        Vector3 way = GetTargetPos(Vector3.Transform(Vector3.UnitX, look)) - (Vector3.Transform(Vector3.UnitZ, look) * m_fShownDistance) - hips;
        return !Physics.Cast(new(hips, Vector3.Normalize(way)), way.Length(), BlockingLayers, out _);
    }

    /// <summary>Returns the free distance for the position and direction that the camera will have in a moment.</summary>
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
        Node? bone = m_bAttachBoneCamera ? unit.p_UnitParts?.p_dip001 : unit.p_UnitState.p_VehicleController?.p_dummy_cam ?? unit.p_UnitParts?.p_dummy_cam;
        float height = bone is null ? (float)unit.p_UnitData.UnitMetaData.Height * EYES : bone.Position.Y - unit.p_Transform.Position.Y;
        return unit.p_UnitState.IsSit() ? height * SEATED : height;
    }

    static float Near(float from, float to, float speed) => SpaceMath.Lerp(from, to, 1 - MathF.Exp(-speed * Clock.Delta));
}
