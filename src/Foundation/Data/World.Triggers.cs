using activate_meta;
using trigger_meta;

namespace Ardo.Data;

// The places in the zones that set something off: quests, talks and the ways out.
public sealed partial class World
{
    readonly Dictionary<int, List<ZoneTriggerData>> m_dicTrigerList = [];
    readonly Dictionary<int, List<ZoneTriggerDialogueData>> m_dicDialogueTriggerList = [];
    readonly Dictionary<int, WarpPointData> m_dicWarpPointList = [];

    public IReadOnlyList<ZoneTriggerData> GetZoneTriggerList(int nZoneMetaID) => m_dicTrigerList.GetValueOrDefault(nZoneMetaID) ?? [];

    /// <summary>The counters in them go on as long as the model lives.</summary>
    public IReadOnlyList<ZoneTriggerDialogueData> GetZoneDialogueTriggerList(int nZoneMetaID) =>
        m_dicDialogueTriggerList.GetValueOrDefault(nZoneMetaID) ?? [];

    public ZoneTriggerData? GetZoneTriggerDataWithQuestID(int nZoneMetaID, int nQuestMetaId) =>
        GetZoneTriggerList(nZoneMetaID).FirstOrDefault(trigger => trigger.QuestID == nQuestMetaId);

    /// <summary>The gates of a zone.</summary>
    public IReadOnlyList<WarpPointInfo> GetExits(int nZoneMetaID) => m_dicWarpPointList.GetValueOrDefault(nZoneMetaID)?.ListWarpPoint ?? [];

    /// <summary>
    /// Where one goes from a zone into the next, W being the radius; zero when there is no direct way.
    /// </summary>
    public Vector4 GetNextZoneWarpPosition(int nZoneMetaID, int nNextZoneMetaID)
    {
        if (!m_dicWarpPointList.TryGetValue(nZoneMetaID, out WarpPointData? exits)) return default;
        if (exits.GetWarpPointInfo(nNextZoneMetaID) is { } exit) return exit.Position;
        return default;
    }

    void InitZoneTrigerInfo()
    {
        foreach ((int id, trigger_data row) in MetaTable.Instance.GetContainerIter<trigger_data>())
        {
            if (row.Zone_meta_id == 0
                || (row is { Quest_meta_id1: 0, Quest_meta_id2: 0, Quest_meta_id3: 0, Active_in: 0, Individual: false }))
                continue;
            if (!m_dicWarpPointList.TryGetValue(row.Zone_meta_id, out WarpPointData? exits))
                m_dicWarpPointList[row.Zone_meta_id] = exits = new(row.Zone_meta_id);
            Vector4 place = new((float)row.X, (float)row.Y, (float)row.Z, (float)row.Radius);
            if (row.Individual) Add(m_dicDialogueTriggerList, row.Zone_meta_id, new(row));
            foreach (int quest in new[] { row.Quest_meta_id1, row.Quest_meta_id2, row.Quest_meta_id3 }.Where(quest => quest != 0))
                Add(m_dicTrigerList, row.Zone_meta_id, new(id, place, quest));
            activate_data? activation = MetaTable.Instance.Get<activate_data>(row.Active_in);
            if (activation?.Data is not [{ Active_type: activate_meta.ActiveType_e.ZoneWarp } warp, ..]) continue;
            if (exits.ContatinWarpPointInfo(row.Active_in) is null) exits.ListWarpPoint.Add(new(warp.Meta_id, row.Active_in, place));
        }
    }

    void ReleaseTriggers()
    {
        m_dicTrigerList.Clear();
        m_dicDialogueTriggerList.Clear();
        m_dicWarpPointList.Clear();
    }

    static void Add<T>(Dictionary<int, List<T>> map, int zone, T entry)
    {
        if (!map.TryGetValue(zone, out List<T>? list)) map[zone] = list = [];
        list.Add(entry);
    }

    /// <summary>Where a quest is. W is the radius.</summary>
    public sealed record ZoneTriggerData(int TriggerMetaID, Vector4 Position, int QuestID);

    /// <summary>A way out of a zone, to which one it leads and what opens it. W is the radius.</summary>
    public sealed record WarpPointInfo(int ZoneMetaId, int ActivateMetaId, Vector4 Position);

    /// <summary>The ways out of a zone.</summary>
    public sealed class WarpPointData(int nZoneMetaId)
    {
        public int ZoneMetaId => nZoneMetaId;

        public List<WarpPointInfo> ListWarpPoint { get; } = [];

        /// <summary>The way into this zone.</summary>
        public WarpPointInfo? GetWarpPointInfo(int ZoneMetaId) => ListWarpPoint.Find(exit => exit.ZoneMetaId == ZoneMetaId);

        /// <summary>The way that this activation opens.</summary>
        public WarpPointInfo? ContatinWarpPointInfo(int ActivateMetaId) =>
            ListWarpPoint.Find(exit => exit.ActivateMetaId == ActivateMetaId);
    }

    /// <summary>A place where the character says something, sometimes only so often.</summary>
    public sealed class ZoneTriggerDialogueData(trigger_data row)
    {
        public int TriggerMetaID => row.Meta_id;

        public trigger_data TriggerData => row;

        public Vector3 Position { get; } = new((float)row.X, (float)row.Y, (float)row.Z);

        /// <summary>Squared, as distances are compared.</summary>
        public float Radius { get; } = (float)(row.Radius * row.Radius);

        /// <summary>It can be heard again and again.</summary>
        public bool IsLimitUse => row.Use_count == 0;

        public int UseCount { get; set; } = row.Use_count;

        /// <summary>The server's time until which it is silent.</summary>
        public long RepeatTime { get; set; }
    }
}
