using activate_meta;
using trigger_meta;

namespace Ardo.Data;

// The triggers of the zones: quests, dialogue and warp points.
public sealed partial class World
{
    readonly Dictionary<int, List<ZoneTriggerData>> m_dicTrigerList = [];
    readonly Dictionary<int, List<ZoneTriggerDialogueData>> m_dicDialogueTriggerList = [];
    readonly Dictionary<int, WarpPointData> m_dicWarpPointList = [];

    public IReadOnlyList<ZoneTriggerData> GetZoneTriggerList(int nZoneMetaID) => m_dicTrigerList.GetValueOrDefault(nZoneMetaID) ?? [];

    /// <summary>Returns the dialogue triggers of a zone. Their counters aren't reset when the player changes zones.</summary>
    public IReadOnlyList<ZoneTriggerDialogueData> GetZoneDialogueTriggerList(int nZoneMetaID) =>
        m_dicDialogueTriggerList.GetValueOrDefault(nZoneMetaID) ?? [];

    public ZoneTriggerData? GetZoneTriggerDataWithQuestID(int nZoneMetaID, int nQuestMetaId) =>
        GetZoneTriggerList(nZoneMetaID).FirstOrDefault(trigger => trigger.QuestID == nQuestMetaId);

    public IReadOnlyList<WarpPointInfo> GetExits(int nZoneMetaID) => m_dicWarpPointList.GetValueOrDefault(nZoneMetaID)?.ListWarpPoint ?? [];

    /// <summary>Returns the position of the warp point that leads directly to the next zone, with its radius as W; zero if there is none.</summary>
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

    /// <summary>The area of a quest's trigger; W of the position is its radius.</summary>
    public sealed record ZoneTriggerData(int TriggerMetaID, Vector4 Position, int QuestID);

    /// <summary>A warp point: the zone that it leads to, the id that activates it, and its position with the radius as W.</summary>
    public sealed record WarpPointInfo(int ZoneMetaId, int ActivateMetaId, Vector4 Position);

    public sealed class WarpPointData(int nZoneMetaId)
    {
        public int ZoneMetaId => nZoneMetaId;

        public List<WarpPointInfo> ListWarpPoint { get; } = [];

        /// <summary>Returns the warp point that leads to a zone; null if there is none.</summary>
        public WarpPointInfo? GetWarpPointInfo(int ZoneMetaId) => ListWarpPoint.Find(exit => exit.ZoneMetaId == ZoneMetaId);

        /// <summary>Returns the warp point with this activation id; null if there is none.</summary>
        public WarpPointInfo? ContatinWarpPointInfo(int ActivateMetaId) =>
            ListWarpPoint.Find(exit => exit.ActivateMetaId == ActivateMetaId);
    }

    /// <summary>A place where the character says something. The number of uses can be limited.</summary>
    public sealed class ZoneTriggerDialogueData(trigger_data row)
    {
        public int TriggerMetaID => row.Meta_id;

        public trigger_data TriggerData => row;

        public Vector3 Position { get; } = new((float)row.X, (float)row.Y, (float)row.Z);

        /// <summary>The squared radius, for comparison with squared distances.</summary>
        public float Radius { get; } = (float)(row.Radius * row.Radius);

        /// <summary>Whether the number of uses is unlimited.</summary>
        public bool IsLimitUse => row.Use_count <= 0;

        public int UseCount { get; set; } = row.Use_count;

        /// <summary>The server time in ticks until which the trigger stays inactive.</summary>
        public long RepeatTime { get; set; }
    }
}
