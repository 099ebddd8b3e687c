using Ardo.Data;
using Ardo.Quests;
using mobileunit_meta;
using spawner_meta;
using unit_meta;
using world_meta;
using zone_meta;

namespace Ardo.Auto;

/// <summary>Leads the character from spawn point to spawn point, and back when monsters may have respawned.</summary>
public sealed class AutoHuntingGrounds
{
    /// <summary>Distance in metres within which the character sees whether monsters are at a spawn point.</summary>
    const float SEES = 4;

    /// <summary>Seconds after which a visited spawn point is worth another visit.</summary>
    const float LOOK_AGAIN = 12;

    readonly Dictionary<int, double> m_dicSeen = [];

    public void Clear() => m_dicSeen.Clear();

    /// <summary>Returns the next spawn point of the given kinds of monsters (of any kind if the list is empty); null if there is none in this zone.</summary>
    public (Vector3 Place, float Radius)? Next(Vector3 here, IReadOnlyCollection<int> kinds)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        (spawner_data? best, double least) = (null, double.MaxValue);
        foreach (spawner_data spawner in world.GetMapSpawnerList(world.ZoneMetaID))
        {
            if (!spawner.Use_zone_initialize || (kinds.Count > 0 ? !kinds.Contains(spawner.Unit_meta_id) : !IsHuntable(spawner))) continue;
            float away = WalkPath.Distance(here, spawner.Place);
            // The character stops at the edge of the spawn area, so the area counts as visited from there.
            if (away <= Math.Max(SEES, spawner.Radius)) m_dicSeen[spawner.Meta_id] = Clock.Time;
            double since = m_dicSeen.TryGetValue(spawner.Meta_id, out double seen) ? Clock.Time - seen : LOOK_AGAIN;
            // Prefers the nearest spawn point that wasn't visited recently, otherwise the one whose last visit is the longest ago.
            double cost = since >= LOOK_AGAIN ? away : 1e6 - since;
            if (cost < least) (best, least) = (spawner, cost);
        }
        return best is null ? null : (best.Place, Math.Max(1, (float)best.Radius));
    }

    /// <summary>
    /// Returns the spawn point of the strongest normal monsters up to a level, preferably in the current zone. Skips kinds of monsters that also spawn near
    /// stronger, aggressive ones, since a hunt visits all spawn points of its kind.
    /// </summary>
    public static (int Zone, spawner_data Spawner)? ForLevel(int level)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        (int, spawner_data)? best = null;
        int highest = 0;
        foreach (zone_info zone in world.WorldList.SelectMany(part => part.Zone_infos ?? []).OrderBy(zone => zone.Zone_meta_link != world.ZoneMetaID))
        {
            if (zone.Zone_meta_link != world.ZoneMetaID && IsLocked(zone.Zone_meta_link)) continue;
            IReadOnlyList<spawner_data> spawners = world.GetMapSpawnerList(zone.Zone_meta_link);
            foreach (spawner_data spawner in spawners)
                if (MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is { UnitType: UnitType_e.Monster } foe && foe.Level <= level
                    && foe.Level > highest && !spawners.Any(place => place.Unit_meta_id == foe.Meta_id && IsGuarded(place, spawners, level)))
                    (best, highest) = ((zone.Zone_meta_link, spawner), foe.Level);
        }
        return best;
    }

    /// <summary>Whether the character can't enter a zone because a story quest has to be done first.</summary>
    static bool IsLocked(int zone) => MetaTable.Instance.Get<zone_data>(zone) is { Restraint_quest_id: > 0 and var quest } && !QuestManager.IsComplete(quest);

    /// <summary>Whether an aggressive monster above the level would notice a character who fights at this spawn point.</summary>
    static bool IsGuarded(spawner_data place, IReadOnlyList<spawner_data> spawners, int level) => spawners.Any(other =>
        MetaTable.Instance.Get<unit_data>(other.Unit_meta_id) is { UnitType: UnitType_e.Monster } foe && foe.Level > level
        && MetaTable.Instance.Get<mobileunit_data>(foe.Mobileunit_meta_id) is { AttackType: UnitAttackType_e.ActiveAttack } manner
        && WalkPath.Distance(other.Place, place.Place) < other.Radius + manner.SearchDistance);

    static bool IsHuntable(spawner_data spawner) => MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id) is { UnitType: UnitType_e.Monster };
}
