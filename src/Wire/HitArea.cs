using action_meta;

namespace Ardo.Wire;

/// <summary>The area of a hit, relative to the attacker. The x axis points to the attacker's right, the z axis ahead.</summary>
public static class HitArea
{
    /// <summary>Difference in height in metres that doesn't matter, so that hits also land on slopes and stairs.</summary>
    const double Uneven = 2;

    /// <summary>Whether a unit at this position and with this radius is in the area.</summary>
    /// <param name="y">How far the unit's feet are above those of the attacker.</param>
    /// <param name="height">The unit's height.</param>
    public static bool Covers(timeline_event blow, double x, double z, double radius, double y = 0, double height = 0)
    {
        bool isBox = blow.Event_type == TimeLineEventType_e.EventCrashForCube;
        double top = blow.Offset_y + (isBox ? Math.Abs(blow.Breath_attack_hieght) : 0);
        double gap = Math.Max(y - top, blow.Offset_y - y - height);
        gap = gap > Uneven ? gap : 0;
        if (isBox)
        {
            (double sin, double cos) = Math.SinCos(-blow.Breath_rotate_angle * Math.PI / 180);
            (x, z) = ((x * cos) + (z * sin) - blow.Offset_x, (z * cos) - (x * sin) - blow.Offset_z);
            return gap == 0 && Math.Abs(x) <= (blow.Breath_attack_full_width / 2) + radius && z >= -radius && z <= blow.Breath_attack_end_dist + radius;
        }
        (x, z) = (x - blow.Offset_x, z - blow.Offset_z);
        return blow.Event_type switch
        {
            TimeLineEventType_e.EventCrash => double.Hypot(Math.Max(0, double.Hypot(x, z) - radius), gap) <= blow.Attack_range,
            TimeLineEventType_e.EventCrashForSector => double.Hypot(Math.Max(0, double.Hypot(x, z) - radius), gap) <= blow.Range_attack_end_dist
                && InSector(x, z, radius, blow.Range_attack_start_dist, blow.Range_attack_end_dist, blow.Range_attack_start_angle, blow.Range_attack_end_angle),
            _ => false,
        };
    }

    /// <summary>Whether a unit with this radius is at least partly between two distances and two angles.</summary>
    public static bool InSector(double x, double z, double radius, double near, double far, int start, int end)
    {
        double distance = double.Hypot(x, z);
        return distance >= near - radius && distance <= far + radius
            && (distance <= radius || Between(Math.Atan2(x, z) * 180 / Math.PI, Math.Asin(radius / distance) * 180 / Math.PI, start, end));
    }

    /// <summary>Whether a direction is between two angles, clockwise from the front. <paramref name="wide"/> is half the angle that the unit covers.</summary>
    static bool Between(double bearing, double wide, int start, int end)
    {
        if (start > end)
            start -= 360;
        return In(bearing) || In(bearing - 360) || In(bearing + 360);

        bool In(double angle) => angle >= start - wide && angle <= end + wide;
    }
}
