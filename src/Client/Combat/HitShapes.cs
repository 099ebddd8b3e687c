using Ardo.World;
using action_meta;

namespace Ardo.Combat;

/// <summary>Whether a blow meets a unit: in a circle, a box or a sector on the ground.</summary>
public static class HitShapes
{
    public static bool Meets(timeline_event blow, Node from, UnitController unit)
    {
        Vector3 way = unit.p_Transform.Position - from.Position;
        float radius = (float)unit.p_UnitData.UnitMetaData.Radius;
        Vector2 place = new(Vector3.Dot(way, from.Right), Vector3.Dot(way, from.Forward));
        place -= new Vector2((float)blow.Offset_x, (float)blow.Offset_z);
        return blow.Event_type switch
        {
            TimeLineEventType_e.EventCrash => place.Length() <= blow.Attack_range + radius,
            TimeLineEventType_e.EventCrashForCube => MathF.Abs(place.X) <= (blow.Breath_attack_full_width / 2) + radius
                && place.Y >= blow.Breath_attack_startDist - radius && place.Y <= blow.Breath_attack_end_dist + radius,
            TimeLineEventType_e.EventCrashForSector => place.Length() >= blow.Range_attack_start_dist - radius && place.Length() <= blow.Range_attack_end_dist + radius
                && Between(place, radius, blow.Range_attack_start_angle, blow.Range_attack_end_angle),
            _ => false,
        };
    }

    /// <summary>Clockwise from the front; a wide unit is met at its side too, and one that stands on the spot always.</summary>
    static bool Between(Vector2 place, float radius, int start, int end)
    {
        if (place.Length() <= radius) return true;
        float bearing = float.RadiansToDegrees(MathF.Atan2(place.X, place.Y)), wide = float.RadiansToDegrees(MathF.Asin(radius / place.Length()));
        return In(bearing) || In(bearing - 360) || In(bearing + 360);

        bool In(float angle) => angle >= start - wide && angle <= end + wide;
    }
}
