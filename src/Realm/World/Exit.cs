using activate_meta;
using trigger_meta;

namespace Ardo.Realm.World;

/// <summary>A place in a zone that leads to another zone.</summary>
public sealed record Exit(trigger_data Row, activate_info Way)
{
    public Position Centre => new(Row.X, Row.Y, Row.Z);

    public int Target => Way.Meta_id;

    /// <summary>Whether a position is inside the exit, or at most <paramref name="beside"/> metres beyond its edge.</summary>
    public bool Holds(Position position, double beside = 0)
    {
        double x = position.X - Row.X, y = position.Y - Row.Y, z = position.Z - Row.Z;
        double reach = Row.Radius + beside;
        return (x * x) + (y * y) + (z * z) < reach * reach;
    }

    public static List<Exit> Of(int zone, GameData data) =>
        [.. data.Rows<trigger_data>().Values
            .Where(t => t.Zone_meta_id == zone)
            .Select(t => (Trigger: t, Way: data.ActivationOf(t)))
            .Where(e => e.Way?.Active_type == activate_meta.ActiveType_e.ZoneWarp)
            .Select(e => new Exit(e.Trigger, e.Way!))];
}
