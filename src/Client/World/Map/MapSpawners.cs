using Ardo.Data;
using spawnerList_meta;
using spawner_meta;
using unit_meta;
using zone_meta;

namespace Ardo.World;

/// <summary>The spawners of a zone that its map shows.</summary>
public static class MapSpawners
{
    /// <summary>Those with a picture of their own, in the order of their lists.</summary>
    public static IEnumerable<(spawner_data Spawner, unit_data Unit)> Of(int nZoneMetaId) => All(nZoneMetaId).Where(found => found.Spawner.Map_icon_path?.Length > 0);

    public static List<(spawner_data Spawner, unit_data Unit)> All(int nZoneMetaId)
    {
        List<(spawner_data, unit_data)> found = [];
        if (MetaTable.Instance.Get<zone_data>(nZoneMetaId) is not { } zone) return found;
        IEnumerable<int> ids = ((List<int>)[zone.SpawnerList_meta_id, .. zone.SpawnerList_meta_ids ?? []])
            .SelectMany(list => MetaTable.Instance.Get<spawnerList_data>(list)?.Spawners ?? []).Select(info => info.Spawner_meta_id).Distinct();
        foreach (int id in ids)
            if (MetaTable.Instance.Get<spawner_data>(id) is { } spawner && MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is { } unit) found.Add((spawner, unit));
        return found;
    }

    /// <summary>Where one leaves a zone for another one; none when no way leads from one to the other.</summary>
    public static Vector3? ExitTo(int nZoneMetaId, int nOtherZoneMetaId)
    {
        foreach ((_, trigger_meta.trigger_data trigger) in MetaTable.Instance.GetContainerIter<trigger_meta.trigger_data>())
        {
            if (trigger.Zone_meta_id != nZoneMetaId || MetaTable.Instance.Get<activate_meta.activate_data>(trigger.Active_in)?.Data is not { } effects) continue;
            if (effects.Exists(effect => effect.Active_type == activate_meta.ActiveType_e.ZoneWarp && effect.Meta_id == nOtherZoneMetaId))
                return new((float)trigger.X, (float)trigger.Y, (float)trigger.Z);
        }
        return null;
    }

    public static bool IsBoss(unit_data unit) => unit.ExceptionType is UnitExceptionType_e.FieldBoss or UnitExceptionType_e.EliteUnit or UnitExceptionType_e.SummonBoss;

    /// <summary>Where the map shows it, which need not be where it stands.</summary>
    public static Vector3 MapPoint(spawner_data spawner) => spawner is { Map_icon_x: 0, Map_icon_z: 0 }
        ? new((float)spawner.X, (float)spawner.Y, (float)spawner.Z)
        : new((float)spawner.Map_icon_x, (float)spawner.Y, (float)spawner.Map_icon_z);
}
