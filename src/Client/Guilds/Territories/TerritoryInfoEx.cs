using Ardo.Data;
using ardo_define_guild;
using territory_meta;
using world_meta;
using zone_meta;

namespace Ardo.Guilds;

/// <summary>A territory as sent by the server, with its table rows.</summary>
public sealed record TerritoryInfoEx(territory_info info, territory_data territoryMeta, zone_data zoneMeta)
{
    public string Name => zoneMeta.ZoneName ?? "";

    /// <summary>Adds the table rows to a territory's data. Returns null if the territory isn't in the tables.</summary>
    public static TerritoryInfoEx? Create(territory_info info) =>
        MetaTable.Instance.Get<territory_data>(info.Territory_meta_id) is { } row && MetaTable.Instance.Get<zone_data>(row.Zone_meta_id) is { } zone
            ? new(info, row, zone) : null;

    public static int WorldOf(int territory) =>
        MetaTable.Instance.Get<zone_data>(MetaTable.Instance.Get<territory_data>(territory)?.Zone_meta_id ?? 0)?.World_meta_id ?? 0;

    public static string NameOf(int territory) =>
        MetaTable.Instance.Get<zone_data>(MetaTable.Instance.Get<territory_data>(territory)?.Zone_meta_id ?? 0)?.ZoneName ?? "";

    /// <summary>Returns a territory's name with that of its world; empty if it isn't in the tables.</summary>
    public static string FullNameOf(int territory) =>
        MetaTable.Instance.Get<world_data>(WorldOf(territory)) is { } world ? $"[{world.WorldName}] {NameOf(territory)}" : "";
}
