/*
 * Keeps a spawner's settings and the models that stand for its units, and moves both between the
 * map and a spawner_data row. LoadMeta fills the fields and positions models that already exist;
 * SaveMeta writes everything back. Models enter through CreateModel or as child nodes, and
 * RandomModelPos spreads them out. Each frame, Update compares the child nodes with the previous
 * ones and, after a change, rebuilds the model list and the unit count from them.
 */
using ardo_define;
using Ardo.Schema;
using Ardo.World;
using spawner_meta;
using static spawnerList_meta.spawner_call_type_e;

namespace Ardo.DevTools;

/// <summary>A spawner in the map tool. Its children are models of its units, each at its spawn position.</summary>
public sealed class MapToolSpawnerMetaParam : MapToolBaseMetaParam
{
    /// <summary>
    /// Counts all draws for one model, including the first.
    /// </summary>
    const int ATTEMPTS = 5;
    /// <summary>
    /// Greatest horizontal distance in metres between a drawn place and the nearest point of the
    /// navigation mesh.
    /// </summary>
    const float ASIDE = 0.5f;

    public Color select_color = new(0, 1, 0, 0.5f), select_wire_color = new(1, 1, 0, 0.5f);
    public Color default_color = new(0, 0, 0, 0.5f), default_wire_color = new(0.07f, 0.88f, 0.24f, 0.5f);
    public Color use_initialize_color = new(0, 0, 1, 0.5f), default_unuse_color = new(0.5f, 0.5f, 0.5f, 0.5f), error_color = new(1, 0, 0);

    public string m_metaNote = "";
    public int m_unitMetaId, m_unitCount = 1, m_delayTime, m_minRespawn, m_maxRespawn, m_spawnerListMetaId;
    public short m_angle;
    public float m_radius = 1;
    public bool m_respawn = true, m_isPublic;

    /// <summary>Whether the units spawn with the zone or when a trigger calls them.</summary>
    public spawnerList_meta.spawner_call_type_e m_callType = ZONE;

    public SpawnAniType_e m_spawnAniType = SpawnAniType_e.Fade;
    public SpawnerType_e m_spawnerType;
    public RemoveType_e m_removeType;

    /// <summary>Minimum distance in metres between two randomly placed models.</summary>
    public float m_unitMinInterval = 5;

    /// <summary>
    /// The order matters: the model at index i belongs to the row's spawn position at index i.
    /// Update replaces the whole list when the children change, so don't keep a reference to it.
    /// </summary>
    public List<Node> m_spawnModel = [];

    /// <summary>The child nodes in the previous frame.</summary>
    List<Node> m_children = [];

    public bool IsModel => m_spawnModel.Count > 0;

    public int SpawnModelCount => m_spawnModel.Count;

    public void Set(int nMetaId, int nZoneMetaId, int spawnerListMetaId, string strFileName)
    {
        Set(nMetaId, nZoneMetaId, strFileName);
        m_spawnerListMetaId = spawnerListMetaId;
    }

    /// <summary>
    /// The first matching case decides the disc's colour: selection, then a missing unit id, then
    /// the call type. An unselected spawner with unit 0 thus gets the error colour even if its call
    /// type is ZONE. The pole shows only whether it is selected.
    /// </summary>
    public override void DrawGizmos() => Mark(
        m_radius, isSelectedByMapTool ? select_color : m_unitMetaId == 0 ? error_color : m_callType == ZONE ? use_initialize_color : default_unuse_color,
        isSelectedByMapTool ? select_wire_color : default_wire_color);

    /// <summary>
    /// Writes into the given row object and returns false for null or another table's row. The
    /// radius is rounded down, so 2.7 is saved as 2. Of the call type, only whether it is ZONE is
    /// kept; LoadMeta turns anything else into NONE.
    /// </summary>
    public override bool SaveMeta(Record? row)
    {
        if (row is not spawner_data data) return false;
        (data.Meta_id, data.Meta_name, data.Meta_note) = (m_metaId, Node.Name, m_metaNote);
        (data.Unit_meta_id, data.Unit_count) = (m_unitMetaId, m_unitCount);
        (data.X, data.Y, data.Z) = (Round(Node.Position.X), Round(Node.Position.Y), Round(Node.Position.Z));
        (data.Radius, data.Angle, data.Delay_time) = (MathF.Floor(m_radius), m_angle, m_delayTime);
        (data.Respawn, data.Min_respawn, data.Max_respawn) = (m_respawn, m_minRespawn, m_maxRespawn);
        (data.Use_zone_initialize, data.Is_public) = (m_callType == ZONE, m_isPublic);
        (data.Spawn_ani_type, data.Spawner_type, data.Remove_type) = (m_spawnAniType, m_spawnerType, m_removeType);
        // Models whose nodes are already destroyed are skipped, so later ones move up: if the
        // second of three is gone, the third is saved at index 1.
        data.Spawn_positions = [.. m_spawnModel.Where(static model => model.Live() is not null).Select(static model => new UnitPosition
        {
            X = Round(model.Position.X), Y = Round(model.Position.Y), Z = Round(model.Position.Z), _angle = Round(model.Angles.Y),
        })];
        return true;
    }

