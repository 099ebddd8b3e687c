using Ardo.Data;
using Ardo.Schema;
using Ardo.World;
using spawner_meta;
using trigger_meta;
using zone_meta;
using static Ardo.DevTools.MapToolText;

namespace Ardo.DevTools;

/// <summary>
/// Lets map authors edit a zone while they walk in it. Spawners and triggers are shown as objects; a picked-up object follows the player. Changes are saved
/// into the text files from which the content is built.
/// </summary>
public sealed class MapTool : AutoSingletonMB<MapTool>
{
    readonly List<MapToolBaseMetaParam> m_objects = [];

    /// <summary>The state of each object when its text was last read or written; new objects have no entry.</summary>
    readonly Dictionary<MapToolBaseMetaParam, Spot> m_written = [];

    /// <summary>
    /// For each copied trigger, the original. Saving a copy repeats the original's line in the text file, because that line holds the trigger's target.
    /// </summary>
    readonly Dictionary<MapToolBaseMetaParam, MapToolBaseMetaParam> m_copied = [];

    /// <summary>Removed objects whose lines are still in the text files.</summary>
    readonly List<Spot> m_removed = [];

    int m_zone;

    public IReadOnlyList<MapToolBaseMetaParam> Objects => m_objects;

    /// <summary>The picked-up object, which follows the player; null if there is none.</summary>
    public MapToolBaseMetaParam? Selected => m_objects.Find(static shown => shown.isSelectedByMapTool);

    public int Changes => m_removed.Count + m_objects.Count(static shown => shown.m_bChangeProperty);

    /// <summary>The folder of the content's text files; null in an installation that has only the built content.</summary>
    public static string? Source
    {
        get
        {
            string folder = Path.GetFullPath(Path.Combine(App.ContentFolder, "..", "..", "content"));
            return Directory.Exists(Path.Combine(folder, "world", "places")) ? folder : null;
        }
    }

    static Node? Player => UnitManager.Instance?.PC?.p_Transform;

    /// <summary>Creates an object for each spawner and trigger of the current zone, and for its start.</summary>
    public void Show()
    {
        Hide();
        if (DataManager.Instance.Access<Data.World>().ZoneMetaData is not { } zone) return;
        m_zone = zone.Meta_id;
        foreach (int list in (zone.SpawnerList_meta_ids ?? []).Prepend(zone.SpawnerList_meta_id))
            foreach (spawnerList_meta.spawnerInfo info in MetaTable.Instance.Get<spawnerList_meta.spawnerList_data>(list)?.Spawners ?? [])
                if (MetaTable.Instance.Get<spawner_data>(info.Spawner_meta_id) is { } row) Load<MapToolSpawnerMetaParam>(row).m_spawnerListMetaId = list;
        foreach (trigger_data row in MetaTable.Instance.All<trigger_data>().Where(row => row.Zone_meta_id == m_zone)) Load<MapToolTriggerMetaParam>(row);
        MapToolZoneMetaParam bounds = Create<MapToolZoneMetaParam>();
        bounds.CreateStartObject(new Node("start"));
        bounds.LoadMeta(zone);
        m_written[bounds] = Of(bounds);
    }

    public void Hide()
    {
        foreach (MapToolBaseMetaParam shown in m_objects) shown.Node.Live()?.Destroy();
        m_objects.Clear();
        m_written.Clear();
        m_copied.Clear();
        m_removed.Clear();
    }

    /// <summary>Creates a spawner at the player's position. Its units appear in the game after the next content build.</summary>
    public MapToolSpawnerMetaParam Place(int unit, int count, float radius)
    {
        MapToolSpawnerMetaParam made = Create<MapToolSpawnerMetaParam>();
        made.Set(0, m_zone, "");
        (made.m_unitMetaId, made.m_unitCount, made.m_radius) = (unit, Math.Max(1, count), radius);
        made.Node.Name = $"{unit}";
        Put(made);
        return made;
    }

    /// <summary>Picks up the nearest object. If an object is picked up already, puts it down.</summary>
    public void TakeOrPut()
    {
        if (Selected is { } taken)
        {
            taken.isSelectedByMapTool = false;
            Put(taken);
        }
        else if (Nearest() is { } near)
        {
            near.isSelectedByMapTool = true;
            near.DrawGizmos();
        }
    }

    /// <summary>Creates a copy of the nearest object at the player's position.</summary>
    public void Copy()
    {
        if (Nearest() is not { } near) return;
        MapToolBaseMetaParam made = near is MapToolSpawnerMetaParam ? Create<MapToolSpawnerMetaParam>() : Create<MapToolTriggerMetaParam>();
        made.Set(0, m_zone, "");
        made.Clone(near);
        if (near is MapToolTriggerMetaParam) m_copied[made] = m_copied.GetValueOrDefault(near, near);
        Put(made);
    }

    public void Remove()
    {
        if ((Selected ?? Nearest()) is not { } gone) return;
        if (m_written.Remove(gone, out Spot? written)) m_removed.Add(written);
        m_objects.Remove(gone);
        gone.Node.Destroy();
    }

