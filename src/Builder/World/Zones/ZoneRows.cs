using System.Globalization;
using System.Text;

namespace Ardo.Builder.World;

/// <summary>Writes the table rows of zones: the zones themselves, their spawners, and the exits between them.</summary>
public sealed class ZoneRows(IReadOnlyList<Zone> zones, UnitIds units, DungeonSteps steps)
{
    readonly Dictionary<string, StringBuilder> tables = [];

    public void Write(StepFiles files)
    {
        foreach (var zone in zones)
            Add(zone);
        foreach (var (table, rows) in tables)
            files.Write($"tables/places@{table}.txt", rows.ToString());
    }

    void Add(Zone zone)
    {
        // All zone ids begin with the same digit. Without it there is room for two more digits, which number the rows of a zone.
        int number = zone.Id % 10_000_000 * 100;
        int things = 0;
        var spawners = new List<int>();
        foreach (var line in zone.Text.Children)
        {
            switch (line.Word(0))
            {
                case "npc":
                    spawners.Add(++number);
                    Row("spawner", number, $"{Unit(line)} {Spot(zone.OnFloor(line, 2))} angle={line.Number("turn", 0)} unit_count=1");
                    break;
                case "spawn":
                    spawners.Add(++number);
                    var respawn = line.Number("respawn", 20);
                    // The map tells players when a boss comes back, so its time isn't random.
                    var longest = line.Setting("icon", "") == "boss_map_icon" ? respawn : respawn * 2;
                    string again = respawn > 0 ? Text($"respawn=yes min_respawn={respawn} max_respawn={longest}") : "";
                    Row("spawner", number,
                        $"{Unit(line)} {Spot(zone.SpawnPoint(line))} angle={line.Number("turn", 0)} radius={line.Number("radius", 0)} "
                        + $"unit_count={line.Number("count", 1)} {again}");
                    break;
                case "spot" when steps.Thing(zone, things) is { } thing:
                    things++;
                    spawners.Add(++number);
                    Row("spawner", number, $"unit_meta_id={thing} {Spot(zone.WalkablePoint(line, 1))} {Text($"angle={line.Number("turn", 0)}")} unit_count=1");
                    break;
                case "exit":
                    Exit(zone, line, ++number);
                    break;
                case "bath":
                    Round(zone, line, ++number, Text($"active_type=Hotspot meta_id={line.Number("spot")}"));
                    break;
                case "pool":
                    Round(zone, line, ++number, "active_type=Bath");
                    break;
            }
        }
        var calls = Calls(zone, ref number);
        int list = zone.Id;
        Row("spawnerList", list, $"spawners=[{string.Join(' ', spawners.Select(s => $"({s} ZONE)"))}]");

        // A warp point opens no earlier than its zone.
        string opens = zone.Text.Setting("restraint_quest_id", "0");
        var warps = new List<int>();
        foreach (var line in zone.Lines("warp"))
        {
            warps.Add(++number);
            Row("warppoint", number,
                $"zone_meta_id={zone.Id} position={Position(zone.WalkablePoint(line, 1), line)} radius=3 WarpPoint_Name={line.Setting("name")} "
                + $"prior_quest_id={line.Setting("after", opens)}");
        }
        int half = zone.Place.Land.Size / 2;
        string name = zone.Place.Name;
        Row("zone", zone.Id, $"name={name} type={zone.Type} chunks={zone.Place.Pieces * zone.Place.Pieces} navmesh_name={name} map_attribute_name=attribute "
            + $"startPosition={Position(zone.WalkablePoint(zone.Start, 1), zone.Start)} boundInfo=(lt=({-half} 0 {half}) rb=({half} 0 {-half}) "
                + $"minimap_padding=(0 0)) "
            + $"camInfo=(cam_far=700 cam_distance=6.2 cam_distance_min=2 cam_distance_max=14) spawnerList_meta_id={list} "
                + $"spawnerList_meta_ids=[{string.Join(' ', calls)}] {steps.Links(zone)} WarpPointLists=[{string.Join(' ', warps)}] "
                    + $"dropitem_list=[{string.Join(' ', zone.Lines("finds").SelectMany(line => line.Words.Skip(1)))}] {zone.Text.AllSettings}");
    }

