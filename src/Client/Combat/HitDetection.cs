using Ardo.Wire;
using Ardo.World;
using action_meta;
using unit_meta;

namespace Ardo.Combat;

/// <summary>Tests whether attacks hit a unit. The unit counts as a cylinder with the radius and height of its table row.</summary>
public static class HitDetection
{
    /// <summary>Height in metres at which hits land; lower on small units.</summary>
    const float BREAST = 0.9f;

    public static bool Hits(timeline_event blow, Node from, UnitController unit)
    {
        Vector3 way = unit.p_Transform.Position - from.Position;
        unit_data row = unit.p_UnitData.UnitMetaData;
        return HitArea.Covers(blow, Vector3.Dot(way, from.Right), Vector3.Dot(way, from.Forward), row.Radius, way.Y, row.Height);
    }

    /// <summary>Returns the point from which an attack spreads, such as the centre of a circle.</summary>
    public static Vector3 Origin(timeline_event blow, Node from) =>
        from.Position + (from.Right * (float)blow.Offset_x) + (Vector3.UnitY * (float)blow.Offset_y) + (from.Forward * (float)blow.Offset_z);

    /// <summary>Returns whether a sphere touches the unit.</summary>
    public static bool Touches(UnitController unit, Vector3 place, float radius)
    {
        Vector3 foot = unit.p_Transform.Position;
        float reach = radius + (float)unit.p_UnitData.UnitMetaData.Radius;
        return place.Y >= foot.Y - radius && place.Y <= foot.Y + unit.p_UnitData.UnitMetaData.Height + radius
            && Vector3.DistanceSquared(foot with { Y = place.Y }, place) <= reach * reach;
    }

    /// <summary>Returns the point on the unit's surface that an attack from a position hits.</summary>
    public static Vector3 PointOn(UnitController unit, Vector3 from)
    {
        Vector3 foot = unit.p_Transform.Position, way = (from - foot) with { Y = 0 };
        float distance = way.Length(), radius = (float)unit.p_UnitData.UnitMetaData.Radius;
        Vector3 skin = distance > radius ? way * (radius / distance) : way;
        return foot + skin + Vector3.UnitY * Math.Min(BREAST, (float)unit.p_UnitData.UnitMetaData.Height * 0.6f);
    }
}