    /// <summary>
    /// Doesn't set the spawner list's id, which isn't read from the row; MapTool assigns it after
    /// loading.
    /// </summary>
    public override bool LoadMeta(Record? row)
    {
        if (row is not spawner_data data) return false;
        Node.Position = new((float)data.X, (float)data.Y, (float)data.Z);
        (m_metaId, m_metaNote) = (data.Meta_id, data.Meta_note ?? "");
        Name(data.Meta_name);
        (m_unitMetaId, m_unitCount) = (data.Unit_meta_id, data.Unit_count);
        (m_radius, m_angle, m_delayTime) = ((float)Math.Floor(data.Radius), data.Angle, data.Delay_time);
        (m_respawn, m_minRespawn, m_maxRespawn) = (data.Respawn, data.Min_respawn, data.Max_respawn);
        (m_callType, m_isPublic) = (data.Use_zone_initialize ? ZONE : NONE, data.Is_public);
        (m_spawnAniType, m_spawnerType, m_removeType) = (data.Spawn_ani_type, data.Spawner_type, data.Remove_type);
        // Creates no models. With a unit count of 4 and two models, only the first two positions
        // are used.
        for (int i = 0; i < Math.Min(m_unitCount, m_spawnModel.Count); i++)
        {
            // A model without a saved position goes to the spawner's own position with angle 0.
            UnitPosition? place = data.Spawn_positions?.ElementAtOrDefault(i);
            m_spawnModel[i].Position = place is null ? Node.Position : new((float)place.X, (float)place.Y, (float)place.Z);
            m_spawnModel[i].Angles = new(0, (float)(place?._angle ?? 0), 0);
        }
        return true;
    }

    /// <summary>
    /// The id, zone, position and models stay those of this object. The empty name makes Name build
    /// one from this object's id, so a copy with id 0 is called "Spawner(0)".
    /// </summary>
    public override bool Clone(MapToolBaseMetaParam other)
    {
        if (other is not MapToolSpawnerMetaParam from) return false;
        Name("");
        (m_metaNote, m_unitMetaId, m_unitCount, m_spawnerListMetaId) = (from.m_metaNote, from.m_unitMetaId, from.m_unitCount, from.m_spawnerListMetaId);
        (m_radius, m_angle, m_delayTime) = (from.m_radius, from.m_angle, from.m_delayTime);
        (m_respawn, m_minRespawn, m_maxRespawn, m_callType) = (from.m_respawn, from.m_minRespawn, from.m_maxRespawn, from.m_callType);
        (m_spawnAniType, m_spawnerType, m_isPublic, m_removeType) = (from.m_spawnAniType, from.m_spawnerType, from.m_isPublic, from.m_removeType);
        return true;
    }

    /// <summary>
    /// The position is set after the parent, so the model starts exactly on the spawner. It is in
    /// m_spawnModel at once, but m_unitCount follows only in the next Update.
    /// </summary>
    public void CreateModel(Node model)
    {
        m_spawnModel.Add(model);
        model.SetParent(Node);
        (model.Position, model.LocalRotation) = (Node.Position, Quaternion.Identity);
    }

    public void ClearModel() => RemoveModel(m_spawnModel.Count);

    /// <summary>Removes this number of models, beginning with the last one.</summary>
    public void RemoveModel(int removeCount)
    {
        // Stops early when the list is empty, so a count that is too large does no harm. Removing
        // from the end keeps the indices of the remaining models.
        for (; removeCount > 0 && m_spawnModel is [.., var last]; removeCount--)
        {
            m_spawnModel.RemoveAt(m_spawnModel.Count - 1);
            last.Live()?.Destroy(now: true);
        }
    }

    /// <summary>Places the models randomly within the spawner's radius, with the minimum distance between them where there is room.</summary>
    public void RandomModelPos()
    {
        // Holds only places from this run, so the models' old positions don't block new ones.
        List<Vector3> chosen = [];
        foreach (Node model in m_spawnModel)
        {
            Vector3 place = Draw();
            // After the fifth draw the place is taken even if it isn't free, so a small radius
            // with many models still ends, with some closer together than the minimum.
            for (int attempt = 1; attempt < ATTEMPTS && !IsFree(place); attempt++) place = Draw();
            chosen.Add(place);
            (model.Position, model.Angles) = (place, new(0, App.Random.NextSingle() * 360, 0));
        }

        bool IsFree(Vector3 place) => chosen.TrueForAll(other => Vector3.Distance(other, place) >= m_unitMinInterval) && IsGround(place);
    }

    /// <summary>
    /// An unchanged list, even an empty one, leaves the unit count alone: a loaded count of 5
    /// without models stays 5. The two lists are separate copies, so adding to or removing from
    /// m_spawnModel doesn't alter the comparison.
    /// </summary>
    protected override void Update()
    {
        // The unit count follows the child nodes, also if a map author adds or removes them by hand.
        if (Node.Children.SequenceEqual(m_children)) return;
        (m_children, m_spawnModel) = ([.. Node.Children], [.. Node.Children]);
        m_unitCount = m_spawnModel.Count;
    }

    /// <summary>
    /// Takes over the mesh point's height before measuring, so only the sideways distance counts
    /// and a slope doesn't rule a place out.
    /// </summary>
    static bool IsGround(Vector3 place)
    {
        Vector3 ground = place;
        return NavMeshManager.getNearestPoint(place, ref ground) && Vector3.Distance(ground, place with { Y = ground.Y }) < ASIDE;
    }

    Vector3 Draw()
    {
        // The square root spreads places evenly over the disc: a quarter of the area lies within
        // half the radius, and a random 0.25 gives exactly 0.5 of it. Without it, places would
        // crowd around the centre.
        float angle = App.Random.NextSingle() * MathF.Tau, distance = MathF.Sqrt(App.Random.NextSingle()) * m_radius;
        return Node.Position + new Vector3(MathF.Cos(angle) * distance, 0, MathF.Sin(angle) * distance);
    }
}