    /// <summary>Adds a circular trigger. "what" is the data of the action that it activates for units in the circle.</summary>
    void Round(Zone zone, ContentLine line, int number, string what)
    {
        Row("activate", number, $"data=[({what})]");
        Row("trigger", number, Text($"zone_meta_id={zone.Id} {Spot(zone.WalkablePoint(line, 1))} radius={line.Number("radius")} active_in={number}"));
    }

    /// <summary>
    /// Adds the monsters of a dungeon that appear later, and returns the ids of their spawner lists. Each line "wave x z radius=" makes a list with the normal
    /// and strong monsters of the dungeon step, and the line "great x z turn=" makes a list with the step's boss.
    /// </summary>
    List<int> Calls(Zone zone, ref int number)
    {
        var lists = new List<int>();
        foreach (var line in zone.Text.Children.Where(l => l.Word(0) is "wave" or "great"))
        {
            var spot = $"{Spot(zone.WalkablePoint(line, 1))} {Text($"radius={line.Number("radius", 0)} angle={line.Number("turn", 0)}")}";
            var spawners = new List<int>();
            foreach (var (unit, count, type) in line.Word(0) == "wave" ? steps.Wave(zone, lists.Count) : steps.Great(zone))
            {
                spawners.Add(++number);
                Row("spawner", number, $"unit_meta_id={unit} {spot} unit_count={count} spawner_type={type} spawn_ani_type=SpawnAni");
            }
            if (spawners.Count == 0)
                continue;
            lists.Add(zone.Id * 10 + lists.Count + 1);
            Row("spawnerList", lists[^1], $"spawners=[{string.Join(' ', spawners.Select(s => $"({s} NONE)"))}]");
        }
        return lists;
    }

    /// <summary>Adds an exit to another zone. Players arrive there at the line "entry x z from=ZONE".</summary>
    void Exit(Zone zone, ContentLine line, int id)
    {
        int to = line.Id(line.Setting("to"));
        var target = zones.FirstOrDefault(z => z.Id == to) ?? throw line.Error($"there is no zone {to}");
        var entry = target.Lines("entry").FirstOrDefault(l => l.Id(l.Setting("from")) == zone.Id)
            ?? throw line.Error($"zone {to} needs a line \"entry x z from={zone.Id}\"");
        var p = target.WalkablePoint(entry, 1);
        Row("activate", id, Text($"data=[(active_type=ZoneWarp meta_id={to} warp_x={p.X} warp_y={p.Y} warp_z={p.Z} warp_angle={entry.Number("turn", 0)})]"));
        Row("trigger", id, Text($"zone_meta_id={zone.Id} {Spot(zone.WalkablePoint(line, 1))} radius={line.Number("radius")} active_in={id}"));
    }

    void Row(string table, int id, string values)
    {
        if (!tables.TryGetValue(table, out var rows))
            tables[table] = rows = new StringBuilder("meta_id\n");
        rows.Append(CultureInfo.InvariantCulture, $"{id} {values}\n");
    }

    string Unit(ContentLine line) =>
        Text($"unit_meta_id={units.IdOf(line)} use_zone_initialize=yes") + (line.Setting("icon", "") is { Length: > 0 } icon ? $" map_icon_path={icon}" : "");

    static string Spot(Vector3 p) => Text($"x={p.X:0.##} y={p.Y:0.##} z={p.Z:0.##}");

    static string Position(Vector3 p, ContentLine line) => Text($"({p.X:0.##} {p.Y:0.##} {p.Z:0.##} {line.Number("turn", 0)})");

    static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