    /// <summary>Changes unit count, radius and respawn time of the picked-up or nearest spawner; null keeps a value.</summary>
    public void Change(int? count, float? radius, int? respawn)
    {
        if ((Selected ?? Nearest()) is not MapToolSpawnerMetaParam near) return;
        near.ChangeValue(ref near.m_unitCount, count ?? near.m_unitCount);
        near.ChangeValue(ref near.m_radius, radius ?? near.m_radius);
        near.ChangeValue(ref near.m_minRespawn, respawn ?? near.m_minRespawn);
        near.DrawGizmos();
    }

    /// <summary>Writes all changes into the text files in a folder. Returns how many changes could be written.</summary>
    public int Save(string folder)
    {
        int saved = m_removed.RemoveAll(gone => Rewrite(folder, "world/places", text => MapToolText.Change(text, m_zone, gone, null)));
        foreach (MapToolBaseMetaParam changed in m_objects.Where(static shown => shown.m_bChangeProperty))
        {
            Spot now = Of(changed);
            bool written = m_written.TryGetValue(changed, out Spot? before)
                ? Rewrite(folder, "world/places", text => MapToolText.Change(text, m_zone, before, now))
                    || Rewrite(folder, "tables", text => ChangeRow(text, changed.m_metaId, before, now, MapToolBaseMetaParam.Round(changed.Node.Position.Y)),
                        $"*{Table(changed)}.txt")
                : changed is MapToolSpawnerMetaParam made ? Rewrite(folder, "world/places", text => Add(text, m_zone, made.m_unitMetaId, now))
                : m_written.TryGetValue(m_copied[changed], out Spot? like) && Rewrite(folder, "world/places", text => Repeat(text, m_zone, like, now));
            if (!written)
            {
                Log.Warning($"No text has {changed.Node.Name}");
                continue;
            }
            (changed.m_bChangeProperty, m_written[changed]) = (false, now);
            changed.SaveMeta(Row(changed));
            saved++;
        }
        return saved;
    }

    protected override void Update()
    {
        if (m_objects.Count > 0 && DataManager.Instance.Access<Data.World>().ZoneMetaID != m_zone) Hide();
        if (Selected is { } taken && Player is { } player && Vector3.Distance(taken.Node.Position, player.Position) > 0.2f) Put(taken);
    }

    protected override void OnDestroyed() => Hide();

    static string Table(MapToolBaseMetaParam shown) => shown is MapToolTriggerMetaParam ? "trigger" : "spawner";

    static Record? Row(MapToolBaseMetaParam shown) => shown switch
    {
        MapToolSpawnerMetaParam => MetaTable.Instance.Get<spawner_data>(shown.m_metaId),
        MapToolTriggerMetaParam => MetaTable.Instance.Get<trigger_data>(shown.m_metaId),
        _ => MetaTable.Instance.Get<zone_data>(shown.m_metaId),
    };

    static Spot Of(MapToolBaseMetaParam shown)
    {
        Node node = (shown as MapToolZoneMetaParam)?.m_objStart ?? shown.Node;
        (double x, double z) = (MapToolBaseMetaParam.Round(node.Position.X), MapToolBaseMetaParam.Round(node.Position.Z));
        return shown switch
        {
            MapToolSpawnerMetaParam units => new(Spot.UNITS, x, z, ("turn", units.m_angle), ("radius", units.m_radius), ("count", units.m_unitCount),
                ("respawn", units.m_minRespawn)),
            MapToolTriggerMetaParam trigger => new(Spot.WAYS, x, z, ("turn", trigger.m_angle), ("radius", trigger.m_radius)),
            _ => new(Spot.START, x, z, ("turn", Math.Round(node.Angles.Y))),
        };
    }

    /// <summary>Applies a change to the first text file in which the changed object is found. Returns false if no file contains it.</summary>
    static bool Rewrite(string folder, string below, Func<string, string?> change, string files = "*.txt")
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(folder, below), files).Order(StringComparer.Ordinal))
        {
            if (change(File.ReadAllText(file)) is not { } text) continue;
            File.WriteAllText(file, text);
            return true;
        }
        return false;
    }

    T Create<T>()
        where T : MapToolBaseMetaParam, new()
    {
        T made = new Node(typeof(T).Name, Node).Add<T>();
        m_objects.Add(made);
        return made;
    }

    T Load<T>(Record row)
        where T : MapToolBaseMetaParam, new()
    {
        T made = Create<T>();
        made.LoadMeta(row);
        made.m_zoneMetaId = m_zone;
        m_written[made] = Of(made);
        made.DrawGizmos();
        return made;
    }

    MapToolBaseMetaParam? Nearest() => Player is { } player
        ? m_objects.Where(static shown => shown is not MapToolZoneMetaParam).MinBy(shown => Vector3.DistanceSquared(shown.Node.Position, player.Position))
        : null;

    void Put(MapToolBaseMetaParam moved)
    {
        if (Player is not { } player) return;
        moved.Node.Position = player.Position;
        moved.SetChangeProperty();
        moved.DrawGizmos();
    }
}
